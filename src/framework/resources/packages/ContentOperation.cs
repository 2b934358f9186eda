namespace GameFramework;

public enum EOperationStatus { None, Processing, Succeed, Failed }

/// <summary>An operation on content that ends in a later frame, successfully or not. Routines can yield it, and tasks can await <see cref="Task"/>.</summary>
public class ContentOperation : IOperation
{
    readonly TaskCompletionSource ended = new();

    public EOperationStatus Status { get; private set; } = EOperationStatus.Processing;
    public bool IsDone => Status != EOperationStatus.Processing;
    /// <summary>The error message, which is empty unless the operation has failed.</summary>
    public string Error { get; private set; } = "";
    /// <summary>Completes when the operation ends. Throws if the operation has failed.</summary>
    public Task Task => ended.Task;

    /// <summary>Starts an operation. Its work returns an error message, or null if it succeeded.</summary>
    internal static T Start<T>(T operation, Func<T, Task<string?>> work) where T : ContentOperation
    {
        _ = Run();
        return operation;

        async Task Run()
        {
            await Wait.Frame();
            string? error;
            try { error = await work(operation); }
            catch (Exception failure)
            {
                // End the operation even after an unexpected exception. Otherwise callers would wait for it forever.
                if (failure is not (IOException or UnauthorizedAccessException or InvalidDataException or GameFrameworkException)) Log.Error(failure);
                error = failure.Message;
            }
            operation.End(error);
        }
    }

    private protected void End(string? error)
    {
        (Status, Error) = error == null ? (EOperationStatus.Succeed, "") : (EOperationStatus.Failed, error);
        SafeCall.Run(OnEnded);
        if (error == null) ended.SetResult();
        else
        {
            ended.SetException(new GameFrameworkException(error));
            // Mark the exception as observed: callers that only check Status never await the task.
            _ = ended.Task.Exception;
        }
    }

    private protected virtual void OnEnded() { }
}

/// <summary>An operation that requests the number of the newest version from the host.</summary>
[KnownOutside("For games whose content comes in versions.")]
public sealed class UpdatePackageVersionOperation : ContentOperation
{
    public string PackageVersion { get; internal set; } = "";
}

/// <summary>An operation that gets the manifest of another version, and can then create a downloader for the missing files.</summary>
[KnownOutside("For games whose content comes in versions.")]
public sealed class PreDownloadContentOperation : ContentOperation
{
    internal ContentStore? Store;
    internal ContentManifest? Manifest;

    public ContentDownloader CreateMissingFilesDownloader(int downloadingMaxNumber, int failedTryAgain, int timeout) =>
        new(Store!, Store!.FindMissingBundles(Manifest!, null), downloadingMaxNumber, failedTryAgain, timeout);
}
