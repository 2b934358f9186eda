using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// An image in memory with four bytes per pixel (red, green, blue, alpha), from the top row down. Colours are premultiplied by alpha.
/// The image is uploaded to the graphics card when it is first drawn, and again after <see cref="MarkChanged()"/>.
/// </summary>
public class Texture(int width, int height, byte[]? pixels = null) : Asset
{
    /// <summary>Textures that another thread has decoded. They can be uploaded to the graphics card.</summary>
    internal static readonly ConcurrentQueue<Texture> Decoded = [];

    Func<byte[]>? decode;

    /// <summary>Creates a texture whose pixels are decoded on first use. Without a window, most textures are never decoded.</summary>
    internal Texture(int width, int height, Func<byte[]> read) : this(width, height, []) => decode = read;

    public int Width { get; protected set; } = width;
    public int Height { get; protected set; } = height;
    /// <summary>The bytes of the image. After changing them, call <see cref="MarkChanged()"/>. Empty if the image exists only on the graphics card.</summary>
    public byte[] Pixels
    {
        get
        {
            if (decode == null) return field;
            field = decode();
            decode = null;
            return field;
        }
    } = pixels ?? new byte[width * height * 4];
    /// <summary>Number of pixels per logical unit. It is above 1 for images with a higher resolution than their size on the screen.</summary>
    public float Sharpness { get; init; } = 1;
    public bool IsSmooth { get; set; } = true;
    public bool Repeats { get; set; }
    /// <summary>Version number, incremented by each <see cref="MarkChanged()"/>. The renderer compares it to notice changes.</summary>
    public int Version { get; private set; }

    /// <summary>Loads a PNG file from outside the asset packages. If it can't be read, logs a warning and returns null.</summary>
    public static Texture? LoadPngFile(string path)
    {
        try { return PictureFormat.CreateTextureFromPng(File.ReadAllBytes(path), Path.GetFileNameWithoutExtension(path), 1); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The image '{path}' can't be loaded: {failure.Message}");
            return null;
        }
    }

    public byte[] ToPng() => PictureFormat.EncodeAsPng(this);

    public void MarkChanged() => MarkChanged(0, Height);

    /// <summary>
    /// Marks <paramref name="rows"/> rows from <paramref name="top"/> on as changed. They are uploaded to the graphics card before
    /// the texture is drawn again.
    /// </summary>
    public void MarkChanged(int top, int rows)
    {
        Version++;
        changed = changed.End == 0 ? (top, top + rows) : (Math.Min(changed.Start, top), Math.Max(changed.End, top + rows));
    }

    (int Start, int End) changed;

    /// <summary>Returns the range of rows that were changed since the last call.</summary>
    internal (int Start, int End) ConsumeChangedRows()
    {
        var rows = changed;
        changed = default;
        return rows;
    }

    /// <summary>The renderer's copy of the texture on the graphics card.</summary>
    internal IDisposable? DeviceCopy { get; set; }

    protected override void OnDispose()
    {
        DeviceCopy?.Dispose();
        DeviceCopy = null;
    }
}

/// <summary>A texture that cameras draw into.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height, []);
