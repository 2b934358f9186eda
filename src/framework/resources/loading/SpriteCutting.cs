/*
 * Cuts a sprite out of its texture by copying its source rectangle row by row.
 */
namespace GameFramework;

[KnownOutside]
static class SpriteCutting
{
    /// <summary>Copies the pixels of a sprite into a new texture.</summary>
    public static Texture CopyToNewTexture(this Sprite part)
    {
        var (left, top, width, height) = ((int)part.Source.X, (int)part.Source.Y, (int)part.Source.Z, (int)part.Source.W);
        var cut = new Texture(width, height) { Name = part.Name };
        // Pixels take four bytes: with texture width 10, left 3 and top 2, row 1 starts at (3 * 10
        // + 3) * 4 = 132.
        for (var row = 0; row < height; row++)
            part.Texture.Pixels.AsSpan(((top + row) * part.Texture.Width + left) * 4, width * 4).CopyTo(cut.Pixels.AsSpan(row * width * 4));
        cut.MarkChanged();
        return cut;
    }
}
