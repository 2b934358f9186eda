namespace GameFramework;

/// <summary>Downloads optional content by the tags with which it was published.</summary>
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
    /// <summary>Called at the end of a download, with true if it succeeded.</summary>
    public ContentDownloader.OnDownloadOver? OnDownloadOverCallback { get; set; }
    public Action<string>? ErrorAction { get; set; }

    /// <summary>
    /// Downloads all missing files that have one of the tags. <paramref name="callBack"/> only runs if there is nothing to download.
    /// Otherwise <see cref="OnDownloadOverCallback"/> runs at the end.
    /// </summary>
    public void StartPatch(string[] tags, Action? callBack)
    {
        if (playMode != EPlayMode.Host || !package.HasHost)
        {
            CLog.Error(OfflineMessage);
            ErrorAction?.Invoke(OfflineMessage);
            return;
        }
        var downloader = package.CreateMissingFilesDownloader(tags, PatchManager.DownloadingMaxNumber, PatchManager.FailedTryAgain, PatchManager.Timeout);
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
