/*
 * Plays the small game from a private copy of the built content after that copy has been damaged
 * or encrypted. The constructor copies the files, a test alters them, and only then does Start
 * create the headless game, reach the menu and enter the small game, so the change is in place
 * before the game exists. The outcome is read from the active scene, SmallGame.Running and the
 * shared log. The last test starts no game and hands damaged bytes to AssetPackage directly.
 */
using System.Text;
using Tests.Framework.Core;

namespace Tests.Framework.Resources;

/// <summary>Tests games whose packages are damaged or encrypted.</summary>
public sealed class ContentFaultTests : IDisposable
{
    const string Game = "small_game";

    readonly TemporaryFolder content = new(), data = new();
    readonly string packages;
    readonly LogLines log = new();
    HeadlessGame? game;

    public ContentFaultTests()
    {
        PackedGames.EnsurePacked();
        var real = App.BuiltContentFolder;
        packages = content["Android/" + Game];
        PackedGames.CopyFolder(Path.Combine(real, "builtin"), content["builtin"]);
        PackedGames.CopyFolder(Path.Combine(real, "Android", Game), packages);
    }

    public void Dispose()
    {
        game?.Dispose();
        log.Dispose();
        PackedGames.CloseCopiedFiles();
        content.Dispose();
        data.Dispose();
    }

    void Start()
    {
        var real = GameApp.CreateOptions(data.Path);
        game = new(new()
        {
            ContentFolder = content.Path, DataFolder = data.Path,
            FirstScene = real.FirstScene, Components = real.Components, BeforeFirstScene = real.BeforeFirstScene,
        });
        Assert.True(game.StepUntil(IsInGameMenu));
        // Lines from starting up are dropped, so a later check that the log is not empty can only
        // be met by what entering the game logs.
        log.Clear();
        GameFrameEntry.StartGame(Game, Scenes.Active.Name);
        // Callers wait for the menu to come back, a condition that would hold at once if the menu
        // had not been left first.
        Assert.True(game.StepUntil(() => !IsInGameMenu()));
    }

    static bool IsInGameMenu() => Scenes.Active.Name == "SampleScene";

    [Theory]
    [InlineData("ABFiles.txt")]
    [InlineData("dependencies.pack")]
    [InlineData("scene/minegamemain.pack")]
    [InlineData("../buildpackege", true)]
    public void Damaged_files_return_the_player_to_the_game_menu_or_are_harmless(string file, bool harmless = false)
    {
        File.WriteAllText(Path.Combine(packages, file), "damaged");
        Start();
        Assert.True(game!.StepUntil(() => harmless ? SmallGame.Running != null : IsInGameMenu()));
        Assert.NotEmpty(log);
        game.Step(60);
        Assert.Equal(!harmless, IsInGameMenu());
    }

    [Fact]
    public void Encrypted_packages_are_decrypted_with_the_seed_from_their_list()
    {
        const string Seed = "seedling";
        var list = Path.Combine(packages, AppSetting.ABFiles);
        var lines = FileManager.Instance.ReadFilByEncrypt(list).Split('\n');
        foreach (var line in lines.Skip(1))
            if (line.Split('|') is [var name, var file, ..]) FileCryptoHelper.ObfuscateBundleFile(name, Path.Combine(packages, file), Seed);
        // With a first line of two fields, such as 12|base, this gives 12|base||seedling and puts
        // the seed in the fourth field, where PatchManifest reads it.
        lines[0] += "||" + Seed;
        FileManager.Instance.SaveFileByEncrypt(list, string.Join('\n', lines));
        // A zip file starts with these four bytes, so this check keeps the test from passing with
        // packages that were not changed at all.
        Assert.False(File.ReadAllBytes(Path.Combine(packages, "prefabs/chest.pack")).AsSpan().StartsWith("PK\u0003\u0004"u8));

        Start();
        Assert.True(game!.StepUntil(() => SmallGame.Running != null));
        ResourcesInfo? tables = null, chest = null;
        ResLoadHelper.LoadAsset("data/config", info => tables = info);
        ResLoadHelper.LoadPrefab("Chest", info => chest = info);
        Assert.True(game.StepUntil(() => chest != null && tables != null));
        Assert.Contains("宝箱", tables!.LoadAsset<TextAsset>("LanguageConfig")!.Text);
        Assert.NotNull(chest!.Instantiate());
    }

    [Fact]
    public void Opening_damaged_packages_neither_hangs_nor_throws()
    {
        var random = new Random(3);
        var good = (string[])["prefabs/chest.pack", "uiatlas/things.pack", "sound/coin.pack", "data/config.pack", "dependencies.pack"];
        foreach (var whole in good.Select(file => File.ReadAllBytes(Path.Combine(packages, file))))
            for (var i = 0; i < 1000; i++)
            {
                // Each try damages a fresh copy, so changes do not add up: one to five bytes, at
                // most 399 from the end. The offset starts at 1 because ^0 lies past the array.
                var bytes = whole.ToArray();
                // Damage the end of the file, because that is where a package lists its content.
                for (var changes = random.Next(1, 6); changes > 0; changes--) bytes[^random.Next(1, Math.Min(bytes.Length, 400))] = (byte)random.Next(256);
                if (AssetPackage.Open(bytes) is not { } package) continue;
                foreach (var name in package.AssetNames) _ = package.Find<Texture>(name)?.Pixels;
                _ = package.Main;
                package.Unload();
            }
    }
}
