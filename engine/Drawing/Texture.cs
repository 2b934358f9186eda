using System.Collections.Concurrent;
using System.Numerics;

namespace Engine;

/// <summary>
/// A picture in memory: four bytes a pixel, red first, top row first, colours multiplied by alpha. The
/// graphics card gets its copy when the picture is first drawn, and again after <see cref="Apply"/>.
/// </summary>
public class Texture(int width, int height, byte[]? pixels = null) : Asset
{
    /// <summary>Pictures that another core has made ready for the graphics card.</summary>
    internal static readonly ConcurrentQueue<Texture> Unpacked = [];

    Func<byte[]>? unread;

    /// <summary>A picture that is unpacked when somebody wants its pixels: without a window, mostly never.</summary>
    internal Texture(int width, int height, Func<byte[]> read) : this(width, height, []) => unread = read;

    public int Width { get; protected set; } = width;
    public int Height { get; protected set; } = height;
    /// <summary>May be written; call <see cref="Apply"/> afterwards. Empty for what only the graphics card knows.</summary>
    public byte[] Pixels
    {
        get
        {
            if (unread == null) return field;
            field = unread();
            unread = null;
            return field;
        }
    } = pixels ?? new byte[width * height * 4];
    /// <summary>Pixels for one logical unit, where the picture was drawn sharper than it is shown.</summary>
    public float Sharpness { get; init; } = 1;
    public bool IsSmooth { get; set; } = true;
    public bool Repeats { get; set; }
    /// <summary>Grows with every change; the drawing backend compares it.</summary>
    public int Version { get; private set; }

    /// <summary>Opens a loose PNG file. What can't be read costs a line in the log.</summary>
    public static Texture? OpenFile(string path)
    {
        try { return PictureFormat.Read(File.ReadAllBytes(path), Path.GetFileNameWithoutExtension(path), 1); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The picture '{path}' can't be shown: {failure.Message}");
            return null;
        }
    }

    public byte[] ToPng() => PictureFormat.Write(this);

    public void Apply() => Apply(0, Height);

    /// <summary>Only so many rows from there on were written.</summary>
    public void Apply(int top, int rows)
    {
        Version++;
        changed = changed.End == 0 ? (top, top + rows) : (Math.Min(changed.Start, top), Math.Max(changed.End, top + rows));
    }

    (int Start, int End) changed;

    /// <summary>The rows that were written since the last call.</summary>
    internal (int Start, int End) TakeChanges()
    {
        var rows = changed;
        changed = default;
        return rows;
    }

    /// <summary>What the drawing backend holds for this picture.</summary>
    internal IDisposable? DeviceCopy { get; set; }

    protected override void OnDispose()
    {
        DeviceCopy?.Dispose();
        DeviceCopy = null;
    }
}

/// <summary>A picture that cameras draw into.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height, []);

/// <summary>A part of a texture, with the point by which it is held.</summary>
public sealed class Sprite(Texture texture, float x, float y, float width, float height) : Asset
{
    public Texture Texture { get; } = texture;
    /// <summary>Left, top, width and height in pixels of the texture.</summary>
    public Vector4 Source { get; } = new(x, y, width, height);
    /// <summary>Size in logical units, without the overhang; the packer may have drawn it sharper.</summary>
    public Vector2 Size => WholeSize - new Vector2(Overhang.X + Overhang.Z, Overhang.Y + Overhang.W);
    internal Vector2 WholeSize { get; } = new Vector2(width, height) / texture.Sharpness;
    /// <summary>From 0 0, lower left, to 1 1.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);
    /// <summary>Left, bottom, right and top edge that keep their size when stretched, in logical units.</summary>
    public Vector4 Border { get; init; }
    /// <summary>What sticks out of the widget that shows it, such as a shadow: left, bottom, right and top, in logical units.</summary>
    public Vector4 Overhang { get; init; }
}
