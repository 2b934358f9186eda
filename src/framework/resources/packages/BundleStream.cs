namespace GameFramework;

/// <summary>Reads a scrambled file and returns its original content. Files are scrambled with the same key when content is published.</summary>
public sealed class BundleStream : FileStream
{
    public const byte KEY = 0x5A;

    public BundleStream(string path, FileMode mode, FileAccess access, FileShare share) : base(path, mode, access, share) { }
    public BundleStream(string path, FileMode mode) : base(path, mode) { }

    public static void XorWithKey(Span<byte> bytes)
    {
        foreach (ref var one in bytes) one ^= KEY;
    }

    /// <summary>Reads directly from the file handle. The read methods of the base class call each other, which would unscramble the bytes twice.</summary>
    public override int Read(Span<byte> buffer)
    {
        var count = RandomAccess.Read(SafeFileHandle, buffer, Position);
        Position += count;
        XorWithKey(buffer[..count]);
        return count;
    }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int ReadByte()
    {
        Span<byte> one = stackalloc byte[1];
        return Read(one) == 0 ? -1 : one[0];
    }

    public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) => new(Read(buffer.Span));
    public override Task<int> ReadAsync(byte[] buffer, int offset, int count, CancellationToken cancellationToken) =>
        Task.FromResult(Read(buffer, offset, count));
    public override IAsyncResult BeginRead(byte[] buffer, int offset, int count, AsyncCallback? callback, object? state) =>
        TaskToAsyncResult.Begin(ReadAsync(buffer, offset, count), callback, state);
    public override int EndRead(IAsyncResult asyncResult) => TaskToAsyncResult.End<int>(asyncResult);

    public override void CopyTo(Stream destination, int bufferSize)
    {
        var buffer = new byte[bufferSize];
        while (Read(buffer) is > 0 and var read) destination.Write(buffer, 0, read);
    }

    public override async Task CopyToAsync(Stream destination, int bufferSize, CancellationToken cancellationToken)
    {
        var buffer = new byte[bufferSize];
        while (Read(buffer) is > 0 and var read) await destination.WriteAsync(buffer.AsMemory(0, read), cancellationToken);
    }
}
