namespace Icons;

/// <summary>
/// Converts a picture into outlines: the borders of all patches of one colour, simplified to few straight lines. Neighbouring patches share
/// the same lines, so that there are no gaps between them.
/// </summary>
sealed class Outlines
{
    const float Tolerance = 1.5f;
    static readonly (int X, int Y)[] ways = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    readonly int[,] colours;
    readonly int dots;

    /// <summary>Merges patches that are smaller than <paramref name="finest"/> times <see cref="View.Sharpness"/> pixels into their neighbours.</summary>
    public Outlines(int[,] colours, int finest)
    {
        (this.colours, dots) = (colours, colours.GetLength(0));
        while (TryMergeSmallPatches(finest)) { }
    }

    /// <summary>Returns each colour with the closed outlines of its patches. Outlines of holes run in the opposite direction.</summary>
    public IEnumerable<(int Colour, List<Vector2[]> Rings)> FindPatchOutlines() =>
        FindOutlines(static (a, b) => a == b).GroupBy(static r => r.Colour).Select(static g => (g.Key, g.Select(static r => r.Ring).ToList()));

    /// <summary>Returns the outline of the whole figure, regardless of colours.</summary>
    public List<Vector2[]> FindWholeOutline() => [.. FindOutlines(static (a, b) => a == View.Clear == (b == View.Clear)).Select(static r => r.Ring)];

    int GetColour(int x, int y) => x < 0 || y < 0 || x >= dots || y >= dots ? View.Clear : colours[x, y];

    bool TryMergeSmallPatches(int finest)
    {
        var (seen, any) = (new bool[dots, dots], false);
        var patch = new List<(int X, int Y)>();
        for (var y = 0; y < dots; y++)
            for (var x = 0; x < dots; x++)
            {
                if (seen[x, y] || colours[x, y] == View.Clear) continue;
                var (own, around) = (colours[x, y], new Dictionary<int, int>());
                patch.Clear();
                patch.Add((x, y));
                seen[x, y] = true;
                for (var i = 0; i < patch.Count; i++)
                    foreach (var way in ways)
                    {
                        var (nx, ny) = (patch[i].X + way.X, patch[i].Y + way.Y);
                        var other = GetColour(nx, ny);
                        if (other != own) around[other] = around.GetValueOrDefault(other) + 1;
                        else if (!seen[nx, ny])
                        {
                            seen[nx, ny] = true;
                            patch.Add((nx, ny));
                        }
                    }
                if (patch.Count >= finest * View.Sharpness || around.Count == 0) continue;
                var heir = around.MaxBy(static a => a.Value).Key;
                foreach (var (px, py) in patch) colours[px, py] = heir;
                any = true;
            }
        return any;
    }

    /// <summary>
    /// Returns the simplified outlines of all areas whose pixels are equal according to <paramref name="alike"/>. Follows the edges of the pixels
    /// with the area on the right-hand side.
    /// </summary>
    IEnumerable<(int Colour, Vector2[] Ring)> FindOutlines(Func<int, int, bool> alike)
    {
        var done = new HashSet<(int, int, int)>();
        for (var y = 0; y < dots; y++)
            for (var x = 0; x < dots; x++)
            {
                var own = colours[x, y];
                if (own == View.Clear || alike(own, GetColour(x, y - 1)) || done.Contains((x, y, 0))) continue;
                var ring = new List<(int X, int Y)>();
                var (px, py, way) = (x, y, 0);
                do
                {
                    done.Add((px, py, way));
                    ring.Add((px, py));
                    (px, py) = (px + ways[way].X, py + ways[way].Y);
                    // Turn right or left, depending on the next two pixels on both sides of the edge.
                    var (left, right) = GetColoursAhead(px, py, way);
                    if (!alike(own, right)) way = (way + 1) % 4;
                    else if (alike(own, left)) way = (way + 3) % 4;
                } while ((px, py, way) != (x, y, 0));
                if (SimplifyOutline(ring, alike) is { Length: > 2 } straight) yield return (own, straight);
            }
    }

    (int Left, int Right) GetColoursAhead(int x, int y, int way) => way switch
    {
        0 => (GetColour(x, y - 1), GetColour(x, y)),
        1 => (GetColour(x, y), GetColour(x - 1, y)),
        2 => (GetColour(x - 1, y), GetColour(x - 1, y - 1)),
        _ => (GetColour(x - 1, y - 1), GetColour(x, y - 1)),
    };

    Vector2[] SimplifyOutline(List<(int X, int Y)> ring, Func<int, int, bool> alike)
    {
        // Split the outline at points that are the same for both neighbouring areas: where three areas meet, or at the topmost leftmost pixel.
        // Otherwise they would simplify their common border differently.
        var cuts = Enumerable.Range(0, ring.Count).Where(i => IsJunction(ring[i].X, ring[i].Y, alike)).ToList();
        if (cuts.Count < 2)
        {
            var first = cuts.Count == 1 ? cuts[0] : Enumerable.Range(0, ring.Count).MinBy(i => (ring[i].Y, ring[i].X));
            var far = Enumerable.Range(0, ring.Count).MaxBy(i => (Distance(ring[i], ring[first]), ring[i].X, ring[i].Y));
            cuts = first < far ? [first, far] : [far, first];
        }
        var result = new List<Vector2>();
        for (var k = 0; k < cuts.Count; k++)
        {
            var (from, to) = (cuts[k], k + 1 < cuts.Count ? cuts[k + 1] : cuts[0] + ring.Count);
            var arc = new List<Vector2>();
            for (var i = from; i <= to; i++) arc.Add(new(ring[i % ring.Count].X, ring[i % ring.Count].Y));
            // Simplify the line always in the same direction, so that both neighbours get the same result.
            var isBackwards = (arc[0].Y, arc[0].X).CompareTo((arc[^1].Y, arc[^1].X)) > 0;
            if (isBackwards) arc.Reverse();
            var few = new List<Vector2> { arc[0] };
            AddSimplifiedLine(arc, 0, arc.Count - 1, few);
            if (isBackwards) few.Reverse();
            result.AddRange(few.Take(few.Count - 1));
        }
        return [.. result];

        static int Distance((int X, int Y) a, (int X, int Y) b) => (a.X - b.X) * (a.X - b.X) + (a.Y - b.Y) * (a.Y - b.Y);
    }

    bool IsJunction(int x, int y, Func<int, int, bool> alike)
    {
        Span<int> around = [GetColour(x - 1, y - 1), GetColour(x, y - 1), GetColour(x, y), GetColour(x - 1, y)];
        var changes = 0;
        for (var i = 0; i < 4; i++)
            if (!alike(around[i], around[(i + 1) % 4])) changes++;
        return changes > 2;
    }

    static void AddSimplifiedLine(List<Vector2> line, int from, int to, List<Vector2> result)
    {
        var (farthest, most) = (0, Tolerance);
        var way = line[to] - line[from];
        var length = way.Length();
        for (var i = from + 1; i < to; i++)
        {
            var at = line[i] - line[from];
            var distance = length > 0 ? MathF.Abs(way.X * at.Y - way.Y * at.X) / length : at.Length();
            if (distance > most) (farthest, most) = (i, distance);
        }
        if (farthest > 0)
        {
            AddSimplifiedLine(line, from, farthest, result);
            AddSimplifiedLine(line, farthest, to, result);
        }
        else result.Add(line[to]);
    }
}
