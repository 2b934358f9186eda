extern alias PackerTool;
using PackerTool::Packer;

namespace Tests.Packing;

/// <summary>
/// Row class of a test game. The packer looks for a game's row classes in the namespace with the game's name, so the test game is called "Tests.Packing".
/// </summary>
public class FighterConfig : BaseConfig
{
    public int id;
    public Lang name = new();
    public float speed;
    public bool isBig;
    [Names<Template>("Prefabs/")] public string model = "";
    [Names<EffectData>] public int effect;
    [Names<FighterConfig>] public int[] friends = [];
    public string folder = "", map = "";
    [Names<TextAsset>] string? Map => map.Length > 0 ? $"{folder}/{map}.Json" : null;

    public override object UniqueID => id;
}

/// <summary>Row of a variant of the table, which has the same columns.</summary>
public sealed class FighterBConfig : FighterConfig;

public sealed class TableTests : IDisposable
{
    const string Game = "Tests.Packing";

    readonly HeadlessGame game = new(new() { ContentFolder = "nowhere" });
    readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;

    public TableTests()
    {
        RowClasses.Add(typeof(BaseConfig).Assembly);
        RowClasses.Add(typeof(FighterConfig).Assembly);
        Write("Prefabs/Knight.xml", "<object/>");
        Write("Effect/Scene/Blast.xml", "<object/>");
        Write("Data/Maps/Hill.json", "{}");
        Write("Data/Config/EffectConfig.json", "{\"Datas\": [{\"id\": 31, \"type\": 3, \"res\": \"Blast\"}]}");
        Write("Data/Config/LanguageConfig.json", "{\"Datas\": [{\"id\": \"Knight\", \"zh_cn\": \"骑士\", \"en\": \"Knight\"}]}");
        Write("Data/Config/LanguageConfig/Shop.json", "[{\"id\": \"Buy\", \"zh_cn\": \"买\", \"en\": \"Buy\"}]");
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Write(string path, string text)
    {
        var file = Path.Combine(folder, "content", Game, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    string Pack()
    {
        var found = new Problems();
        ContentPacker.PackContent(Path.Combine(folder, "content"), Path.Combine(folder, "packed"), found);
        return string.Join("\n", found.Lines).Replace('\\', '/').Replace($"{folder.Replace('\\', '/')}/content/{Game}/Data/Config/", "");
    }

    [Theory]
    [InlineData("""{"id": 2, "name": {"key": "Buy"}, "speed": 1, "model": "Knight", "effect": 31, "friends": [1, 0], "folder": "Data/Maps", "map": "Hill"}""",
        null)]
    [InlineData("""{"id": 2, "effect": -1, "model": "", "name": {"key": ""}}""", null)]
    [InlineData("""{"id": 2, "sped": 1}""", "FighterConfig has no 'sped'.")]
    [InlineData("""{"id": 2, "name": {"kye": "Buy"}}""", "Lang has no 'kye'.")]
    [InlineData("""{"id": "two"}""", "'id' must be a whole number, not \"two\".")]
    [InlineData("""{"id": 2, "isBig": 1}""", "'isBig' must be true or false, not 1.")]
    [InlineData("""{"id": 2, "friends": 1}""", "'friends' must be a list, not 1.")]
    [InlineData("""{"id": 2, "name": {"key": "Sell"}}""", "The table 'LanguageConfig' has no 'Sell'.")]
    [InlineData("""{"id": 2, "model": "Knigth"}""", "There is no template 'Prefabs/Knigth'.")]
    [InlineData("""{"id": 2, "effect": 32}""", "The table 'EffectConfig' has no '32'.")]
    [InlineData("""{"id": 2, "friends": [1, 3]}""", "The table 'FighterConfig' has no '3'.")]
    [InlineData("""{"id": 2, "folder": "Data/Maps", "map": "Hull"}""", "There is no textasset 'Data/Maps/Hull'.")]
    [InlineData("""{"id": 1}""", "The table 'FighterConfig' already has a row '1' in FighterConfig.json(2).")]
    public void Tables_are_checked_against_the_class_of_their_rows(string row, string? message)
    {
        Write("Data/Config/FighterConfig.json", $$"""{"Datas": [{{"\n"}}{"id": 1},{{"\n"}}{{row}}]}""");
        Assert.Equal(message == null ? "" : "FighterConfig.json(3): error CONTENT: " + message, Pack());
    }

    [Fact]
    public void Single_records_and_variants_of_tables_are_checked_too()
    {
        Write("Data/Config/FighterBConfig.json", "{\"id\": 1,\n\"folder\": \"Data\", \"map\": \"Hull\", \"colour\": 1}");
        Assert.Equal("FighterBConfig.json(2): error CONTENT: FighterBConfig has no 'colour'.", Pack());
        Write("Data/Config/FighterBConfig.json", "{\"id\": 1,\n\"folder\": \"Data\", \"map\": \"Hull\"}");
        Assert.Equal("FighterBConfig.json(1): error CONTENT: There is no textasset 'Data/Hull'.", Pack());
    }

    [Fact]
    public void Tables_of_shared_modules_are_checked_too()
    {
        Write("Data/Config/ActivityConfig.json", "{\"Datas\": [{\"id\": 1, \"launchtype\": [1]}]}");
        Assert.Equal("ActivityConfig.json(1): error CONTENT: ActivityConfig has no 'launchtype'.", Pack());
    }

    [Fact]
    public void Files_in_a_subfolder_are_merged_into_one_table()
    {
        Assert.Equal("", Pack());
        AssetPackage.OpenFromFile(Directory.GetFiles(folder, "config.pack", SearchOption.AllDirectories).Single(file => file.Contains(Game)));
        var rows = PlainJson.Read<UnSerialization<LangData>>(Assets.Find<TextAsset>("LanguageConfig")!.Text)!.Datas!;
        Assert.Equal(["Knight", "Buy"], rows.Select(static row => row.id));

        Write("Data/Config/LanguageConfig/Home.json", "[\n{\"id\": \"Buy\", \"zh_cn\": \"买\", \"en\": \"Buy\"}]");
        Assert.Equal("LanguageConfig/Shop.json(1): error CONTENT: The table 'LanguageConfig' already has a row 'Buy' in Home.json(2).", Pack());
        File.Delete(Path.Combine(folder, "content", Game, "Data/Config/LanguageConfig/Home.json"));
        Write("Data/Config/LanguageConfig/notes.txt", "Shorter, please.");
        Assert.Equal("LanguageConfig/notes.txt(1): error CONTENT: The folder 'Data/Config/LanguageConfig' is one table, so it can only contain .json files.",
            Pack());
    }
}
