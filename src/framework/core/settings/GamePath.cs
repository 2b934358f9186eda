namespace GameFramework;

/// <summary>
/// Where the player's files are. Every path ends with "/". The game's own folders are known after
/// <see cref="FindMineGamePath"/>, and follow a login after <see cref="ReshMineGameDataPath"/>.
/// </summary>
[KnownOutside]
public sealed class GamePath
{
    static GamePath? instance;

    readonly string assetsData;

    static GamePath() => App.Exited += () => instance = null;

    GamePath()
    {
        RootPath = App.DataFolder.Replace('\\', '/').TrimEnd('/') + "/LocalFile/";
        LogPath = RootPath + "Log/";
        UserDataPath = RootPath + "UserData/";
        assetsData = RootPath + "AssetsData/";
        StreamingAssetsPath = App.ContentFolder;
        Create(RootPath, LogPath, UserDataPath, assetsData);
    }

    public static GamePath Instance => instance ??= new();

    public string RootPath { get; }
    public string LogPath { get; }
    public string UserDataPath { get; }
    public string StreamingAssetsPath { get; }
    /// <summary>The running game's folder, whoever plays.</summary>
    public string MineGameDataBasePath { get; private set; } = "";
    /// <summary>The folder of the user who is logged in; the game's folder while nobody is.</summary>
    public string MineGameDataPath { get; private set; } = "";
    public string PatchMainfestPath { get; private set; } = "";
    public string PatchAseetsPath { get; private set; } = "";
    public string PlatformFolder => "Android";

    public void ReshMineGameDataPath()
    {
        var user = GlobalData.LoginUserID;
        MineGameDataBasePath = $"{RootPath}{EnsureFolderName(AppSetting.MineGameName)}/";
        MineGameDataPath = user.Length > 0 ? $"{MineGameDataBasePath}{EnsureFolderName(user)}/" : MineGameDataBasePath;
    }

    public void FindMineGamePath()
    {
        ReshMineGameDataPath();
        PatchMainfestPath = $"{assetsData}{AppSetting.MineGameName}/";
        PatchAseetsPath = PatchMainfestPath + "Data/";
        Create(MineGameDataPath, MineGameDataBasePath, PatchMainfestPath, PatchAseetsPath);
    }

    /// <summary>
    /// Where a file of the logged-in user is to be read. What was kept for the whole device is the first user's,
    /// until he has a file of his own.
    /// </summary>
    internal string FindUserFile(string name)
    {
        var shared = MineGameDataBasePath + name;
        var isOnly = File.Exists(shared) && Directory.GetFiles(MineGameDataBasePath, name, SearchOption.AllDirectories).Length == 1;
        return isOnly ? shared : MineGameDataPath + name;
    }

    /// <summary>Nobody else has ever been logged in here, so that what was kept for the whole device is his.</summary>
    internal bool IsFirstUser => !Directory.Exists(MineGameDataBasePath) || Directory.GetDirectories(MineGameDataBasePath).Length <= 1;

    internal void CreateUserFolder(string? user)
    {
        if (string.IsNullOrEmpty(user)) CLog.DefaultLog("创建用户文件夹失败，用户ID为空");
        else Create($"{RootPath}{EnsureFolderName(AppSetting.MineGameName)}/{EnsureFolderName(user)}/");
    }

    /// <summary>Without its folders the game can still be played; it only won't be kept.</summary>
    static void Create(params ReadOnlySpan<string> folders)
    {
        try
        {
            foreach (var folder in folders) Directory.CreateDirectory(folder);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (App.CanWriteFiles) CLog.Error($"无法创建数据文件夹，游戏进度将无法保存：{failure.Message}");
        }
    }

    public static string? GetXcodeIosPath()
    {
        CLog.Warning("当前平台不是IOS，此方法返回null");
        return null;
    }

    /// <summary>Names of games and users come from outside: only one that names a folder right here may go into a path.</summary>
    public static bool IsFolderName(string? name) =>
        !string.IsNullOrWhiteSpace(name) && name.Trim('.', ' ').Length > 0 && name.IndexOfAny(['/', '\\', ':', '\0']) < 0;

    static string EnsureFolderName(string name) =>
        IsFolderName(name) ? name : throw new GameFrameworkException($"'{name}' can't name a folder.");
}
