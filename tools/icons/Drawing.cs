using System.Text;

namespace Icons;

/// <summary>Writes outlines as SVG pictures. Coordinates are whole pixels of <see cref="View"/>, which keeps the files small.</summary>
static class Drawing
{
    public static string CreatePictureSvg(Outlines outlines, int size, Colour edge)
    {
        var svg = CreateSvgStart(size);
        svg.Append($"<path fill=\"{ToHex(edge)}\" stroke=\"{ToHex(edge)}\" stroke-width=\"28\" d=\"{CreatePathData(outlines.FindWholeOutline())}\"/>\n");
        // Draw a thin stroke in the colour of each patch, which closes the gaps between neighbouring patches.
        svg.Append("<g stroke-width=\"3\">\n");
        foreach (var (colour, rings) in outlines.FindPatchOutlines())
        {
            var hex = $"#{colour >> 20 & 15:X}{colour >> 12 & 15:X}{colour >> 4 & 15:X}";
            svg.Append($"<path fill=\"{hex}\" stroke=\"{hex}\" d=\"{CreatePathData(rings)}\"/>\n");
        }
        return svg.Append("</g></g></svg>\n").ToString();
    }

    public static string CreateSilhouetteSvg(Outlines outlines, int size, Colour colour) =>
        CreateSvgStart(size)
            .Append($"<path fill=\"{ToHex(colour)}\" stroke=\"{ToHex(colour)}\" stroke-width=\"28\" d=\"{CreatePathData(outlines.FindWholeOutline())}\"/>")
            .Append("</g></svg>\n").ToString();

    static StringBuilder CreateSvgStart(int size) =>
        new($"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 {size} {size}\">"
            + $"<g transform=\"scale({FormattableString.Invariant($"{1f / View.Sharpness}")})\" stroke-linejoin=\"round\">\n");

    static string ToHex(Colour colour) => $"#{colour.Packed & 255:X2}{colour.Packed >> 8 & 255:X2}{colour.Packed >> 16 & 255:X2}";

    static string CreatePathData(IEnumerable<Vector2[]> rings)
    {
        var path = new StringBuilder();
        foreach (var ring in rings)
        {
            path.Append($"M{ring[0].X} {ring[0].Y}l");
            for (var i = 1; i < ring.Length; i++)
            {
                var (x, y) = (ring[i].X - ring[i - 1].X, ring[i].Y - ring[i - 1].Y);
                path.Append(i > 1 && x >= 0 ? " " : "").Append(x).Append(y >= 0 ? " " : "").Append(y);
            }
            path.Append('z');
        }
        return path.ToString();
    }
}
