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
        var packages = shippedFiles.Select(FindPackageFolderForFile).Distinct().Order(StringComparer.Ordinal).Select(ReadPackageLicence).ToList();
        var allTexts = string.Join('\n', packages.Select(static package => package.Text).Distinct());
        var text = new StringBuilder("Toy Battles contains the software below, which others have written. Thank you!\n");
        // Write each text only once, because packages of the same project mostly have the same licence text.
        foreach (var group in packages.GroupBy(package => package.Text.Length > 0 ? package.Text : FindLicenceTextByName(package.Name, allTexts)))
            text.Append($"\n{Line}\n{string.Join('\n', group.Select(static package => package.Title))}\n{Line}\n\n{group.Key}\n");
        File.WriteAllText(path, text.ToString());
    }

    /// <summary>Returns the folder of the package that a file belongs to: the nearest parent folder with a package description or a licence.</summary>
    static string FindPackageFolderForFile(string file)
    {
        for (var folder = Path.GetDirectoryName(file); folder != null; folder = Path.GetDirectoryName(folder))
            if (Directory.EnumerateFiles(folder, "*.nuspec").Any() || FindLicenceFiles(folder).Any()) return folder;
        throw new InvalidDataException($"'{file}' is shipped, but has no licence.");
    }

    static IEnumerable<string> FindLicenceFiles(string folder) => Directory.EnumerateFiles(folder)
        .Where(static file => Path.GetExtension(file).ToLowerInvariant() is "" or ".txt" or ".md"
            && licenceNames.Contains(Path.GetFileNameWithoutExtension(file), StringComparer.OrdinalIgnoreCase))
        .Order(StringComparer.OrdinalIgnoreCase);

    /// <summary>Returns a package's title, the short name of its licence, and the licence text, which is empty if the package doesn't contain it.</summary>
    static (string Title, string Name, string Text) ReadPackageLicence(string folder)
    {
        var text = string.Join("\n\n", FindLicenceFiles(folder).Select(static file => File.ReadAllText(file).ReplaceLineEndings("\n").Trim('\n', '\uFEFF')));
        // The files of the .NET SDK have no package description.
        if (Directory.EnumerateFiles(folder, "*.nuspec").FirstOrDefault() is not { } description) return (".NET", "", text);
        var package = XDocument.Load(description).Root!.Elements().First();
        return ($"{Value("id")} {Value("version")}, {Value("copyright") ?? "by " + Value("authors")}", Value("license") ?? "", text);

        string? Value(string name) => package.Elements().FirstOrDefault(element => element.Name.LocalName == name)?.Value.Trim();
    }

    /// <summary>Returns the text of a licence for packages that contain only its name. Finds it in the licence texts of the other packages.</summary>
    static string FindLicenceTextByName(string name, string allTexts)
    {
        var found = name switch { "Apache-2.0" => GetApachePattern().Match(allTexts), "Zlib" => GetZlibPattern().Match(allTexts), _ => Match.Empty };
        return found.Success ? found.Value : throw new InvalidDataException($"No shipped package contains the text of the licence '{name}'.");
    }

    [GeneratedRegex(@"Apache License\s+Version 2\.0, January 2004.*?END OF TERMS AND CONDITIONS", RegexOptions.Singleline)]
    private static partial Regex GetApachePattern();
    [GeneratedRegex("This software is provided 'as-is'.*?removed or altered from any source\\s+distribution\\.", RegexOptions.Singleline)]
    private static partial Regex GetZlibPattern();
}
