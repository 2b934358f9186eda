namespace GameFramework;

/// <summary>Fetches content that doesn't belong to the game from the start, by the tags that it was published with.</summary>
[KnownOutside]
public sealed class TagPatchManager
{
    const string OfflineMessage = "当前为单机模式 无法使用下载功能";

    readonly ContentPackage package;
    readonly EPlayMode playMode;

    public TagPatchManager()
    {
        var module = GameFrameEntry.GetModule<PackageResourcesModule>();
        (package, playMode) = (module.Package, module.PlayMode);
    }

    public ContentDownloader.OnDownloadProgress? OnDownloadProgressCallback { get; set; }
    public ContentDownloader.OnStartDownloadFile? OnStartDownloadFileCallback { get; set; }
    /// <summary>Hears how a download ended.</summary>
    public ContentDownloader.OnDownloadOver? OnDownloadOverCallback { get; set; }
    public Action<string>? ErrorAction { get; set; }

    /// <summary>The action runs when there is nothing to fetch.</summary>
    public void StartPatch(string[] tags, Action? callBack)
    {
        if (playMode != EPlayMode.Host || !package.HasHost)
        {
            CLog.Error(OfflineMessage);
            ErrorAction?.Invoke(OfflineMessage);
            return;
        }
        var downloader = package.CreateResourceDownloader(tags, PatchManager.DownloadingMaxNumber, PatchManager.FailedTryAgain, PatchManager.Timeout);
        if (downloader.TotalDownloadCount == 0)
        {
            callBack?.Invoke();
            return;
        }
        downloader.OnDownloadProgressCallback = OnDownloadProgressCallback;
        downloader.OnStartDownloadFileCallback = OnStartDownloadFileCallback;
        downloader.OnDownloadOverCallback = OnDownloadOverCallback;
        downloader.BeginDownload();
    }
}
