using Gallery;

[assembly: ComponentList(typeof(Tests.TestComponents))]

namespace Tests;

/// <summary>Packs the test games in tests/content, so that the program can start them like the real games.</summary>
static class PackedGames
{
    static readonly Lazy<bool> packed = new(PackAll);

    public static void EnsurePacked() => _ = packed.Value;

    static bool PackAll()
    {
        new TestComponents().AddComponentTypes();
        Assert.Empty(TestGames.Pack(Directory.GetDirectories(TestGames.Folder).Select(static folder => Path.GetFileName(folder))));
        return true;
    }

    public static void CopyFolder(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>
    /// Starts a game with the original content. That closes the files of a game that ran with copied content, which Windows couldn't delete
    /// otherwise.
    /// </summary>
    public static void CloseCopiedFiles() => new HeadlessGame(new()).Dispose();
}

/// <summary>Registers the components that the templates of the test games use.</summary>
public sealed class TestComponents : IComponentList
{
    public void AddComponentTypes() => ComponentTypes.Add<Framework.Core.SmallGame>("small-game");
}
