/*
 * Tests how asset packages are opened, searched, loaded from and unloaded. Packages are built in
 * memory by PackageWriter, and the tests that need a real file write the bytes to a temporary one.
 * The game has a content folder that is meant not to exist, so lookups depend on what each test
 * opens. Log lines are collected as well, because failures are reported as null plus a logged
 * error instead of an exception.
 */
using System.Numerics;
using System.Text;

namespace Tests.Packages;

public sealed class PackageTests : IDisposable
{
    /// <summary>
    /// The order of the corners gives the normal: (0,1,0) × (1,0,0) = (0,0,-1), which is the -UnitZ
    /// expected below.
    /// </summary>
    static readonly Vector3[] triangle = [new(0, 0, 0), new(0, 1, 0), new(1, 0, 0)];

    readonly HeadlessGame game = new(new() { ContentFolder = "nowhere" });
    readonly LogLines log = new();
    /// <summary>
    /// GetTempFileName creates the empty file at once, so Dispose has to delete it even after tests
    /// that never write to it.
    /// </summary>
    readonly string file = Path.GetTempFileName();

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
        File.Delete(file);
    }

    /// <summary>
    /// The order of these entries matters: the names are expected in this order, and the first
    /// entry is the package's main asset.
    /// </summary>
    static PackageWriter CreateSample() => new PackageWriter()
        .Add("Data/Config/Prices.json", "{\"Datas\":[]}")
        .Add("Models/Tent.mesh", MeshFormat.Encode(triangle, [0xFF0000FF]))
        .Add("Sound/Click.wav", SoundFormat.EncodeAsWav([1, -2, 3, 4], 2, 2))
        .Add("Materials/Grey.material", "<material shader='widget' colour='red' _Bright='0.5' tint='1 2'/>");

    [Fact]
    public void Assets_are_found_by_name_and_type_until_their_package_is_unloaded()
    {
        var package = CreateSample().Open();
        Assert.Equal(["Prices", "Tent", "Click", "Grey"], package.AssetNames);
        Assert.Equal("{\"Datas\":[]}", ((TextAsset)package.Main!).Text);

        var mesh = Assets.Find<Mesh>("Models/Tent")!;
        Assert.Same(mesh, package.Find<Mesh>("Tent"));
        Assert.Equal(-Vector3.UnitZ, mesh.Normals[0]);
        var click = package.Find<SoundClip>("Click")!;
        // Four samples in two channels are two frames, which last one second at a rate of 2.
        Assert.Equal((2, 2, 1f), (click.Rate, click.Channels, click.Length));
        var grey = Assets.Find<Material>("Grey")!;
        grey.TryGetParameter("_Bright", out var bright);
        grey.TryGetParameter("tint", out var tint);
        // Numbers missing from a parameter are filled with zeros, so '1 2' becomes (1, 2, 0, 0).
        Assert.Equal((0.5f, new Vector4(1, 2, 0, 0)), (bright.X, tint));
        // "ent" is the end of "Tent", but a partial name must not match.
        Assert.Null(Assets.Find<Mesh>("ent"));

        package.Unload();
        Assert.False(mesh.IsAlive);
        Assert.Null(Assets.Find<Mesh>("Tent"));
        Assert.Empty(log);
    }

    [Fact]
    public void The_package_opened_last_is_searched_first()
    {
        // The first package stays open without a variable, so its text is found again once the
        // second one is unloaded.
        new PackageWriter().Add("A.txt", "old").Open();
        var second = new PackageWriter().Add("A.txt", "new").Open();
        Assert.Equal("new", Assets.Find<TextAsset>("A")!.Text);
        second.Unload();
        Assert.Equal("old", Assets.Find<TextAsset>("A")!.Text);
    }

    [Fact]
    public void A_package_can_start_at_an_offset_and_open_in_a_later_frame()
    {
        // The package begins after 512 zero bytes, so both ways of opening must read from the
        // given offset.
        File.WriteAllBytes(file, [.. new byte[512], .. CreateSample().ToBytes()]);
        Assert.Equal(4, AssetPackage.OpenFromFile(file, 512)!.AssetNames.Count);
        // Without this, Tent would still be found from the package opened above, and the check
        // that nothing is open before the next frame would fail.
        Assets.UnloadAllExceptBuiltIn();

        var opening = PackageOpening.Start(file, 512);
        Assert.Null(Assets.Find<Mesh>("Tent"));
        Assert.False(opening.IsDone);
        game.Step();
        Assert.True(opening.IsDone);
        Assert.Same(opening.Package!.Find<Mesh>("Tent"), Assets.Find<Mesh>("Tent"));
    }

    [Fact]
    public void Missing_damaged_and_mistyped_assets_log_one_error_each()
    {
        var package = new PackageWriter().Add("Broken.mesh", "abc").Add("Text.txt", "abc").Add("Half.template", "<object>").Open();
        Assert.Null(package.Load(typeof(Mesh), "Broken"));
        // The second attempt returns null again but logs nothing, which is why five failed loads
        // give four lines.
        Assert.Null(package.Load(typeof(Mesh), "Broken"));
        Assert.Null(package.Load(typeof(Mesh), "Text"));
        Assert.Null(package.Load(typeof(Mesh), "Nothing"));
        Assert.Null(package.Load(typeof(Template), "Half"));
        Assert.Equal(4, log.Count);
        Assert.Equal("'Broken' in the asset package 'test' is damaged: Its triangles are incomplete.", log[0]);
        Assert.Equal("'Text' in the asset package 'test' is a txt, not a mesh.", log[1]);
        Assert.Equal("The asset package 'test' has no 'Nothing'.", log[2]);
    }

    [Fact]
    public void Invalid_package_files_return_null()
    {
        File.WriteAllText(file, "This is no package.");
        Assert.Null(AssetPackage.OpenFromFile(file));
        Assert.Null(AssetPackage.OpenFromFile(file + ".gone"));
        // A ZIP file has its directory at the end, so the first 300 bytes alone cannot be opened.
        Assert.Null(AssetPackage.Open(CreateSample().ToBytes()[..300], "half"));
        // An entry whose path climbs out of the package with ".." makes the whole package invalid.
        Assert.Null(AssetPackage.Open(new PackageWriter().Add("../Outside.txt", "x").ToBytes(), "foreign"));
        var opening = PackageOpening.Start(file);
        game.Step();
        Assert.True(opening.IsDone);
        Assert.Null(opening.Package);
        // One line for each attempt: no package, no such file, cut short, foreign path, and the
        // delayed opening.
        Assert.Equal(5, log.Count);
    }

    [Fact]
    public void Sprites_are_found_inside_their_atlas()
    {
        using var bitmap = new SkiaSharp.SKBitmap(8, 4);
        bitmap.Erase(SkiaSharp.SKColors.Red);
        var png = bitmap.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray();
        var atlas = new AtlasFormat
        {
            Pages = ["Common"],
            Sprites = { ["green"] = new() { X = 2, Y = 0, Width = 6, Height = 4, Border = [1, 0, 1, 0] } },
        };
        var package = new PackageWriter().Add("UIAtlas/Common.atlas", Encoding.UTF8.GetString(atlas.EncodeAsJson())).Add("UIAtlas/Common@2x.png", png).Open();

        var sprite = Assets.Find<Sprite>("Common/green")!;
        Assert.Same(sprite, Assets.Find<Sprite>("green"));
        Assert.Same(sprite, package.Find<SpriteAtlas>("Common")!.Find("green"));
        Assert.Equal((new Vector2(3, 2), new Vector4(2, 0, 6, 4), new Vector4(1, 0, 1, 0)), (sprite.Size, sprite.Source, sprite.Border));
        Assert.Equal([255, 0, 0, 255], sprite.Texture.Pixels[..4]);
        Assert.Equal(new Vector2(4, 2), Assets.Find<Sprite>("UIAtlas/Common")!.Size);
        Assert.Null(Assets.Find<Sprite>("Common/nowhere"));
    }
}
