using System.Collections;

namespace GameFramework;

/// <summary>The build's switches, facts about the running game, such as its name, and the folders of its asset packages.</summary>
public static class AppSetting
{
    public const int BundleOffset = 512, GameFrameRate = 60;
    public const string
        ExtName = ".unity3d",
        UIAtlasDir = "UIAtlas/",
        ConfigBundleDir = "Data/Config/",
        FGUIBundleDir = "FGUI/",
        ABFiles = "ABFiles.txt",
        VersionFile = "Version.txt",
        BusinessModuleDir = "Script/UI/",
        CommonGameModule = "CommonGameModule",
        BundleResDir = "Assets/GameRes/BundleRes/",
        BundleArtResDir = "Assets/GameRes/ArtRes/";

    static AppSetting() => App.ResetOnExit(typeof(AppSetting));

    public static EReleasePlatform EPlatformType { get; set; }
    public static bool IsReleaseAB { get; set; }
    /// <summary>Whether the program contains several games, from which the player chooses.</summary>
    public static bool IsGameColletion { get; set; }
    /// <summary>
    /// True if <see cref="PackageResourcesModule"/> loads the content from content packages, false if <see cref="ResourcesModule"/> loads it from asset
    /// bundles.
    /// </summary>
    public static bool UseNewRes { get; set; }
    [KnownOutside] public static bool IsSmallPackage { get; set; }
    public static bool AutoSaveData { get; set; }
    /// <summary>Whether this is a release build for players.</summary>
    public static bool IsVersionPackage { get; set; }
    /// <summary>Whether the SDK isn't called. Its managers return neutral default values instead.</summary>
    public static bool IsIgnoreSDK { get; set; }
    /// <summary>The content of "ProjectSetting.json", or null if it wasn't read yet or doesn't exist.</summary>
    public static ProjectSetting? PSetting { get; internal set; }
    [KnownOutside] public static string? appBuildTestApkVer { get; set; }

    public static MineGameModel mineGameModel { get; set; }
    public static string mineGameModelName { get; set; } = "None";

    public static bool IsPortrait { get; set; }
    public static bool isHeightCtrWidthFixedWidth { get; set; } = true;
    /// <summary>Whether the screen has a notch. <see cref="BangsPixel"/> is the notch's height in pixels.</summary>
    public static bool IsBangs { get; set; }
    public static float BangsPixel { get; set; }

    public static string? Webgl_dy_RemoteURL { get; set; }
    public static string? DynamicABFile { get; set; }
    public static Dictionary<string, string> DynamicABFileList { get; set; } = [];

    // Folders, derived from the engine's folders for content and data

    /// <summary>The name of the running game. Until it is set, the name of the folder that contains the program's content folder.</summary>
    public static string MineGameName
    {
        get => field ??= App.ContentFolder.Replace('\\', '/').Split('/') is [.., var parent, _] ? parent : "";
        set;
    }

    public static string PlatformName => AssetBundles.Utility.GetPlatformName();
    [KnownOutside] public static string DataPath => App.ContentFolder + "/";
    [KnownOutside] public static string PersistentDataPath => $"{App.DataFolder}/{PlatformName}/";
    [KnownOutside] public static string PersistentDataURL => "file:///" + PersistentDataPath;
    [KnownOutside] public static string StreamingAssetsPath => BuildGameFolderPath(App.ContentFolder);
    public static string ABStreamingAssetsPath => BuildGameFolderPath(IsDYResMode_Web ? Webgl_dy_RemoteURL! : App.ContentFolder);
    public static string StreamingAssetsURL => ABStreamingAssetsPath;
    [KnownOutside] public static string ExportResBaseDir => Path.GetFullPath("ProtoConfig/Product/AssetBundles/").Replace('\\', '/');

    static string BuildGameFolderPath(string root) => $"{root}/{PlatformName}/{KeywordEncryption.GetValue(MineGameName)}/";

    static bool hasCheckedRemote, hasCheckedNative;

    static bool IsMiniGame => EPlatformType == EReleasePlatform.RPWebGL_DY;

    /// <summary>Whether assets are loaded from the cloud storage of the mini-game platform.</summary>
    public static bool IsDYResMode_Web =>
        CheckAndLogFirstTime(IsMiniGame && !string.IsNullOrEmpty(Webgl_dy_RemoteURL),
            ref hasCheckedRemote, "抖音Native模式，资源选择放在云存储");

    /// <summary>Whether the SDK of the mini-game platform is used instead of the phone's.</summary>
    public static bool IsXYXNativeMode =>
        CheckAndLogFirstTime(IsMiniGame, ref hasCheckedNative, "启动抖音Native模式,SDK接口将转入小游戏DYISDK");

    /// <summary>Returns <paramref name="holds"/>. The first check also logs a line if the result is true.</summary>
    static bool CheckAndLogFirstTime(bool holds, ref bool hasChecked, string line)
    {
        if (!hasChecked && holds) CLog.Log(line);
        hasChecked = true;
        return holds;
    }

    // The file "ProjectSetting.json"

    static bool isProjectLoaded;

    /// <summary>Loads "ProjectSetting.json" into <see cref="PSetting"/>. Must run as a routine. Later calls do nothing.</summary>
    public static IEnumerator LoadProjectSetting()
    {
        if (isProjectLoaded) yield break;
        var request = WebRequest.Get(App.ContentFolder + "/ProjectSetting.json");
        yield return request.Send();
        isProjectLoaded = true;
        if (request.Error != WebError.None) CLog.Warning("工程设置：" + request.ErrorText);
        else if (PlainJson.TryRead<ProjectSetting>(request.Text, out var project)) PSetting = project;
        else CLog.Warning("工程设置：格式错误");
    }
}
