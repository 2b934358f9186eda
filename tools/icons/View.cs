namespace Icons;

/// <summary>Renders a model without the graphics card, with the same lighting as in the game.</summary>
sealed class View(float turn, float down, float size, Colour owner)
{
    /// <summary>Number of rendered pixels per unit of the SVG picture.</summary>
    public const int Sharpness = 8;
    const float Margin = 5;
    /// <summary>Colour value of transparent pixels.</summary>
    public const int Clear = -1;

    static readonly Sunlight sun = new SceneObject("Sun").Add<Sunlight>();
    static readonly Vector3 sunDirection = Vector3.Normalize(new(0.6f, 0.9f, -0.75f));

    public int Size { get; } = (int)size;

    /// <summary>Returns the colour of each pixel as 0xRRGGBB, or <see cref="Clear"/> where nothing is drawn.</summary>
    public int[,] RenderModel(SceneObject figure)
    {
        figure.LocalPosition = Vector3.Zero;
        figure.LocalAngles = new(0, turn, 0);
        var look = Matrix4x4.CreateRotationX(-down * MathF.PI / 180);
        var faces = new List<(Vector3 A, Vector3 B, Vector3 C, int Colour)>();
        foreach (var part in figure.GetAllInBranch<MeshRenderer>())
        {
            // Skip water, because it isn't part of the model.
            if (part.Mesh is not { } mesh || part.Material != null && part.Material.Name == "Water") continue;
            for (var i = 0; i < mesh.Positions.Length; i += 3)
            {
                var (a, b, c) = (At(i), At(i + 1), At(i + 2));
                var normal = Vector3.Cross(b - a, c - a);
                if (normal.LengthSquared() < 1e-14f) continue;
                normal = Vector3.Normalize(normal);
                var seen = Vector3.TransformNormal(normal, look);
                if (seen.Z < 0)
                    faces.Add((Vector3.Transform(a, look), Vector3.Transform(b, look), Vector3.Transform(c, look),
                        GetLitColour(normal, -seen.Z, MixInOwnerColour(mesh.Colours[i], part.Colour))));
            }

            Vector3 At(int corner) => part.Object.ToWorld(mesh.Positions[corner]);
        }
        return RenderFaces(faces);
    }

    int[,] RenderFaces(List<(Vector3 A, Vector3 B, Vector3 C, int Colour)> faces)
    {
        var corners = faces.SelectMany(static f => new[] { f.A, f.B, f.C }).ToArray();
        var (min, max) = (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
        var scale = (size - 2 * Margin) / MathF.Max(max.X - min.X, max.Y - min.Y) * Sharpness;
        var middle = (min + max) / 2;
        var dots = Size * Sharpness;
        var (colours, depths) = (new int[dots, dots], new float[dots, dots]);
        for (var y = 0; y < dots; y++)
            for (var x = 0; x < dots; x++) (colours[x, y], depths[x, y]) = (Clear, float.MaxValue);
        foreach (var face in faces)
        {
            var (a, b, c) = (Place(face.A), Place(face.B), Place(face.C));
            var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
            if (MathF.Abs(area) < 1e-6f) continue;
            var (left, right) = ((int)MathF.Min(a.X, MathF.Min(b.X, c.X)), (int)MathF.Max(a.X, MathF.Max(b.X, c.X)));
            var (top, bottom) = ((int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y)), (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)));
            for (var y = top; y <= bottom; y++)
                for (var x = left; x <= right; x++)
                {
                    var (px, py) = (x + 0.5f, y + 0.5f);
                    var v = ((px - a.X) * (c.Y - a.Y) - (py - a.Y) * (c.X - a.X)) / area;
                    var w = ((b.X - a.X) * (py - a.Y) - (b.Y - a.Y) * (px - a.X)) / area;
                    if (v < 0 || w < 0 || v + w > 1) continue;
                    var depth = a.Z + (b.Z - a.Z) * v + (c.Z - a.Z) * w;
                    if (depth < depths[x, y]) (colours[x, y], depths[x, y]) = (face.Colour, depth);
                }
        }
        return colours;

        Vector3 Place(Vector3 point) => new(dots / 2f + (point.X - middle.X) * scale, dots / 2f - (point.Y - middle.Y) * scale, point.Z);
    }

    Vector3 MixInOwnerColour(uint colour, Colour own)
    {
        var paint = new Vector3(colour & 255, colour >> 8 & 255, colour >> 16 & 255) / 255;
        var his = own == Colour.White ? owner : own;
        return paint * Vector3.Lerp(Vector3.One, new(his.R, his.G, his.B), (colour >> 24) / 255f);
    }

    /// <summary>Returns the lit colour of a face. The formula is the same as in sun.glsl, without shadows.</summary>
    static int GetLitColour(Vector3 normal, float towardsEye, Vector3 paint)
    {
        var t = Math.Clamp((Vector3.Dot(normal, sunDirection) + 0.05f) / 0.8f, 0, 1);
        var light = t * t * (3 - 2 * t);
        var rim = MathF.Pow(1 - towardsEye, 4) * 0.22f;
        var ambient = paint * Vector3.Lerp(Of(sun.Shade), Of(sun.Sky), normal.Y * 0.5f + 0.5f) * 0.62f;
        var colour = ambient + (paint * Of(sun.Warm) * 0.72f + rim * Of(sun.Sky)) * light;
        colour += 0.085f * colour * Vector3.Max(Vector3.One - colour, Vector3.Zero);
        return Step(colour.X) << 16 | Step(colour.Y) << 8 | Step(colour.Z);

        // Use only 16 values per channel. Colours then need only three digits in the SVG file, and faces with nearly equal colours are merged.
        static int Step(float value) => (int)MathF.Round(Math.Clamp(value, 0, 1) * 15) * 17;
        static Vector3 Of(Colour colour) => new(colour.R, colour.G, colour.B);
    }
}
