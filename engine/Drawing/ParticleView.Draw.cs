/*
 * Turns the living pieces into textured quads on each draw. Draw derives a piece's place, size,
 * turn and colour from its birth values and its age, and leaves the pieces themselves unchanged.
 * PlaceOf solves the motion and At reads the lists over a life. Reserve must run before the
 * corners are written; these are rewritten on each draw, while the indices stay as Reserve made
 * them.
 */
using System.Numerics;

namespace Engine;

public sealed partial class ParticleView
{
    // One picture after another: everybody may write into the same place.
    static DrawVertex[] corners = [];
    static ushort[] triangles = [];

    internal override void Draw(DrawList list)
    {
        if (count == 0) return;
        Reserve(count);
        var source = Sprite != null ? SpriteSource.Of(Sprite) : PieceShapes.SourceOf(Shape);
        var view = IsFlat ? Object : list.Camera.Object;
        var (right, up) = (view.Right, IsFlat ? view.Forward : view.Up);
        var scale = Object.WorldScale.X;
        // The longer side becomes 1, so a 64 by 32 image gives (1, 0.5) before scaling.
        var shape = source.Size / MathF.Max(source.Size.X, source.Size.Y) * scale;
        for (var i = 0; i < count; i++)
        {
            ref readonly var piece = ref pieces[i];
            var age = time - piece.Born;
            // Make keeps Life at 0.01 or more, so this never divides by zero.
            var part = Math.Clamp(age / piece.Life, 0, 1);
            var (place, way) = PlaceOf(piece, age);
            var extent = piece.Size * At(Sizes, part) * shape;
            var turn = piece.Turn + piece.Spin * age;
            var paint = Colour * piece.Tint * At(Colours, part);
            if (Flutter > 0)
            {
                var facing = MathF.Cos((age * Flutter + piece.Turn) * MathF.Tau);
                extent.Y *= MathF.Max(MathF.Abs(facing), 0.1f);
                // Paper is darker where it turns away.
                var light = 0.7f + 0.3f * MathF.Abs(facing);
                paint = new(paint.R * light, paint.G * light, paint.B * light, paint.A);
            }
            if (Stretch > 0)
            {
                // Only the speed across the view counts: at 4 units a second, a Stretch of 0.05
                // adds 0.2 to the length. The path's angle replaces Tilt and Spin.
                var seen = new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, up));
                turn = MathF.Atan2(seen.Y, seen.X);
                extent.X += seen.Length() * Stretch;
            }
            var (sin, cos) = MathF.SinCos(turn);
            var along = (right * cos + up * sin) * extent.X;
            var across = (up * cos - right * sin) * extent.Y;
            FlatQuad.Fill(corners.AsSpan(i * 4, 4), place - (along + across) / 2, along, across, source, paint.Packed);
        }
        list.Triangles(new(LayerIndex, SortingOrder, list.DepthOf(Object.Position)), corners.AsSpan(0, count * 4), triangles.AsSpan(0, count * 6),
            source.Texture, Material, default);
    }

    (Vector3 Place, Vector3 Way) PlaceOf(in Piece piece, float age)
    {
        // Closed solution for drag proportional to speed. With Drag 1 and age 1, gone is 0.63
        // instead of 1 and fallen 0.37 instead of 0.5.
        var slowed = Drag > 0 ? MathF.Exp(-Drag * age) : 1;
        var gone = Drag > 0 ? (1 - slowed) / Drag : age;
        var fallen = Drag > 0 ? (age - gone) / Drag : age * age / 2;
        var place = piece.Place + piece.Way * gone - new Vector3(0, Gravity * fallen, 0);
        var way = piece.Way * slowed - new Vector3(0, Gravity * gone, 0);
        // Make already put these pieces into world space; the others are still in the object's
        // space.
        if (LeavesBehind) return (place, way);
        return (Object.ToWorld(place), Stretch > 0 ? Vector3.TransformNormal(way, Object.World) : way);
    }

    static float At(float[] steps, float part)
    {
        if (steps.Length == 0) return 1;
        var at = part * (steps.Length - 1);
        // For three steps, part 0.75 gives 1.5: halfway from the second to the third. Part 1 lands
        // on the last step, which has no successor.
        var i = Math.Min((int)at, steps.Length - 1);
        return i + 1 < steps.Length ? steps[i] + (steps[i + 1] - steps[i]) * (at - i) : steps[i];
    }

    static Colour At(Colour[] steps, float part)
    {
        if (steps.Length == 0) return Colour.White;
        var at = part * (steps.Length - 1);
        var i = Math.Min((int)at, steps.Length - 1);
        return i + 1 < steps.Length ? Colour.Lerp(steps[i], steps[i + 1], at - i) : steps[i];
    }

    static void Reserve(int quads)
    {
        if (corners.Length >= quads * 4) return;
        // Twice the need, so that a slowly growing count doesn't allocate on each draw. MostPieces
        // limits this to 8000 corners, which ushort indices can address.
        corners = new DrawVertex[quads * 8];
        triangles = new ushort[quads * 12];
        for (var i = 0; i < quads * 2; i++)
            for (var k = 0; k < 6; k++) triangles[i * 6 + k] = (ushort)(i * 4 + FlatQuad.Triangles[k]);
    }
}
