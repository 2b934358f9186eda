namespace GameFramework;

/// <summary>
/// Downloads the files of a content package, several at a time. An interrupted download continues where it stopped, even after a restart of the program.
/// </summary>
public sealed class ContentDownloader : ContentOperation
{
    public delegate void OnDownloadOver(bool isSucceed);
    public delegate void OnDownloadProgress(int totalDownloadCount, int currentDownloadCount, long totalDownloadBytes, long currentDownloadBytes);
    public delegate void OnStartDownloadFile(string fileName, long sizeBytes);

    const int PieceSize = 1 << 16;
    /// <summary>
    /// An attempt doesn't count as failed if it received at least <see cref="PieceSize"/> bytes, or this fraction (1/20) of a small
    /// file. The connection is then bad, but not dead.
    /// </summary>
    const int SmallFileDivisor = 20;

    /// <summary>Names of all files that are being downloaded, by any downloader.</summary>
    static readonly HashSet<string> activeDownloads = [];

    static ContentDownloader() => App.Exited += activeDownloads.Clear;

    readonly ContentStore store;
    readonly Queue<ContentBundle> waiting;
    readonly int parallel, tries;
    readonly float timeOut;
    readonly Dictionary<ContentBundle, long> received = [];
    string? error;

    internal ContentDownloader(ContentStore store, List<ContentBundle> files, int parallel, int furtherTries, float timeOut)
    {
        this.store = store;
        waiting = new(files);
        this.parallel = parallel;
        tries = furtherTries + 1;
        this.timeOut = timeOut;
        (TotalDownloadCount, TotalDownloadBytes) = (files.Count, files.Sum(static file => file.Size));
    }

    public int TotalDownloadCount { get; }
    public long TotalDownloadBytes { get; }
    public int CurrentDownloadCount { get; private set; }
    public long CurrentDownloadBytes { get; private set; }

    public OnDownloadProgress? OnDownloadProgressCallback { get; set; }
    public OnStartDownloadFile? OnStartDownloadFileCallback { get; set; }
    public OnDownloadOver? OnDownloadOverCallback { get; set; }

    public void BeginDownload() => Start(this, static async downloader =>
    {
        if (!downloader.store.HasRoomFor(downloader.TotalDownloadBytes)) return "There isn't enough disk space for newer content.";
        await Task.WhenAll(Enumerable.Range(0, Math.Max(1, downloader.parallel)).Select(_ => downloader.DownloadWaitingFiles()));
        return downloader.error;
    });

    private protected override void OnEnded() => OnDownloadOverCallback?.Invoke(Status == EOperationStatus.Succeed);

    async Task DownloadWaitingFiles()
    {
        while (error == null && waiting.TryDequeue(out var file))
        {
            SafeCall.Run(() => OnStartDownloadFileCallback?.Invoke(file.File, file.Size));
            if (await DownloadIfMissing(file) is { } failure)
            {
                error ??= $"{file.Name}: {failure}";
                return;
            }
            CurrentDownloadCount++;
            ReportProgress(file, file.Size);
        }
    }

    void ReportProgress(ContentBundle file, long length)
    {
        CurrentDownloadBytes += length - received.GetValueOrDefault(file);
        received[file] = length;
        SafeCall.Run(() => OnDownloadProgressCallback?.Invoke(TotalDownloadCount, CurrentDownloadCount, TotalDownloadBytes, CurrentDownloadBytes));
    }

    /// <summary>Downloads a file. If another downloader is already doing so, waits for it first, because two writers would damage the file.</summary>
    async Task<string?> DownloadIfMissing(ContentBundle file)
    {
        if (activeDownloads.Contains(file.File)) await Wait.Until(() => !activeDownloads.Contains(file.File));
        if (store.FindBundlePath(file) != null) return null;
        activeDownloads.Add(file.File);
        try { return await Download(file); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return failure.Message; }
        finally { activeDownloads.Remove(file.File); }
    }

    /// <summary>Downloads a file in several attempts. Returns the error of the last one, or null if the file is complete.</summary>
    async Task<string?> Download(ContentBundle file)
    {
        var (failure, longest) = ("", 0L);
        for (var left = tries; left > 0;)
        {
            var address = left == tries ? store.Setup.Host!.GetRemoteMainURL(file.File) : store.Setup.Host!.GetRemoteFallbackURL(file.File);
            (var length, failure) = await DownloadRestOfFile(file, address);
            if (length == file.Size)
            {
                if (await ContentStore.RunInBackground(() => store.KeepDownloadIfIntact(file))) return null;
                failure = "the file is damaged";
            }
            else if (length >= longest + Math.Min(PieceSize, file.Size / SmallFileDivisor + 1))
            {
                longest = length;
                continue;
            }
            left--;
        }
        return failure;
    }

    async Task<(long Length, string Error)> DownloadRestOfFile(ContentBundle bundle, string address)
    {
        using var file = store.OpenPartialFile(bundle);
        var before = file.Length;
        if (before > bundle.Size) file.SetLength(before = 0);
        if (before == bundle.Size) return (before, "");
        file.Position = before;

        var buffer = new byte[PieceSize];
        var request = WebRequest.Get(address);
        request.Timeout = timeOut;
        if (before > 0) request.Headers["Range"] = $"bytes={before}-";
        request.SetReceiveBuffer(buffer, count =>
        {
            if (!AppendPiece(buffer.AsSpan(0, count))) request.Abort();
        });
        request.Send();
        await Wait.For(request);
        if (request.Status == 416) file.SetLength(0);
        return (file.Length, request.Error == WebError.Aborted ? "the host sent unexpected content" : request.ErrorText);

        bool AppendPiece(ReadOnlySpan<byte> piece)
        {
            var start = request.Status == 206 ? before : 0;
            // Reject a response of the wrong size: some networks answer every request with a page of their own.
            if (request.Length > 0 && start + request.Length != bundle.Size) return false;
            // A host that doesn't support ranges sends the file from its start.
            if (start < before) file.SetLength(before = 0);
            if (file.Length + piece.Length > bundle.Size) return false;
            file.Write(piece);
            ReportProgress(bundle, file.Length);
            return true;
        }
    }
}
