using System.Numerics;

namespace Engine;

/// <summary>
/// A picture in memory: four bytes a pixel, red first, top row first, colours multiplied by alpha. The
/// graphics card gets its copy when the picture is first drawn, and again after <see cref="Apply"/>.
/// </summary>
public class Texture(int width, int height, byte[]? pixels = null) : Asset
{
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

    public void Apply() => Apply(0, 0, Width, Height);

    /// <summary>Only this part was written: left, top, width and height in pixels.</summary>
    public void Apply(int x, int y, int width, int height)
    {
        Version++;
        ChangedMin = (Math.Min(ChangedMin.X, x), Math.Min(ChangedMin.Y, y));
        ChangedMax = (Math.Max(ChangedMax.X, x + width), Math.Max(ChangedMax.Y, y + height));
    }

    /// <summary>The corners of all that was written since the backend last took the picture over.</summary>
    internal (int X, int Y) ChangedMin { get; private set; } = (int.MaxValue, int.MaxValue);
    internal (int X, int Y) ChangedMax { get; private set; }
    internal void ForgetChanges() => (ChangedMin, ChangedMax) = ((int.MaxValue, int.MaxValue), (0, 0));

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
    /// <summary>Size in logical units; the packer may have drawn it sharper.</summary>
    public Vector2 Size { get; init; } = new Vector2(width, height) / texture.Sharpness;
    /// <summary>From 0 0, lower left, to 1 1.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);
    /// <summary>Left, bottom, right and top edge that keep their size when stretched, in logical units.</summary>
    public Vector4 Border { get; init; }
}

public sealed class SpriteAtlas(IReadOnlyDictionary<string, Sprite> sprites) : Asset
{
    public IReadOnlyDictionary<string, Sprite> Sprites { get; } = sprites;
    public Sprite? Find(string name) => Sprites.GetValueOrDefault(name);
}
