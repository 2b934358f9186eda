namespace GameFramework;

public enum EOperationStatus { None, Processing, Succeed, Failed }

/// <summary>Work on content that ends in a later frame, well or not. Routines may yield it, tasks await it.</summary>
public class ContentOperation : IOperation
{
    readonly TaskCompletionSource ended = new();

    public EOperationStatus Status { get; private set; } = EOperationStatus.Processing;
    public bool IsDone => Status != EOperationStatus.Processing;
    /// <summary>Empty unless it failed.</summary>
    public string Error { get; private set; } = "";
    /// <summary>Ends with the operation; a failure becomes its exception.</summary>
    public Task Task => ended.Task;

    /// <summary>Runs the work, which returns what went wrong, or nothing.</summary>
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
                // Whoever waits would wait for ever.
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
            // Whoever doesn't wait has asked for the status.
            _ = ended.Task.Exception;
        }
    }

    private protected virtual void OnEnded() { }
}

/// <summary>Learns the number of the newest version.</summary>
[KnownOutside("For games whose content comes in versions.")]
public sealed class UpdatePackageVersionOperation : ContentOperation
{
    public string PackageVersion { get; internal set; } = "";
}

/// <summary>Knows what another version consists of.</summary>
[KnownOutside("For games whose content comes in versions.")]
public sealed class PreDownloadContentOperation : ContentOperation
{
    internal ContentStore? Store;
    internal ContentManifest? Manifest;

    public ContentDownloader CreateResourceDownloader(int downloadingMaxNumber, int failedTryAgain, int timeout) =>
        new(Store!, Store!.Missing(Manifest!, null), downloadingMaxNumber, failedTryAgain, timeout);
}
