using Gallery;

[assembly: ComponentList(typeof(Tests.TestComponents))]

namespace Tests;

/// <summary>The games below tests/content, packed beside the real ones.</summary>
static class PackedGames
{
    static readonly Lazy<bool> packed = new(Pack);

    public static void EnsurePacked() => _ = packed.Value;

    static bool Pack()
    {
        new TestComponents().AddAll();
        Assert.Empty(TestGames.Pack(Directory.GetDirectories(TestGames.Folder).Select(static folder => Path.GetFileName(folder))));
        return true;
    }
}

/// <summary>What the templates of the tests' own games may name.</summary>
public sealed class TestComponents : IComponentList
{
    public void AddAll() => ComponentTypes.Add<Framework.Core.SmallGame>("small-game");
}
