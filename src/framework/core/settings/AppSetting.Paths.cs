namespace GameFramework;

// Folders, derived from where the engine keeps things.
public static partial class AppSetting
{
    /// <summary>The running game; the folder around the program's data until a game was named.</summary>
    public static string MineGameName
    {
        get => now.GameName ??= App.ContentFolder.Replace('\\', '/').Split('/') is [.., var parent, _] ? parent : "";
        set => now.GameName = value;
    }

    /// <summary>The folder of the packages of this platform.</summary>
    public static string PlatformName => App.ContentPlatform.ToString();
    public static string DataPath => App.ContentFolder + "/";
    public static string PersistentDataPath => $"{App.DataFolder}/{PlatformName}/";
    public static string PersistentDataURL => "file:///" + PersistentDataPath;
    public static string StreamingAssetsPath => GameFolderIn(App.ContentFolder);
    public static string ABStreamingAssetsPath => GameFolderIn(IsDYResMode_Web ? Webgl_dy_RemoteURL! : App.ContentFolder);
    public static string StreamingAssetsURL => ABStreamingAssetsPath;
    public static string ExportResBaseDir => Path.GetFullPath("ProtoConfig/Product/AssetBundles/").Replace('\\', '/');

    static string GameFolderIn(string place) => $"{place}/{PlatformName}/{KeywordEncryption.GetValue(MineGameName)}/";

    /// <summary>The assets lie in the store of the mini-game platform.</summary>
    public static bool IsDYResMode_Web =>
        Tell(EPlatformType == EReleasePlatform.RPWebGL_DY && !string.IsNullOrEmpty(Webgl_dy_RemoteURL),
            ref now.ToldRemote, "抖音Native模式，资源选择放在云存储");

    /// <summary>The mini-game platform's SDK answers in place of the phone's.</summary>
    public static bool IsXYXNativeMode =>
        Tell(EPlatformType == EReleasePlatform.RPWebGL_DY, ref now.ToldNative, "启动抖音Native模式,SDK接口将转入小游戏DYISDK");

    static bool Tell(bool holds, ref bool told, string line)
    {
        if (!told && holds) CLog.Log(line);
        told = true;
        return holds;
    }
}
