using System.Text.Json;
using System.Text.RegularExpressions;

namespace Packer;

/// <summary>Players read every text in the languages that a build carries, with the same numbers and names in it.</summary>
static partial class Languages
{
    public static void Check(SourceFile table, Problems problems)
    {
        (string, string)? carried = table.Name switch { "LanguageConfig" => ("zh_cn", "en"), "GFLanguageConfig" => ("ZH_CN", "EN"), _ => null };
        if (carried is not var (chinese, english)) return;
        using var json = JsonDocument.Parse(table.ReadText());
        var keys = new HashSet<string>();
        foreach (var row in TableRows.Of(json))
        {
            var key = TableRows.Text(row, "id");
            if (!keys.Add(key)) Complain("stands here twice");
            foreach (var language in (string[])[chinese, english])
                if (string.IsNullOrWhiteSpace(TableRows.Text(row, language))) Complain($"has no text in '{language}'");
            if (!Places(row, chinese).SetEquals(Places(row, english))) Complain("has other places for numbers and names in each language");

            void Complain(string what) => problems.Add(table.FullPath, table.LineOf(key), $"The text '{key}' {what}.");
        }
    }

    static HashSet<string> Places(JsonElement row, string language) => [.. Place().Matches(TableRows.Text(row, language)).Select(static place => place.Value)];

    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Place();
}
