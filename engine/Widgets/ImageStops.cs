namespace Engine;

/// <summary>
/// The horizontal or vertical division of a sliced sprite: the four positions that bound its low border, its stretched middle and its
/// high border, with their texture coordinates.
/// </summary>
struct ImageStops
{
    float place0, place1, place2, place3, uv0, uv1, uv2, uv3;

    public static ImageStops Create(float min, float max, float uvMin, float uvMax, float size, float lowBorder, float highBorder, float shrink)
    {
        var perUnit = size > 0 ? (uvMax - uvMin) / size : 0;
        return new()
        {
            place0 = min, place1 = min + lowBorder * shrink, place2 = max - highBorder * shrink, place3 = max,
            uv0 = uvMin, uv1 = uvMin + lowBorder * perUnit, uv2 = uvMax - highBorder * perUnit, uv3 = uvMax,
        };
    }

    public readonly (float Place, float Uv) this[int index] => index switch
    {
        0 => (place0, uv0), 1 => (place1, uv1), 2 => (place2, uv2), _ => (place3, uv3),
    };

    public readonly float GetUvAt(float place)
    {
        var at = place < place1 ? 0 : place < place2 ? 1 : 2;
        var (low, high) = (this[at], this[at + 1]);
        return high.Place <= low.Place ? low.Uv : low.Uv + (high.Uv - low.Uv) * (place - low.Place) / (high.Place - low.Place);
    }

    /// <summary>Returns the division cut to the range between two positions.</summary>
    public readonly ImageStops GetPartInRange(float from, float to)
    {
        var cut = this;
        MoveIntoRange(ref cut.place0, ref cut.uv0, from, to);
        MoveIntoRange(ref cut.place1, ref cut.uv1, from, to);
        MoveIntoRange(ref cut.place2, ref cut.uv2, from, to);
        MoveIntoRange(ref cut.place3, ref cut.uv3, from, to);
        return cut;
    }

    readonly void MoveIntoRange(ref float place, ref float uv, float from, float to)
    {
        if (place >= from && place <= to) return;
        place = Math.Clamp(place, from, to);
        uv = GetUvAt(place);
    }
}
