using System.Collections;

namespace GameFramework;

/// <summary>The build's switches, facts about the running game, such as its name, and the folders of its asset packages.</summary>
[KnownOutside]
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

    class Values
    {
        public EReleasePlatform Platform;
        public bool IsReleaseAB, IsGameColletion, UseNewRes, IsSmallPackage, AutoSaveData, IsVersionPackage, IsIgnoreSDK;
        public string? GameName, RemoteURL, DynamicABFile, BuildStamp;
        public MineGameModel Model;
        public string ModelName = "None";
        public bool IsPortrait, IsHeightCtrWidthFixedWidth = true, IsBangs;
        public float BangsPixel;
        public Dictionary<string, string> DynamicABFileList = [];
        public ProjectSetting? Project;
        public bool IsProjectLoaded, HasLoggedRemote, HasLoggedNative;
    }

    static Values now = new();

    static AppSetting() => App.Exited += () => now = new();

    public static EReleasePlatform EPlatformType { get => now.Platform; set => now.Platform = value; }
    public static bool IsReleaseAB { get => now.IsReleaseAB; set => now.IsReleaseAB = value; }
    /// <summary>Whether the program contains several games, from which the player chooses.</summary>
    public static bool IsGameColletion { get => now.IsGameColletion; set => now.IsGameColletion = value; }
    /// <summary>
    /// True if <see cref="PackageResourcesModule"/> loads the content from content packages, false if <see cref="ResourcesModule"/> loads it from asset
    /// bundles.
    /// </summary>
    public static bool UseNewRes { get => now.UseNewRes; set => now.UseNewRes = value; }
    public static bool IsSmallPackage { get => now.IsSmallPackage; set => now.IsSmallPackage = value; }
    public static bool AutoSaveData { get => now.AutoSaveData; set => now.AutoSaveData = value; }
    /// <summary>Whether this is a release build for players.</summary>
    public static bool IsVersionPackage { get => now.IsVersionPackage; set => now.IsVersionPackage = value; }
    /// <summary>Whether the SDK isn't called. Its managers return neutral default values instead.</summary>
    public static bool IsIgnoreSDK { get => now.IsIgnoreSDK; set => now.IsIgnoreSDK = value; }
    /// <summary>The content of "ProjectSetting.json", or null if it wasn't read yet or doesn't exist.</summary>
    public static ProjectSetting? PSetting { get => now.Project; internal set => now.Project = value; }
    public static string? appBuildTestApkVer { get => now.BuildStamp; set => now.BuildStamp = value; }

    public static MineGameModel mineGameModel { get => now.Model; set => now.Model = value; }
    public static string mineGameModelName { get => now.ModelName; set => now.ModelName = value; }

    public static bool IsPortrait { get => now.IsPortrait; set => now.IsPortrait = value; }
    public static bool isHeightCtrWidthFixedWidth { get => now.IsHeightCtrWidthFixedWidth; set => now.IsHeightCtrWidthFixedWidth = value; }
    /// <summary>Whether the screen has a notch. <see cref="BangsPixel"/> is the notch's height in pixels.</summary>
    public static bool IsBangs { get => now.IsBangs; set => now.IsBangs = value; }
    public static float BangsPixel { get => now.BangsPixel; set => now.BangsPixel = value; }

    public static string? Webgl_dy_RemoteURL { get => now.RemoteURL; set => now.RemoteURL = value; }
    public static string? DynamicABFile { get => now.DynamicABFile; set => now.DynamicABFile = value; }
    public static Dictionary<string, string> DynamicABFileList { get => now.DynamicABFileList; set => now.DynamicABFileList = value; }

    // Folders, derived from the engine's folders for content and data

    /// <summary>The name of the running game. Until it is set, the name of the folder that contains the program's content folder.</summary>
    public static string MineGameName
    {
        get => now.GameName ??= App.ContentFolder.Replace('\\', '/').Split('/') is [.., var parent, _] ? parent : "";
        set => now.GameName = value;
    }

    public static string PlatformName => AssetBundles.Utility.GetPlatformName();
    public static string DataPath => App.ContentFolder + "/";
    public static string PersistentDataPath => $"{App.DataFolder}/{PlatformName}/";
    public static string PersistentDataURL => "file:///" + PersistentDataPath;
    public static string StreamingAssetsPath => BuildGameFolderPath(App.ContentFolder);
    public static string ABStreamingAssetsPath => BuildGameFolderPath(IsDYResMode_Web ? Webgl_dy_RemoteURL! : App.ContentFolder);
    public static string StreamingAssetsURL => ABStreamingAssetsPath;
    public static string ExportResBaseDir => Path.GetFullPath("ProtoConfig/Product/AssetBundles/").Replace('\\', '/');

    static string BuildGameFolderPath(string place) => $"{place}/{PlatformName}/{KeywordEncryption.GetValue(MineGameName)}/";

    static bool IsMiniGame => EPlatformType == EReleasePlatform.RPWebGL_DY;

    /// <summary>Whether assets are loaded from the cloud storage of the mini-game platform.</summary>
    public static bool IsDYResMode_Web =>
        CheckAndLogFirstTime(IsMiniGame && !string.IsNullOrEmpty(Webgl_dy_RemoteURL),
            ref now.HasLoggedRemote, "抖音Native模式，资源选择放在云存储");

    /// <summary>Whether the SDK of the mini-game platform is used instead of the phone's.</summary>
    public static bool IsXYXNativeMode =>
        CheckAndLogFirstTime(IsMiniGame, ref now.HasLoggedNative, "启动抖音Native模式,SDK接口将转入小游戏DYISDK");

    static bool CheckAndLogFirstTime(bool holds, ref bool told, string line)
    {
        if (!told && holds) CLog.Log(line);
        told = true;
        return holds;
    }

    // The file "ProjectSetting.json"

    /// <summary>Loads "ProjectSetting.json" into <see cref="PSetting"/>. Must run as a routine. Later calls do nothing.</summary>
    public static IEnumerator LoadProjectSetting()
    {
        if (now.IsProjectLoaded) yield break;
        var request = WebRequest.Get(App.ContentFolder + "/ProjectSetting.json");
        yield return request.Send();
        now.IsProjectLoaded = true;
        if (request.Error != WebError.None) CLog.Warning("工程设置：" + request.ErrorText);
        else if (PlainJson.TryRead<ProjectSetting>(request.Text, out var project)) PSetting = project;
        else CLog.Warning("工程设置：格式错误");
    }
}
