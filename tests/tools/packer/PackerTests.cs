extern alias PackerTool;
using System.Numerics;
using PackerTool::Packer;
using Tests.Packages;

namespace Tests.Packing;

public sealed class PackerTests : IDisposable
{
    const string Star = "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 20 10' data-border='2 3 2 3'><rect width='20' height='10' fill='#FF0000'/></svg>";
    const string Tent = "<solids><solid name='Tent'><box colour='#00FF00' size='2 1 2' at='0 0.5 0'/></solid></solids>";

    static PackerTests() => RowClasses.Add(typeof(BaseConfig).Assembly);

    readonly HeadlessGame game = new(new() { ContentFolder = "nowhere" });
    readonly string folder = Directory.CreateTempSubdirectory("packer").FullName;

    string Content => Path.Combine(folder, "content");
    string Output => Path.Combine(folder, "packed");

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Write(string path, string text)
    {
        var file = Path.Combine(Content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    int Pack(out string problems)
    {
        var found = new Problems();
        var made = ContentPacker.PackContent(Content, Output, found);
        problems = string.Join("\n", found.Lines).Replace(Content + Path.DirectorySeparatorChar, "").Replace('\\', '/');
        return made;
    }

    [Fact]
    public void Packed_content_can_be_loaded()
    {
        Write("shared/UIAtlas/Common/star.svg", Star);
        Write("shared/Models/Camp.xml", Tent);
        Write("shared/Materials/Grey.xml", "<material shader='flat' _Bright='0.5'/>");
        Write("builtin/Textures/Sky.svg", Star);
        Write("builtin/UI/Page.xml", "<object><mesh name='Tent' model='Tent' material='Grey'/><sprite name='Star' sprite='Common/star'/></object>");
        Assert.Equal((5, ""), (Pack(out var problems), problems));

        foreach (var file in Directory.GetFiles(Output, "*.pack", SearchOption.AllDirectories)) AssetPackage.OpenFromFile(file);
        var page = Assets.Find<Template>("UI/Page")!.Instantiate();
        var tent = page.Find("Tent")!.Get<MeshRenderer>()!;
        Assert.Equal((new Vector3(-1, 0, -1), new Vector3(1, 1, 1)), (tent.Mesh!.Min, tent.Mesh.Max));
        Assert.True(tent.Material!.TryGetParameter("_Bright", out var bright));
        Assert.Equal(0.5f, bright.X);
        var star = page.Find("Star")!.Get<SpriteRenderer>()!.Sprite!;
        Assert.Equal((new Vector2(20, 10), new Vector4(2, 3, 2, 3)), (star.Size, star.Border));
        var corner = ((int)star.Source.Y * star.Texture.Width + (int)star.Source.X) * 4;
        Assert.Equal([255, 0, 0, 255], star.Texture.Pixels[corner..(corner + 4)]);
        Assert.Equal(new Vector2(20, 10), Assets.Find<Sprite>("Textures/Sky")!.Size);
    }

    [Fact]
    public void Only_changed_packages_are_written_and_equal_content_gives_equal_bytes()
    {
        Write("shared/Models/Camp.xml", Tent);
        Write("builtin/Data/Config/Prices.json", "{}");
        Write("builtin/Data/Level_1.json", "[]");
        Pack(out _);
        var first = File.ReadAllBytes(Path.Combine(Output, "builtin/models.pack"));
        Assert.Equal(0, Pack(out _));

        Write("builtin/Data/Config/Prices.json", "[1]");
        File.Delete(Path.Combine(Content, "builtin/Data/Level_1.json"));
        Assert.Equal(1, Pack(out _));
        Assert.False(File.Exists(Path.Combine(Output, "builtin/data/level_1.pack")));

        Directory.Delete(Output, recursive: true);
        Assert.Equal(2, Pack(out _));
        Assert.Equal(first, File.ReadAllBytes(Path.Combine(Output, "builtin/models.pack")));
    }

    [Fact]
    public void Games_can_use_shared_content_and_the_first_screen_cannot_use_that_of_games()
    {
        Write("shared/Models/Camp.xml", Tent);
        Write("meadow/Models/Own.xml", Tent.Replace("Tent", "Hut"));
        Write("meadow/Prefabs/Village.xml", "<object><mesh model='Tent'/><mesh model='Hut'/></object>");
        Write("builtin/Prefabs/Street.xml", "<object>\n<mesh model='Hut'/></object>");
        Pack(out var problems);
        Assert.Equal("builtin/Prefabs/Street.xml(2): error CONTENT: There is no mesh 'Hut'.", problems);
    }

    [Fact]
    public void Text_keys_must_exist_in_their_table()
    {
        new TestParts().AddComponentTypes();
        Write("shared/Data/Config/Words.json", "{\"Datas\": [{\"id\": \"Play\"}, {\"id\": 7}]}");
        Write("builtin/UI/A.xml", "<object><test-part text='Play'/><test-part text='7'/>\n<test-part text='Stop'/></object>");
        Pack(out var problems);
        Assert.Equal("builtin/UI/A.xml(2): error CONTENT: The table 'Words' has no 'Stop'.", problems);

        Write("shared/Data/Config/Words.json", "{\"Datas\": [");
        Pack(out problems);
        Assert.Contains("shared/Data/Config/Words.json(1): error CONTENT: Expected depth", problems);
    }

    [Fact]
    public void Errors_in_overrides_of_another_template_are_reported_at_their_own_line()
    {
        new TestParts().AddComponentTypes();
        Write("shared/Data/Config/Words.json", "[{\"id\": \"Play\"}]");
        Write("shared/UI/Button.xml", "<object><test-part name='Text' text='Play'/></object>");
        Write("builtin/UI/A.xml", "<object>\n<use template='Button' colour='red'>\n" +
            "<set object='Text' text='Stop'/>\n<set object='Text' mesh='Hut' nonsense='1'/></use></object>");
        Pack(out var problems);
        Assert.Equal([
            "builtin/UI/A.xml(2): error CONTENT: An object has no 'colour'.", "builtin/UI/A.xml(3): error CONTENT: The table 'Words' has no 'Stop'.",
            "builtin/UI/A.xml(4): error CONTENT: 'test-part' has no 'nonsense'.", "builtin/UI/A.xml(4): error CONTENT: There is no mesh 'Hut'.",
        ], problems.Split('\n'));
    }

    [Theory]
    [InlineData("UI/A.xml", "<object>\n<object></object>", "(2): error CONTENT: Unexpected end of file")]
    [InlineData("UI/A.xml", "<object>\n\n<lable/></object>", "(3): error CONTENT: There is no component 'lable'.")]
    [InlineData("UI/A.xml", "<object>\n<mesh custom='x'/></object>", "(2): error CONTENT: custom: 'x' is not a number.")]
    [InlineData("UI/A.xml", "<object>\n<use template='Other'/></object>", "(2): error CONTENT: There is no template 'Other'.")]
    [InlineData("UI/A.xml", "<object>\n<sprite sprite='Common/moon'/></object>", "(2): error CONTENT: There is no sprite 'Common/moon'.")]
    [InlineData("Materials/A.xml", "<material\nshader='gray'/>", "(1): error CONTENT: There is no shader 'gray'.")]
    [InlineData("Models/A.xml", "<solids>\n<solid name='A'><box size='1' colour='pink'/></solid></solids>", "(2): error CONTENT: The palette has no 'pink'.")]
    [InlineData("Models/A.xml", "<solids>\n<solid name='A'>\n<box size='1' colour='#FFF' hight='2'/></solid></solids>",
        "(3): error CONTENT: 'box' has no 'hight'.")]
    [InlineData("Models/A.xml", "<solids><solid name='A'>\n<copy solid='A'/></solid></solids>", "(2): error CONTENT: The solid 'A' contains itself.")]
    [InlineData("Data/A.json", "{\n\"a\": 1,\n}", "(3): error CONTENT: The JSON object contains a trailing comma")]
    [InlineData("Data/Config/AudioConfig.json", "[{\"id\": 1, \"ResPath\": \"audio/once/a.wav\"},\n{\"id\": 2, \"ResPath\": \"Sound/Boom.wav\"}]",
        "(2): error CONTENT: There is no soundclip 'Sound/Boom'.")]
    [InlineData("Data/Config/EffectConfig.json", "{\"Datas\": [\n\n{\"id\": 1, \"type\": 3, \"res\": \"Boom\"}]}",
        "(3): error CONTENT: There is no template 'Effect/Scene/Boom'.")]
    [InlineData("Data/Config/LanguageConfig.json", "[\n{\"id\": \"A\", \"zh_cn\": \"开始\", \"en\": \"Play\"},\n{\"id\": \"B\", \"zh_cn\": \"开始\"}]",
        "(3): error CONTENT: The text 'B' has no text in 'en'.")]
    [InlineData("Data/Config/GFLanguageConfig.json", "[{\"id\": \"A\", \"ZH_CN\": \"{0}级\", \"EN\": \"Level\"}]",
        "(1): error CONTENT: The text 'A' has different placeholders in each language.")]
    [InlineData("UIAtlas/Common/a.svg", "<svg xmlns='http://www.w3.org/2000/svg'/>", "(1): error CONTENT: The picture needs a viewBox.")]
    [InlineData("UI/A.png", "", "(1): error CONTENT: 'UI/' can only contain .xml files.")]
    [InlineData("Fonts/A.xml", "", "(1): error CONTENT: 'Fonts' is not a content folder.")]
    public void Errors_are_reported_with_file_and_line(string path, string text, string message)
    {
        Write("builtin/" + path, text);
        Assert.Equal(0, Pack(out var problems));
        Assert.StartsWith($"builtin/{path}{message}", problems);
        Assert.DoesNotContain("\n", problems);
    }
}
