/*
 * Converts an atlas between JSON bytes and sprites. Reading first resolves the page names to
 * textures, then creates each sprite from its rectangle and the texture its page number selects.
 * Reordering the pages therefore means renumbering the sprites.
 */
using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>
/// The JSON format of a sprite atlas. It contains the names of the atlas's textures in the same package, and the rectangle of each
/// sprite in pixels.
/// </summary>
sealed class AtlasFormat
{
    public sealed class Part
    {
        /// <summary>
        /// Zero-based index into the atlas's list of pages.
        /// </summary>
        public int Page { get; init; }
        public int X { get; init; }
        public int Y { get; init; }
        public int Width { get; init; }
        public int Height { get; init; }
        /// <summary>
        /// Two numbers, x and y; null or any other length puts the pivot at (0.5, 0.5).
        /// </summary>
        public float[]? Pivot { get; init; }
        public float[]? Border { get; init; }
        public float[]? Overhang { get; init; }
    }

    public List<string> Pages { get; init; } = [];
    public SortedDictionary<string, Part> Sprites { get; init; } = new(StringComparer.Ordinal);

    public byte[] EncodeAsJson() => JsonSerializer.SerializeToUtf8Bytes(this);

    public static SpriteAtlas Read(byte[] json, string name, AssetPackage package)
    {
        AtlasFormat atlas;
        try { atlas = JsonSerializer.Deserialize<AtlasFormat>(json)!; }
        catch (JsonException failure) { throw new InvalidDataException(failure.Message); }
        // Searches only this package, so a texture with the same name in another open package is
        // never used.
        var pages = atlas.Pages.ConvertAll(page =>
            package.Find(typeof(Texture), page) as Texture ?? throw new InvalidDataException($"Its page '{page}' is missing."));
        return new(atlas.Sprites.ToDictionary(static s => s.Key, s => new Sprite(pages[s.Value.Page], s.Value.X, s.Value.Y, s.Value.Width, s.Value.Height)
        {
            Name = s.Key,
            Pivot = s.Value.Pivot is [var x, var y] ? new(x, y) : new Vector2(0.5f),
            Border = ToEdges(s.Value.Border),
            Overhang = ToEdges(s.Value.Overhang),
        })) { Name = name };
    }

    /// <summary>
    /// [1, 2, 3, 4] gives left 1, bottom 2, right 3, top 4; null or any other length gives four
    /// zeros.
    /// </summary>
    static Vector4 ToEdges(float[]? values) => values is [var left, var bottom, var right, var top] ? new(left, bottom, right, top) : default;
}
