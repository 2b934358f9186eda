extern alias PackerTool;
using System.Runtime.CompilerServices;
using PackerTool::Packer;

[assembly: ComponentList(typeof(Tests.TestComponents))]

namespace Tests;

/// <summary>The games below tests/content, packed beside the real ones as a build would do it.</summary>
static class PackedGames
{
    static readonly Lazy<bool> packed = new(() => Pack());

    public static string ContentFolder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    public static void Need() => _ = packed.Value;

    static bool Pack([CallerFilePath] string here = "")
    {
        var tests = Path.GetDirectoryName(here)!;
        foreach (var assembly in (Type[])[typeof(GameApp), typeof(PackedGames)])
            foreach (var list in ComponentListAttribute.Of(assembly.Assembly)) list.AddAll();
        var problems = new Problems();
        ContentPacker.Run(Path.Combine(tests, "../content"), ContentFolder, problems, Directory.GetDirectories(Path.Combine(tests, "content")));
        Assert.Empty(problems.Lines);
        return true;
    }
}

/// <summary>What the templates of the tests' own games may name.</summary>
public sealed class TestComponents : IComponentList
{
    public void AddAll() => ComponentTypes.Add<Framework.Core.SmallGame>("small-game");
}
