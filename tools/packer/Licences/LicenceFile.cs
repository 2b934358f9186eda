using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Packer.Licences;

/// <summary>Collects the licences of all packages whose files are shipped with the games into one text file.</summary>
static partial class LicenceFile
{
    const string Line = "================================================================================";
    static readonly string[] licenceNames = ["LICENSE", "LICENCE", "THIRD-PARTY-NOTICES", "THIRDPARTYNOTICES", "NOTICE"];

    /// <summary>Throws an InvalidDataException if the licence of a package is unknown.</summary>
    public static void Write(string path, IEnumerable<string> shippedFiles)
    {
        var packages = shippedFiles.Select(FindPackage).Distinct().Order(StringComparer.Ordinal).Select(Describe).ToList();
        var allTexts = string.Join('\n', packages.Select(static package => package.Text).Distinct());
        var text = new StringBuilder("Toy Battles contains the software below, which others have written. Thank you!\n");
        // The packages of one project mostly share their texts.
        foreach (var group in packages.GroupBy(package => package.Text.Length > 0 ? package.Text : FindText(package.Name, allTexts)))
            text.Append($"\n{Line}\n{string.Join('\n', group.Select(static package => package.Title))}\n{Line}\n\n{group.Key}\n");
        File.WriteAllText(path, text.ToString());
    }

    /// <summary>Returns the nearest folder above a file that describes its package or has a licence.</summary>
    static string FindPackage(string file)
    {
        for (var folder = Path.GetDirectoryName(file); folder != null; folder = Path.GetDirectoryName(folder))
            if (Directory.EnumerateFiles(folder, "*.nuspec").Any() || LicencesIn(folder).Any()) return folder;
        throw new InvalidDataException($"'{file}' is shipped, but has no licence.");
    }

    static IEnumerable<string> LicencesIn(string folder) => Directory.EnumerateFiles(folder)
        .Where(static file => Path.GetExtension(file).ToLowerInvariant() is "" or ".txt" or ".md"
            && licenceNames.Contains(Path.GetFileNameWithoutExtension(file), StringComparer.OrdinalIgnoreCase))
        .Order(StringComparer.OrdinalIgnoreCase);

    /// <summary>Returns a package's title, the short name of its licence, and the text unless the package only names it.</summary>
    static (string Title, string Name, string Text) Describe(string folder)
    {
        var text = string.Join("\n\n", LicencesIn(folder).Select(static file => File.ReadAllText(file).ReplaceLineEndings("\n").Trim('\n', '\uFEFF')));
        // The SDK's own files have no description.
        if (Directory.EnumerateFiles(folder, "*.nuspec").FirstOrDefault() is not { } description) return (".NET", "", text);
        var package = XDocument.Load(description).Root!.Elements().First();
        return ($"{Value("id")} {Value("version")}, {Value("copyright") ?? "by " + Value("authors")}", Value("license") ?? "", text);

        string? Value(string name) => package.Elements().FirstOrDefault(element => element.Name.LocalName == name)?.Value.Trim();
    }

    /// <summary>Returns the text of a licence that a package only names. The notices of the others contain it.</summary>
    static string FindText(string name, string allTexts)
    {
        var found = name switch { "Apache-2.0" => Apache().Match(allTexts), "Zlib" => Zlib().Match(allTexts), _ => Match.Empty };
        return found.Success ? found.Value : throw new InvalidDataException($"No shipped package contains the text of the licence '{name}'.");
    }

    [GeneratedRegex(@"Apache License\s+Version 2\.0, January 2004.*?END OF TERMS AND CONDITIONS", RegexOptions.Singleline)]
    private static partial Regex Apache();
    [GeneratedRegex("This software is provided 'as-is'.*?removed or altered from any source\\s+distribution\\.", RegexOptions.Singleline)]
    private static partial Regex Zlib();
}
