using System.Numerics;

namespace Engine;

/// <summary>
/// A small fountain of flat pieces: dust, sparks, coins, confetti. Plays when it becomes active. Ranges are
/// the least and the most; each piece takes a number between. Lists run through a piece's life in even steps.
/// </summary>
public sealed class ParticleRenderer : Renderer
{
    /// <summary>What the pieces show; none is the plain <see cref="Shape"/>.</summary>
    public Sprite? Sprite { get; set; }
    public ParticleShape Shape { get; set; }

    /// <summary>Pieces that come in a second.</summary>
    public float Rate { get; set; }
    /// <summary>Times and the pieces that come then at once: "0 20, 0.3 10".</summary>
    public Vector2[] Bursts { get; set; } = [];
    /// <summary>Seconds before the first piece.</summary>
    public float Delay { get; set; }
    /// <summary>Seconds for which pieces come, or of one round when it loops.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    /// <summary>Plays on while the game time stands still.</summary>
    public bool IsUnscaled { get; set; }
    /// <summary>Pieces stay where they are when the object moves.</summary>
    public bool LeavesBehind { get; set; }

    /// <summary>Seconds that a piece lasts.</summary>
    public Vector2 Life { get; set; } = Vector2.One;
    /// <summary>Half the size of the box in which pieces begin.</summary>
    public Vector3 From { get; set; }
    public Vector2 Speed { get; set; } = Vector2.One;
    /// <summary>Degrees by which ways stray from the object's upright axis; 180 goes everywhere.</summary>
    public float Spread { get; set; } = 180;
    /// <summary>Downwards; below 0 pieces rise.</summary>
    public float Gravity { get; set; }
    /// <summary>How fast pieces lose their speed.</summary>
    public float Drag { get; set; }

    public Vector2 Size { get; set; } = new(0.1f);
    public float[] Sizes { get; set; } = [];
    /// <summary>Each piece takes one of them.</summary>
    public Colour[] Tints { get; set; } = [];
    public Colour[] Colours { get; set; } = [];

    /// <summary>Degrees by which pieces are turned at first, either way.</summary>
    public float Tilt { get; set; }
    /// <summary>Degrees in a second, either way.</summary>
    public Vector2 Spin { get; set; }
    /// <summary>Tumbles in a second, as falling paper.</summary>
    public float Flutter { get; set; }
    /// <summary>Seconds of its way by which a piece is drawn out, as a spark.</summary>
    public float Stretch { get; set; }
    /// <summary>Pieces lie on the ground instead of facing the camera.</summary>
    public bool IsFlat { get; set; }

    // One picture after another: everybody may write into the same place.
    static DrawVertex[] corners = [];
    static ushort[] triangles = [];

