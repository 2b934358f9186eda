using Packer.Makers;

namespace Packer;

/// <summary>Defines how the files of a content folder are packed: which files form a package, and which <see cref="Maker"/> creates it.</summary>
sealed record ContentFolder(string Name, ContentFolder.PackagePer Unit, string Suffix, string[] Endings, Maker Maker)
{
    /// <summary>The unit that forms one package: each file, each subfolder, or the whole folder.</summary>
    public enum PackagePer { File, Subfolder, Folder }

    static readonly Maker templates = new TemplateMaker("template"), pictures = new PictureMaker();

    // The first matching entry is used, so "Data/Config/" must be before "Data/".
    public static readonly ContentFolder[] All =
    [
        new("Scene/", PackagePer.File, ".unity", [".xml"], new TemplateMaker("scene")),
        new("UI/", PackagePer.File, ".prefab", [".xml"], templates),
        new("Prefabs/", PackagePer.File, ".prefab", [".xml"], templates),
        new("Effect/", PackagePer.File, ".prefab", [".xml"], templates),
        new("Model/", PackagePer.File, ".prefab", [".xml"], templates),
        new("Models/", PackagePer.Folder, "", [".xml"], new ModelMaker()),
        new("UIAtlas/", PackagePer.Subfolder, ".spriteatlas", [".svg"], new AtlasMaker()),
        new("Textures/", PackagePer.File, ".png", [".svg"], pictures),
        new("Materials/", PackagePer.File, ".mat", [".xml"], new MaterialMaker()),
        new("Sound/", PackagePer.File, ".wav", [".xml"], new SoundMaker()),
        new("Motion/", PackagePer.File, "", [".xml"], new MotionMaker()),
        new("Font/", PackagePer.File, "", [".xml"], new FontMaker()),
        new("Data/Config/", PackagePer.Folder, "", [".json", ".txt"], new TableMaker()),
        new("Data/", PackagePer.File, "*", [".json", ".txt"], new TextMaker()),
    ];

    /// <summary>Returns the path of the package that contains a file.</summary>
    public string GetPackagePathForFile(SourceFile file) => Unit switch
    {
        PackagePer.File => file.PathWithoutExtension,
        PackagePer.Subfolder => file.Path.LastIndexOf('/') is var end && end > Name.Length ? file.Path[..end] : Name.TrimEnd('/'),
        _ => Name.TrimEnd('/'),
    };

    /// <summary>Returns the name under which the framework requests a package: in lower case, with an extension for the type of content.</summary>
    public string GetPackageRequestName(string package, SourceFile first) => (package + (Suffix == "*" ? first.Extension : Suffix)).ToLowerInvariant();
}
