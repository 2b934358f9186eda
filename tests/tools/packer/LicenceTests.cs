/*
 * Tests the licence file that the packer writes for shipped packages. AddPackage builds package
 * folders in a temporary folder, LicenceFile.Write gets the paths of their libraries, and the test
 * splits the written text at its separators. A licence that the packer does not know must stop it
 * with an error.
 */
extern alias PackerTool;
using PackerTool::Packer.Licences;
using Tests.Engine.Platform;

namespace Tests.Packing;

public sealed class LicenceTests : IDisposable
{
    /// <summary>
    /// Has text before and after the licence itself. Physics must keep it whole, whereas the last
    /// part of the file runs only from "This software" to "distribution."
    /// </summary>
    const string Notices = "Some library\n\nThis software is provided 'as-is'.\n3. This notice may not be removed or altered from any source\n distribution.\n"
        + "\nMore";

    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void The_file_contains_all_shipped_packages_with_their_licences()
    {
        const string free = "Do what you like.";
        string[] shipped = [AddPackage("Drawing", "MIT", free), AddPackage("Drawing.Native", "MIT", free), AddPackage("Physics", "file", Notices),
            AddPackage("Window", "Zlib")];
        var file = Path.Combine(folder.Path, "Licences.txt");
        LicenceFile.Write(file, shipped);
        var parts = File.ReadAllText(file).Split(new string('=', 80)).Select(static part => part.Trim()).ToArray();
        // Both Drawing packages have the same text, so they share one heading and one copy. Window
        // brings no text; the last part is a licence that follows its heading.
        Assert.Equal(["Drawing 1.2, by Ann\nDrawing.Native 1.2, by Ann", free, "Physics 1.2, by Ann", Notices, "Window 1.2, by Ann"], parts[1..^1]);
        Assert.StartsWith("This software is provided 'as-is'.", parts[^1]);
        Assert.EndsWith("distribution.", parts[^1]);
    }

    [Fact]
    public void An_unknown_licence_is_an_error() =>
        Assert.Contains("'Strange'", Assert.Throws<InvalidDataException>(() => LicenceFile.Write("unused", [AddPackage("New", "Strange")])).Message);

    /// <summary>Creates a package with a description and a licence. Returns the path of its library.</summary>
    string AddPackage(string name, string licence, string? text = null)
    {
        var package = Path.Combine(folder.Path, name);
        Directory.CreateDirectory(Path.Combine(package, "lib"));
        File.WriteAllText(Path.Combine(package, name + ".nuspec"),
            $"<package><metadata><id>{name}</id><version>1.2</version><authors>Ann</authors><license>{licence}</license></metadata></package>");
        if (text != null) File.WriteAllText(Path.Combine(package, "LICENSE.txt"), text);
        // The library itself is not created; its path only leads to the package folder two levels
        // up.
        return Path.Combine(package, "lib", name + ".dll");
    }
}
