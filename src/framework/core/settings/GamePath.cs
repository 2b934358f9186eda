namespace GameFramework;

/// <summary>
/// The paths of the folders with the player's files. Every path ends with "/". The running game's paths are empty until
/// <see cref="FindMineGamePath"/> is called. After a login, <see cref="ReshMineGameDataPath"/> must be called to change to the user's folder.
/// </summary>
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
        CreateFolders(RootPath, LogPath, UserDataPath, assetsData);
    }

    public static GamePath Instance => instance ??= new();

    public string RootPath { get; }
    public string LogPath { get; }
    public string UserDataPath { get; }
    [KnownOutside] public string StreamingAssetsPath { get; }
    /// <summary>The running game's folder, which all users share. It contains one folder for each user.</summary>
    public string MineGameDataBasePath { get; private set; } = "";
    /// <summary>The running game's folder for the logged-in user, or <see cref="MineGameDataBasePath"/> if no user is logged in.</summary>
    public string MineGameDataPath { get; private set; } = "";
    public string PatchMainfestPath { get; private set; } = "";
    public string PatchAseetsPath { get; private set; } = "";
    [KnownOutside] public string PlatformFolder => "Android";

    public void ReshMineGameDataPath()
    {
        var user = GlobalData.LoginUserID;
        MineGameDataBasePath = $"{RootPath}{ValidateFolderName(AppSetting.MineGameName)}/";
        MineGameDataPath = user.Length > 0 ? $"{MineGameDataBasePath}{ValidateFolderName(user)}/" : MineGameDataBasePath;
    }

    public void FindMineGamePath()
    {
        ReshMineGameDataPath();
        PatchMainfestPath = $"{assetsData}{AppSetting.MineGameName}/";
        PatchAseetsPath = PatchMainfestPath + "Data/";
        CreateFolders(MineGameDataPath, MineGameDataBasePath, PatchMainfestPath, PatchAseetsPath);
    }

    /// <summary>
    /// Returns the path from which to read a file of the logged-in user. Older versions stored one file for the whole device: it
    /// belongs to the first user, and is used until any user has saved a file of their own.
    /// </summary>
    internal string GetUserFileReadPath(string name)
    {
        var shared = MineGameDataBasePath + name;
        var isOnly = File.Exists(shared) && Directory.GetFiles(MineGameDataBasePath, name, SearchOption.AllDirectories).Length == 1;
        return isOnly ? shared : MineGameDataPath + name;
    }

    /// <summary>Whether no other user has ever been logged in on this device. Data that was stored for the whole device then belongs to this user.</summary>
    internal bool IsFirstUser => !Directory.Exists(MineGameDataBasePath)
        || !Directory.GetDirectories(MineGameDataBasePath).Select(Path.GetFileName).Except(AccountLogin.Users.Append(GlobalData.LoginUserID)).Any();

    internal void CreateUserFolder(string? user)
    {
        if (string.IsNullOrEmpty(user)) CLog.DefaultLog("创建用户文件夹失败，用户ID为空");
        else CreateFolders($"{RootPath}{ValidateFolderName(AppSetting.MineGameName)}/{ValidateFolderName(user)}/");
    }

    /// <summary>Creates folders. A failure is only logged, because the game can be played without them, although its progress isn't saved.</summary>
    static void CreateFolders(params ReadOnlySpan<string> folders)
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

    [KnownOutside] public static string? GetXcodeIosPath()
    {
        CLog.Warning("当前平台不是IOS，此方法返回null");
        return null;
    }

    /// <summary>
    /// Whether a name can be used as a folder's name. Names of games and users may come from outside, so they must be checked: a name such as
    /// ".." or "a/b" would lead to another folder.
    /// </summary>
    public static bool IsValidFolderName(string? name) =>
        !string.IsNullOrWhiteSpace(name) && name.Trim('.', ' ').Length > 0 && name.IndexOfAny(['/', '\\', ':', '\0']) < 0;

    static string ValidateFolderName(string name) =>
        IsValidFolderName(name) ? name : throw new GameFrameworkException($"'{name}' can't name a folder.");
}
