/*
 * Checks the project file, the folders of games and users, and the stored values. Every test gets
 * its own temporary data folder, so no stored value passes from one test to the next. Tests that
 * store values call UserDataPrefs.OnInit first, because a value set before that is lost. The paths
 * depend on the game name and the user, which a test sets before it has them computed.
 */
namespace Tests.Framework.Core;

public sealed class SettingTests : IDisposable
{
    /// <summary>
    /// The expected paths below are written with forward slashes, so the folder must use them on
    /// Windows too.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("settings").FullName.Replace('\\', '/');
    readonly HeadlessGame game;

    /// <summary>
    /// The content folder is made up: its parent folder, "game", supplies the default name of the
    /// game.
    /// </summary>
    public SettingTests() => game = new(new() { DataFolder = folder, ContentFolder = "/a/b/game/content", BeforeFirstScene = APPInfo.InitializeApp });

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The cases mark the limits: a language is valid from 0 to 14, and a library if it is -1 or
    /// lies from 1 to 32766.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(14, 32766, true)]
    [InlineData(2, -1, true)]
    [InlineData(15, 1, false)]
    [InlineData(-1, 1, false)]
    [InlineData(0, 0, false)]
    [InlineData(0, 32767, false)]
    [InlineData(0, -2, false)]
    public void The_project_file_must_contain_valid_languages(int language, int library, bool valid)
    {
        var project = new ProjectSetting { defaultLang = language, langLibrary = library };
        Assert.Equal(valid, project.VerifyLangValue());
        if (valid) Assert.Equal((language, library), ((int)project.DefaultLang, (int)project.LangLibrary));
    }

    [Fact]
    public void The_project_file_is_read_once()
    {
        using var content = new TemporaryFolder();
        App.ContentFolder = content.Path;
        File.WriteAllText(content["ProjectSetting.json"], """{"langLibrary":5,"defaultLang":2}""");
        Routine.Start(AppSetting.LoadProjectSetting());
        game.Step(20);
        Assert.Equal((5, 2), (AppSetting.PSetting!.langLibrary, AppSetting.PSetting.defaultLang));
        // The second routine is done without a single step, so it does not wait for the file
        // again.
        Assert.True(Routine.Start(AppSetting.LoadProjectSetting()).IsDone);
    }

    [Fact]
    public void Without_a_name_the_game_has_the_name_of_its_folder()
    {
        Assert.Equal("game", AppSetting.MineGameName);
        AppSetting.MineGameName = "Stars";
        Assert.Equal("/a/b/game/content/Android/Stars/", AppSetting.StreamingAssetsPath);
    }

    [Fact]
    public void Each_game_and_each_user_has_a_folder()
    {
        UserDataPrefs.OnInit();
        AppSetting.MineGameName = "Stars";
        var paths = GamePath.Instance;
        paths.FindMineGamePath();
        Assert.Equal(folder + "/LocalFile/Stars/", paths.MineGameDataPath);
        GlobalData.LoginUserID = "7";
        // A new user id changes the path only when this is called. The base path stays the folder
        // of the game, and the data path gets the user's folder below it.
        paths.ReshMineGameDataPath();
        Assert.Equal(folder + "/LocalFile/Stars/", paths.MineGameDataBasePath);
        Assert.Equal(folder + "/LocalFile/Stars/7/", paths.MineGameDataPath);
        Assert.True(Directory.Exists(paths.PatchAseetsPath));
    }

    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("../UserData")]
    [InlineData("a\\b")]
    [InlineData("/etc")]
    public void Names_that_lead_to_another_folder_are_rejected(string name)
    {
        UserDataPrefs.OnInit();
        AppSetting.MineGameName = name;
        Assert.Throws<GameFrameworkException>(GamePath.Instance.FindMineGamePath);
        // The game gets a valid name again, so that the exception below can come only from the
        // user id.
        AppSetting.MineGameName = "Stars";
        GlobalData.LoginUserID = name;
        // A name of no length is refused for a game, but for a user it is not tried here.
        if (name.Length > 0) Assert.Throws<GameFrameworkException>(GamePath.Instance.ReshMineGameDataPath);
    }

    [Fact]
    public void Stored_values_return_defaults_until_the_settings_are_loaded()
    {
        // The settings are not loaded yet, so this value is dropped and the volume still reads as
        // its default of 1.
        GlobalData.MusicGameVolume = 0.5f;
        Assert.Equal((1, -1, "", 0), (GlobalData.MusicGameVolume, GlobalData.LastShowEvaluateUIDay, GlobalData.LoginUserID, GlobalData.Day));
        UserDataPrefs.OnInit();
        GlobalData.LoginUserID = "7";
        GlobalData.IsSynLocalData = 1;
        Assert.Equal(("7", 1), (GlobalData.LoginUserID, GlobalData.IsSynLocalData));
    }

    [Fact]
    public void A_new_day_is_reported_once()
    {
        var days = new List<string>();
        UserDataPrefs.OnInit();
        // The last known day is put three days back, so the first check finds a new day. It stores
        // that day, and the second check has nothing to report. The message carries the new day
        // first and then the old one.
        GlobalData.Day = GlobalData.InstallDay - 3;
        MsgDispatcher.AddEventListener(GlobalEventType.GameEnterNewDay, args => days.Add($"{args![0]} after {args[1]}"));
        GlobalData.CheckNewDay();
        GlobalData.CheckNewDay();
        Assert.Equal([$"{GlobalData.InstallDay} after {GlobalData.InstallDay - 3}"], days);
    }
}
