using Packer.Makers;

namespace Packer;

/// <summary>How the files of one folder become packages.</summary>
sealed record ContentFolder(string Name, ContentFolder.Split One, string Suffix, string[] Endings, Maker Maker)
{
    /// <summary>What one package is made of.</summary>
    public enum Split { File, Subfolder, Whole }

    static readonly Maker templates = new TemplateMaker("template"), pictures = new PictureMaker();

    // The first folder that fits counts.
    public static readonly ContentFolder[] All =
    [
        new("Scene/", Split.File, ".unity", [".xml"], new TemplateMaker("scene")),
        new("UI/", Split.File, ".prefab", [".xml"], templates),
        new("Prefabs/", Split.File, ".prefab", [".xml"], templates),
        new("Effect/", Split.File, ".prefab", [".xml"], templates),
        new("Model/", Split.File, ".prefab", [".xml"], templates),
        new("Models/", Split.Whole, "", [".xml"], new ModelMaker()),
        new("UIAtlas/", Split.Subfolder, ".spriteatlas", [".svg"], new AtlasMaker()),
        new("Textures/", Split.File, ".png", [".svg"], pictures),
        new("Materials/", Split.File, ".mat", [".xml"], new MaterialMaker()),
        new("Sound/", Split.File, ".wav", [".xml"], new SoundMaker()),
        new("Motion/", Split.File, "", [".xml"], new MotionMaker()),
        new("Font/", Split.File, "", [".xml"], new FontMaker()),
        new("Data/Config/", Split.Whole, "", [".json", ".txt"], new TableMaker()),
        new("Data/", Split.File, "*", [".json", ".txt"], new TextMaker()),
    ];

    /// <summary>The package that takes the file, by the path of its content.</summary>
    public string PackageOf(SourceFile file) => One switch
    {
        Split.File => file.PathWithoutEnding,
        Split.Subfolder => file.Path.LastIndexOf('/') is var end && end > Name.Length ? file.Path[..end] : Name.TrimEnd('/'),
        _ => Name.TrimEnd('/'),
    };

    /// <summary>The name by which the framework asks for a package: lower case, with an ending that tells the sort of content.</summary>
    public string RequestName(string package, SourceFile first) => (package + (Suffix == "*" ? first.Ending : Suffix)).ToLowerInvariant();
}
