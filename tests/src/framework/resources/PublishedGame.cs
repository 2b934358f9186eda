/*
 * Sets up a temporary folder with installed content of version 1, a data folder and a host folder
 * that a GameServer serves, then runs the small game on it. The constructor publishes the content
 * and sets the environment variable with the host's address before it starts the game.
 * PublishNewer adds a version to the host while the game runs, and Restart replaces the game but
 * keeps the folders, so downloaded content carries over. Dispose clears the variable, which
 * belongs to the whole process, and deletes the folder last.
 */
extern alias PackerTool;
using System.IO.Compression;
using PackerTool::Packer.Publishing;
using Serving;
using Tests.Framework.Core;

namespace Tests.Framework.Resources;

/// <summary>Runs the small game with published content, and with a host that can offer newer versions.</summary>
sealed class PublishedGame : IDisposable
{
    const string Host = "TOY_BATTLES_CONTENT_HOST", Name = "small_game";

    readonly string folder = Directory.CreateTempSubdirectory("published").FullName;
    readonly Encryption encryption;

    public PublishedGame(string encryption = nameof(KVNEncryption))
    {
        this.encryption = Encryption.Find(encryption)!;
        PackedGames.EnsurePacked();
        Server = new() { ContentFolder = folder + "/host" };
        PackedGames.CopyFolder(App.BuiltContentFolder + "/builtin", folder + "/content/builtin");
        Publish($"{folder}/content/Android/ResPackage", 1);
        Environment.SetEnvironmentVariable(Host, Server.ContentAddress);
        Game = Start();
    }

    public GameServer Server { get; }
    public HeadlessGame Game { get; private set; }
    public static PackageResourcesModule Module => GameFrameEntry.GetModule<PackageResourcesModule>();
    /// <summary>
    /// The server offers the host folder under its content address, so cutting that address off the
    /// download domain leaves the path inside the folder. The game must be running, because the
    /// managers are read through their instances.
    /// </summary>
    public string HostFolder =>
        $"{folder}/host{SDKToolManager.Instance!.GetGameNewCDNDomainByTeam(TeamType.Team3)[Server.ContentAddress.Length..]}"
        + $"/{AppInfoManager.Instance!.GetPackageName()}/{AppInfoManager.Instance.GetInstallVersion()}";

    HeadlessGame Start()
    {
        var game = new HeadlessGame(new()
        {
            DataFolder = folder + "/data", ContentFolder = folder + "/content", Components = ComponentListAttribute.CreateLists(typeof(GameApp).Assembly),
            BeforeFirstScene = () =>
            {
                // The switch to the new resource system is set after InitializeApp and before the
                // first scene.
                APPInfo.InitializeApp();
                AppSetting.UseNewRes = true;
            },
        });
        (GlobalData.localELangLibrary, GlobalData.appDefaultLangType) = (LocalELangLibrary.ZH_CN | LocalELangLibrary.EN, ELangType.EN);
        Enter(game);
        return game;
    }

    static void Enter(HeadlessGame game)
    {
        // When the game is entered again, the previous instance may still be set, so waiting for
        // any instance could end too early.
        var last = SmallGame.Running;
        GameFrameEntry.StartGame(Name, "");
        using var log = new LogLines();
        Assert.True(game.StepUntil(() => SmallGame.Running != last && SmallGame.Running != null), string.Join('\n', log.All));
        game.Step(10);
    }

    /// <summary>Leaves the game and starts it again, without restarting the program.</summary>
    public void EnterAgain() => Enter(Game);

    public void Restart(bool withHost = true)
    {
        // The old game is disposed before the variable changes and the next one starts on the same
        // data folder.
        Game.Dispose();
        Environment.SetEnvironmentVariable(Host, withHost ? Server.ContentAddress : null);
        Game = Start();
    }

    /// <summary>Publishes a new version on the host, with an additional text in its tables. Returns the path of the only file that has changed.</summary>
    public string PublishNewer(long version, string text, params (string, string)[] tags)
    {
        var changed = $"{folder}/changed{version}";
        PackedGames.CopyFolder(Packed, changed);
        // The writer is disposed before the archive, and both before Publish reads the package;
        // otherwise the new entry would not be complete on disk.
        using (var zip = ZipFile.Open(changed + "/data/config.pack", ZipArchiveMode.Update))
        using (var entry = new StreamWriter(zip.CreateEntry("News.txt").Open())) entry.Write(text);
        Publish(HostFolder, version, changed, tags);
        // Compares names, not bytes: a bundle whose name is absent from the installed content
        // counts as changed. Single throws unless there is exactly one.
        var different = Directory.GetFiles(HostFolder, "*.bundle").Single(one => !File.Exists($"{folder}/content/Android/ResPackage/{Path.GetFileName(one)}"));
        return $"/content{HostFolder[(folder + "/host").Length..]}/{Path.GetFileName(different)}";
    }

    public string GetDownloadedPath(string file) =>
        $"{folder}/data/LocalFile/ResPackage/DefaultPackage/{AppInfoManager.Instance!.GetVersionName()}/{Path.GetFileName(file)}";

    static string Packed => $"{App.BuiltContentFolder}/Android/{Name}";

    void Publish(string target, long version, string? game = null, params (string, string)[] tags) =>
        Publisher.WriteContentFiles(game ?? Packed, target, version, encryption, tags);

    /// <summary>
    /// Null when the content in use has no such text, as in version 1.
    /// </summary>
    public static string? News => Module.LoadAssetSync<TextAsset>("News")?.GetAssetObject<TextAsset>()?.Text;

    public void Dispose()
    {
        Environment.SetEnvironmentVariable(Host, null);
        Game.Dispose();
        Server.Dispose();
        PackedGames.CloseCopiedFiles();
        Directory.Delete(folder, recursive: true);
    }
}
