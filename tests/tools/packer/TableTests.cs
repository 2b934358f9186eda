extern alias PackerTool;
using PackerTool::Packer;

namespace Tests.Packing;

/// <summary>The rows of a table of the game that is called like this namespace.</summary>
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

/// <summary>The same columns for others.</summary>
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
        ContentPacker.Run(Path.Combine(folder, "content"), Path.Combine(folder, "packed"), found);
        return string.Join("\n", found.Lines).Replace('\\', '/').Replace($"{folder.Replace('\\', '/')}/content/{Game}/Data/Config/", "");
    }

    [Theory]
    [InlineData("""{"id": 2, "name": {"key": "Buy"}, "speed": 1, "model": "Knight", "effect": 31, "friends": [1, 0], "folder": "Data/Maps", "map": "Hill"}""",
        null)]
    [InlineData("""{"id": 2, "effect": -1, "model": "", "name": {"key": ""}}""", null)]
    [InlineData("""{"id": 2, "sped": 1}""", "FighterConfig has no 'sped'.")]
    [InlineData("""{"id": 2, "name": {"kye": "Buy"}}""", "Lang has no 'kye'.")]
    [InlineData("""{"id": "two"}""", "'id' takes a whole number, not \"two\".")]
    [InlineData("""{"id": 2, "isBig": 1}""", "'isBig' takes true or false, not 1.")]
    [InlineData("""{"id": 2, "friends": 1}""", "'friends' takes a list, not 1.")]
    [InlineData("""{"id": 2, "name": {"key": "Sell"}}""", "The table 'LanguageConfig' has no 'Sell'.")]
    [InlineData("""{"id": 2, "model": "Knigth"}""", "There is no template 'Prefabs/Knigth'.")]
    [InlineData("""{"id": 2, "effect": 32}""", "The table 'EffectConfig' has no '32'.")]
    [InlineData("""{"id": 2, "friends": [1, 3]}""", "The table 'FighterConfig' has no '3'.")]
    [InlineData("""{"id": 2, "folder": "Data/Maps", "map": "Hull"}""", "There is no textasset 'Data/Maps/Hull'.")]
    [InlineData("""{"id": 1}""", "'1' stands in the table 'FighterConfig' twice, the first time in FighterConfig.json(2).")]
    public void A_table_is_checked_by_the_class_of_its_rows(string row, string? message)
    {
        Write("Data/Config/FighterConfig.json", $$"""{"Datas": [{{"\n"}}{"id": 1},{{"\n"}}{{row}}]}""");
        Assert.Equal(message == null ? "" : "FighterConfig.json(3): error CONTENT: " + message, Pack());
    }

    [Fact]
    public void A_single_record_and_a_variant_of_a_table_are_checked_too()
    {
        Write("Data/Config/FighterBConfig.json", "{\"id\": 1,\n\"folder\": \"Data\", \"map\": \"Hull\", \"colour\": 1}");
        Assert.Equal("FighterBConfig.json(2): error CONTENT: FighterBConfig has no 'colour'.", Pack());
        Write("Data/Config/FighterBConfig.json", "{\"id\": 1,\n\"folder\": \"Data\", \"map\": \"Hull\"}");
        Assert.Equal("FighterBConfig.json(1): error CONTENT: There is no textasset 'Data/Hull'.", Pack());
    }

    [Fact]
    public void Tables_of_the_modules_that_games_share_are_checked_too()
    {
        Write("Data/Config/ActivityConfig.json", "{\"Datas\": [{\"id\": 1, \"launchtype\": [1]}]}");
        Assert.Equal("ActivityConfig.json(1): error CONTENT: ActivityConfig has no 'launchtype'.", Pack());
    }

    [Fact]
    public void The_files_of_a_folder_are_one_table()
    {
        Assert.Equal("", Pack());
        AssetPackage.OpenFile(Directory.GetFiles(folder, "config.pack", SearchOption.AllDirectories).Single(file => file.Contains(Game)));
        var rows = PlainJson.Read<UnSerialization<LangData>>(Assets.Find<TextAsset>("LanguageConfig")!.Text)!.Datas!;
        Assert.Equal(["Knight", "Buy"], rows.Select(static row => row.id));

        Write("Data/Config/LanguageConfig/Home.json", "[\n{\"id\": \"Buy\", \"zh_cn\": \"买\", \"en\": \"Buy\"}]");
        Assert.Equal("LanguageConfig/Shop.json(1): error CONTENT: 'Buy' stands in the table 'LanguageConfig' twice, the first time in Home.json(2).", Pack());
        File.Delete(Path.Combine(folder, "content", Game, "Data/Config/LanguageConfig/Home.json"));
        Write("Data/Config/LanguageConfig/notes.txt", "Shorter, please.");
        Assert.Equal("LanguageConfig/notes.txt(1): error CONTENT: The folder 'Data/Config/LanguageConfig' is one table: it takes .json files alone.", Pack());
    }
}
