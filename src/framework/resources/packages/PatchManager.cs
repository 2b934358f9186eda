using System.Collections;
using System.Globalization;

namespace GameFramework;

public enum PatchProcess
{
    /// <summary>Newer content is downloaded in the background, and used from the next start on.</summary>
    V1,
    /// <summary>The game waits for newer content and uses it immediately.</summary>
    V2,
}

/// <summary>Updates the content to the newest version on the host. If that fails, the game continues with the content that it already has.</summary>
[KnownOutside]
public sealed class PatchManager
{
    internal const int DownloadingMaxNumber = 10, FailedTryAgain = 3, Timeout = 60;

    readonly PatchProcess process;
    readonly ContentPackage package;
    readonly EPlayMode playMode;

    public PatchManager(PatchProcess patchProcess)
    {
        var module = GameFrameEntry.GetModule<PackageResourcesModule>();
        (process, package, playMode) = (patchProcess, module.Package, module.PlayMode);
    }

    public ContentDownloader.OnDownloadProgress? OnDownloadProgressCallback { get; set; }
    public ContentDownloader.OnStartDownloadFile? OnStartDownloadFileCallback { get; set; }

    /// <summary>Starts the update. <paramref name="callBack"/> runs once, when the game can continue.</summary>
    public void StartPatch(Action? callBack) => UpdateManager.Instance.StartRoutine(Patch(callBack));

    IEnumerator Patch(Action? callBack)
    {
        if (playMode != EPlayMode.Host || !package.HasHost) CLog.Log(" 当前为单机模式跳过热更过程");
        // Run the update in a separate routine, so that the game also continues if it throws.
        else yield return UpdateManager.Instance.StartRoutine(Update());
        callBack?.Invoke();
    }

    IEnumerator Update()
    {
        var newest = package.RequestNewestVersionAsync(appendTimeTicks: false, Timeout);
        yield return newest;
        if (LogErrorIfFailed(newest)) yield break;
        if (!long.TryParse(newest.PackageVersion, CultureInfo.InvariantCulture, out var version))
        {
            CLog.Error($"资源版本号不是数字：{newest.PackageVersion}");
            yield break;
        }
        if (long.Parse(package.GetPackageVersion(), CultureInfo.InvariantCulture) >= version)
        {
            CLog.Log("本地版本号超前 跳过热更");
            yield break;
        }

        var content = package.GetManifestForDownloadAsync(newest.PackageVersion, Timeout);
        yield return content;
        if (LogErrorIfFailed(content)) yield break;
        var downloader = content.CreateMissingFilesDownloader(DownloadingMaxNumber, FailedTryAgain, Timeout);
        if (downloader.TotalDownloadCount > 0)
        {
            downloader.OnDownloadProgressCallback = OnDownloadProgressCallback;
            downloader.OnStartDownloadFileCallback = OnStartDownloadFileCallback;
            downloader.BeginDownload();
            if (process == PatchProcess.V1) yield break;
            yield return downloader;
            if (LogErrorIfFailed(downloader)) yield break;
        }
        var change = package.SwitchToVersionAsync(newest.PackageVersion, autoSaveVersion: true, Timeout);
        yield return change;
        LogErrorIfFailed(change);
    }

    static bool LogErrorIfFailed(ContentOperation operation)
    {
        if (operation.Status == EOperationStatus.Succeed) return false;
        CLog.Error(operation.Error);
        return true;
    }
}
