/*
 * Compares the two language columns of each row in the two known text tables and adds a problem
 * for each gap or mismatch. Tables with other names are skipped.
 */
using System.Text.RegularExpressions;

namespace Packer;

/// <summary>Checks the tables of texts: each text must exist in all supported languages, with the same placeholders.</summary>
static partial class Languages
{
    public static void CheckTranslations(Table table, Problems problems)
    {
        (string, string)? columns = table.Name switch { "LanguageConfig" => ("zh_cn", "en"), "GFLanguageConfig" => ("ZH_CN", "EN"), _ => null };
        if (columns is not var (chinese, english)) return;
        foreach (var row in table.ReadRows())
        {
            foreach (var language in (string[])[chinese, english])
                if (string.IsNullOrWhiteSpace(row[language]?.Text)) Complain($"has no text in '{language}'");
            if (!GetPlaceholders(row, chinese).SetEquals(GetPlaceholders(row, english))) Complain("has different placeholders in each language");

            void Complain(string what) => problems.Add(row.File, row.Line, $"The text '{row["id"]?.Text}' {what}.");
        }
    }

    /// <summary>
    /// A set, so order and repeats don't matter. A missing text gives an empty set.
    /// </summary>
    static HashSet<string> GetPlaceholders(JsonCell row, string language) =>
        [.. GetPlaceholderPattern().Matches(row[language]?.Text ?? "").Select(static place => place.Value)];

    /// <summary>
    /// Stops before the closing brace, so formats may differ between languages: '{0:N1}' and '{0}'
    /// both give '{0'.
    /// </summary>
    [GeneratedRegex(@"\{\d+")]
    private static partial Regex GetPlaceholderPattern();
}
