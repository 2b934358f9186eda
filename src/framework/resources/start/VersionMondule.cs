/*
 * Init starts a routine that loads the settings, then reads the bundle list either from the
 * installed files or from a content pack. Both readers report success only by calling found, so a
 * missing call means failure and leads to another try. A list that was read goes to the
 * ResourcesModule before this module reports that it is ready. When all tries fail, the game
 * returns to the menu.
 */
using System.Collections;

namespace GameFramework;

/// <summary>
/// Reads the list of the game's bundles, and passes it to <see cref="ResourcesModule"/>. This module is initialised first. The list
/// of a game that was installed with the application is only read once.
/// </summary>
public sealed class VersionMondule : GameFrameModule
{
    const float RetryTime = 3;
    /// <summary>
    /// Three tries have two waits between them, so at most 6 seconds are spent waiting between
    /// reads.
    /// </summary>
    const int Tries = 3;

    /// <summary>
    /// Holds only installed lists, by game name. It is static, so it outlives the module and spares
    /// the next start of the same game a read. Lists of content packs are read each time.
    /// </summary>
    static readonly Dictionary<string, IBundleServices> servicesByGame = [];

    static VersionMondule() => App.Exited += servicesByGame.Clear;

    public override int Priority => ModulePriority.VersionMondule;
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => IsInitialized = false;

    /// <summary>
    /// Finishes at once if the module is already initialised, or if the current loader uses no
    /// bundles and so needs no list.
    /// </summary>
    public override void Init(object?[] args)
    {
        if (IsInitialized || !IContentLoader.Current.UsesBundles) FinishInit();
        else UpdateManager.Instance.StartRoutine(LoadSettingsAndBundleList());
    }

    IEnumerator LoadSettingsAndBundleList()
    {
        // These steps must come first, because the code below takes the game's name, the file
        // names and the pack type from what they load. A missing keyword table only logs, and
        // doesn't stop the start.
        yield return KeywordEncryption.LoadTable();
        yield return AppSetting.LoadProjectSetting();
        yield return SDKToolManager.AwaitLoadGameInfo();
        var game = AppSetting.MineGameName;
        // Without an SDK manager the type is Disable, so the installed list is read.
        var type = SDKToolManager.Instance?.GetGameAssetType(game) ?? GPAssetPackType.Disable;
        if (type == GPAssetPackType.Disable) yield return Wait.Frame();
        else
        {
            CLog.Log("资源进行了谷歌资源分包");
            yield return Wait.Seconds(0.5);
        }
        // The loop has no condition of its own. It ends when a list is found, when another game
        // has started, or after the failure with left at 1.
        for (var left = Tries; ; left--)
        {
            // An iterator can't return a value or have out parameters, so the readers pass their
            // result through a callback that sets this variable. It starts as null in each try.
            IBundleServices? found = null;
            yield return type == GPAssetPackType.Disable
                ? ReadInstalledBundleList(game, services => found = services)
                : ReadContentPackList(game, type, services => found = services);
            // The player may have left the game since then. The modules of the next game must not be initialised with the bundle list of this one.
            if (GameFrameEntry.HaveModule<VersionMondule>() != this) yield break;
            if (found != null)
            {
                FinishInitWithServices(found);
                yield break;
            }
            // Leaves before the wait, so that the last failure leads to the menu without delay.
            if (left == 1) break;
            yield return Wait.UnscaledSeconds(RetryTime);
        }
        // Return to the menu, because the game would wait for this module forever.
        GameFrameEntry.BackToGameGameMenu();
    }

    void FinishInitWithServices(IBundleServices services)
    {
        // The services must be in place before FinishInit, because the ResourcesModule needs them
        // once this module counts as ready.
        GameFrameEntry.GetModule<ResourcesModule>().bundleServices = services;
        CLog.Log("初始化VersionMondule完成");
        FinishInit();
    }