    internal override void Draw(DrawList list)
    {
        if (count == 0) return;
        Reserve(count);
        var source = Sprite != null ? SpriteSource.Of(Sprite) : ParticleShapes.SourceOf(Shape);
        var view = IsFlat ? Object : list.Camera.Object;
        var (right, up) = (view.Right, IsFlat ? view.Forward : view.Up);
        var scale = Object.WorldScale.X;
        var shape = source.Size / MathF.Max(source.Size.X, source.Size.Y) * scale;
        for (var i = 0; i < count; i++)
        {
            ref readonly var piece = ref particles[i];
            var age = time - piece.Born;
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
                var seen = new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, up));
                turn = MathF.Atan2(seen.Y, seen.X);
                extent.X += seen.Length() * Stretch;
            }
            var (sin, cos) = MathF.SinCos(turn);
            var along = (right * cos + up * sin) * extent.X;
            var across = (up * cos - right * sin) * extent.Y;
            FlatQuad.Fill(corners.AsSpan(i * 4, 4), place - (along + across) / 2, along, across, source, paint.Packed);
        }
        list.AddTriangles(new(LayerIndex, SortingOrder, list.DepthOf(Object.Position)), corners.AsSpan(0, count * 4), triangles.AsSpan(0, count * 6),
            source.Texture, Material, default);
    }

    (Vector3 Place, Vector3 Way) PlaceOf(in Particle piece, float age)
    {
        var slowed = Drag > 0 ? MathF.Exp(-Drag * age) : 1;
        var gone = Drag > 0 ? (1 - slowed) / Drag : age;
        var fallen = Drag > 0 ? (age - gone) / Drag : age * age / 2;
        var place = piece.Place + piece.Way * gone - new Vector3(0, Gravity * fallen, 0);
        var way = piece.Way * slowed - new Vector3(0, Gravity * gone, 0);
        if (LeavesBehind) return (place, way);
        return (Object.ToWorld(place), Stretch > 0 ? Vector3.TransformNormal(way, Object.World) : way);
    }

    static float At(float[] steps, float part)
    {
        if (steps.Length == 0) return 1;
        var at = part * (steps.Length - 1);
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
        corners = new DrawVertex[quads * 8];
        triangles = new ushort[quads * 12];
        for (var i = 0; i < quads * 2; i++)
            for (var k = 0; k < 6; k++) triangles[i * 6 + k] = (ushort)(i * 4 + FlatQuad.Triangles[k]);
    }

    // Pieces are remembered as they were born; where they are follows from their age. So a game without a window
    // pays next to nothing for them.

    const int MostPieces = 1000;

    struct Particle
    {
        public Vector3 Place, Way;
        public float Born, Life, Size, Turn, Spin;
        public Colour Tint;
    }

    static uint plays;

    Particle[] particles = [];
    int count;
    float time, round, emitted, owed;
    uint dice = 1;
    long since;
    bool isOpen;
    Vector3 lastPlace;

    /// <summary>Pieces still come or are on their way.</summary>
    public bool IsPlaying => isOpen || count > 0;
    public int Count => count;

    /// <summary>Begins anew.</summary>
    public void Play()
    {
        (count, time, isOpen, since) = (0, -Delay, true, Clock.FrameCount);
        (round, emitted, owed) = (0, -1, 0);
        dice = ++plays * 2654435761 | 1;
        lastPlace = Object.Position;
    }

    /// <summary>No more pieces come; the others end their way.</summary>
    public void Stop() => isOpen = false;

    protected override void OnEnabled() => Play();

    protected override void OnDisabled()
    {
        isOpen = false;
        count = 0;
    }

    protected override void OnLateFrame()
    {
        if (!IsPlaying) return;
        if (Clock.FrameCount > since) time += IsUnscaled ? Clock.UnscaledDelta : Clock.Delta;
        DropEnded();
        if (isOpen && time >= 0) Emit();
        lastPlace = Object.Position;
    }

    void DropEnded()
    {
        var left = 0;
        for (var i = 0; i < count; i++)
            if (time - particles[i].Born < particles[i].Life) particles[left++] = particles[i];
        count = left;
    }

    /// <summary>Makes the pieces that are due, one round after another.</summary>
    void Emit()
    {
        while (isOpen)
        {
            var until = MathF.Min(time - round, Duration);
            foreach (var burst in Bursts)
                if (burst.X > emitted && burst.X <= until) Add((int)burst.Y, burst.X, burst.X);
            owed += (until - MathF.Max(emitted, 0)) * Rate;
            Add((int)owed, MathF.Max(emitted, 0), until);
            owed -= (int)owed;
            emitted = until;
            if (until < Duration) return;
            isOpen = Loops && Duration > 0;
            round += Duration;
            emitted = -1;
        }
    }

    void Add(int more, float from, float to)
    {
        more = Math.Min(more, MostPieces - count);
        if (count + more > particles.Length) Array.Resize(ref particles, Math.Max(count + more, particles.Length * 2));
        for (var i = 1; i <= more; i++) particles[count++] = Make((float)i / more, round + from, round + to);
    }

    Particle Make(float part, float from, float to)
    {
        var place = new Vector3(Roll(-1, 1), Roll(-1, 1), Roll(-1, 1)) * From;
        var way = Direction() * Roll(Speed);
        if (LeavesBehind)
        {
            // A fast emitter leaves an even trail, not a heap for each frame.
            place = Object.ToWorld(place) + (lastPlace - Object.Position) * (1 - part);
            way = Vector3.Transform(way, Object.Rotation) * Object.WorldScale.X;
        }
        return new()
        {
            Place = place, Way = way, Born = from + (to - from) * part, Life = MathF.Max(Roll(Life), 0.01f), Size = Roll(Size),
            Turn = Roll(-Tilt, Tilt) * Angles.ToRadians, Spin = Roll(Spin) * (Roll(0, 1) < 0.5f ? -1 : 1) * Angles.ToRadians,
            Tint = Tints.Length == 0 ? Colour.White : Tints[(int)Roll(0, Tints.Length)],
        };
    }

    /// <summary>Evenly over the part of a ball that <see cref="Spread"/> leaves open.</summary>
    Vector3 Direction()
    {
        var height = Roll(MathF.Cos(Math.Clamp(Spread, 0, 180) * Angles.ToRadians), 1);
        var (sin, cos) = MathF.SinCos(Roll(0, MathF.Tau));
        var radius = MathF.Sqrt(MathF.Max(0, 1 - height * height));
        return new(cos * radius, height, sin * radius);
    }

    float Roll(Vector2 range) => Roll(range.X, range.Y);

    float Roll(float low, float high)
    {
        dice ^= dice << 13;
        dice ^= dice >> 17;
        dice ^= dice << 5;
        return low + (high - low) * ((dice >> 8) / (float)(1 << 24));
    }
}
