using Packer.Makers;

namespace Packer;

/// <summary>Defines how the files of a content folder are packed: which files form a package, and which <see cref="Maker"/> creates it.</summary>
sealed record ContentFolder(string Name, ContentFolder.Split One, string Suffix, string[] Endings, Maker Maker)
{
    /// <summary>The files that form one package: a single file, all files of a subfolder, or all files of the folder.</summary>
    public enum Split { File, Subfolder, Whole }

    static readonly Maker templates = new TemplateMaker("template"), pictures = new PictureMaker();

    // The first matching entry is used, so "Data/Config/" must be before "Data/".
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

    /// <summary>Returns the path of the package that contains a file.</summary>
    public string GetPackagePathForFile(SourceFile file) => One switch
    {
        Split.File => file.PathWithoutExtension,
        Split.Subfolder => file.Path.LastIndexOf('/') is var end && end > Name.Length ? file.Path[..end] : Name.TrimEnd('/'),
        _ => Name.TrimEnd('/'),
    };

    /// <summary>Returns the name under which the framework requests a package: in lower case, with an extension for the type of content.</summary>
    public string GetPackageRequestName(string package, SourceFile first) => (package + (Suffix == "*" ? first.Extension : Suffix)).ToLowerInvariant();
}