    static IEnumerator ReadInstalledBundleList(string game, Action<IBundleServices> found)
    {
        if (servicesByGame.TryGetValue(game, out var known))
        {
            found(known);
            yield break;
        }
        foreach (var (name, file) in AppSetting.DynamicABFileList) CLog.Log($"gameName[{name}] abfile[{file}]");
        var address = AppSetting.StreamingAssetsURL + GetBundleListFileName(game);
        Log.Info("StreamingABFiles" + address);
        var request = WebRequest.Get(address);
        request.MaxBytes = WebRequest.MaxContentBytes;
        request.Send();
        yield return request;
        if (request.Error != WebError.None)
        {
            LogAndShowProblem($"加载ABFileStreaming错误：{request.ErrorText}", address);
            yield break;
        }
        Log.Info(AppSetting.IsReleaseAB ? "ABFileStreaming正式：" : "ABFileStreaming测试：");
        var services = new StreamingBundleServices();
        if (!TryReadBundleList(ReadList, address)) yield break;
        // Stored only after the list was read without an error, so a damaged list is not kept and
        // the next try reads the file again.
        servicesByGame[game] = services;
        found(services);

        // Only the lists of released bundles are encrypted.
        void ReadList() => services.ReadStreamingPatchManifest(AppSetting.IsReleaseAB ? FileManager.Instance.DecryptString(request.Bytes) : request.Text);
    }

    /// <summary>
    /// Outside web mode the name is fixed. In web mode the game's own entry comes first, then the
    /// shared DynamicABFile, and the fixed name is used if both are missing.
    /// </summary>
    static string GetBundleListFileName(string game)
    {
        if (!AppSetting.IsDYResMode_Web) return AppSetting.ABFiles;
        if (AppSetting.DynamicABFileList.TryGetValue(game, out var own))
        {
            CLog.Log("DynamicABFileList=" + own);
            return own;
        }
        if (string.IsNullOrEmpty(AppSetting.DynamicABFile)) return AppSetting.ABFiles;
        CLog.Log("DynamicABFile=" + AppSetting.DynamicABFile);
        return AppSetting.DynamicABFile;
    }

    static IEnumerator ReadContentPackList(string game, GPAssetPackType type, Action<IBundleServices> found)
    {
        var folder = SDKToolManager.Instance?.GetGoogleAssetPath(game);
        if (string.IsNullOrEmpty(folder))
        {
            CLog.Error("谷歌资源未下载完成");
            SDKToolManager.Instance?.ShowToast("警告：谷歌资源未下载完成");
            yield break;
        }
        // For this type the path is turned into one below the content folder: "assets/x" becomes
        // App.ContentFolder followed by "/x". Other types keep the folder as it is.
        if (type == GPAssetPackType.InstallTime) folder = folder.Replace("assets", App.ContentFolder);
        var path = $"{folder}/{AppSetting.ABFiles}";
        CLog.Log((type == GPAssetPackType.InstallTime ? "开始加载谷歌分包资源abfile文件:" : "开始读取abfile文件Ondemand:") + path);
        var request = WebRequest.Get(path);
        request.Send();
        yield return request;
        if (request.Error != WebError.None) CLog.Error("加载谷歌资源abfile错误：" + request.ErrorText);
        // The error is checked first, so the length matters only after a successful request. An
        // empty file is rejected here and never reaches the decryption.
        if (request.Error != WebError.None || request.Bytes.Length == 0) CLog.Error("谷歌资源abfile文件为空");
        else TryReadBundleList(() => found(new AssetPackBundleServices(FileManager.Instance.DecryptString(request.Bytes), folder, type)), path);
    }

    /// <summary>Runs an action that reads a list of bundles. If the list is damaged, logs that and returns false.</summary>
    static bool TryReadBundleList(Action read, string path)
    {
        // Catches only what damaged text can cause, such as a bad number, a missing field or a
        // repeated key. Other exceptions pass through. After false, found has not been called, so
        // the routine tries again.
        try
        {
            read();
            return true;
        }
        catch (Exception failure)
            when (failure is InvalidDataException or FormatException or OverflowException or IndexOutOfRangeException or ArgumentException)
        {
            LogAndShowProblem("资源清单已损坏：" + failure.Message, path);
            return false;
        }
    }

    static void LogAndShowProblem(string problem, string path)
    {
        // The log is always written, but the message on the screen needs an SDK manager.
        CLog.Error($"{problem}[{path}]");
        SDKToolManager.Instance?.ShowToast($"{problem}\n{path}");
    }
}
