using System.Numerics;

namespace Engine;

/// <summary>
/// Emits small flat particles such as dust, sparks, coins or confetti. It starts when the component is enabled. Ranges such as
/// <see cref="Life"/> contain the minimum and the maximum; each particle gets a random value in between. <see cref="Sizes"/> and
/// <see cref="Colours"/> change in even steps over a particle's life.
/// </summary>
public sealed class ParticleRenderer : Renderer
{
    /// <summary>The image of the particles, or null for the plain <see cref="Shape"/>.</summary>
    public Sprite? Sprite { get; set; }
    public ParticleShape Shape { get; set; }

    /// <summary>Number of particles that are emitted per second.</summary>
    public float Rate { get; set; }
    /// <summary>Times in seconds at which many particles are emitted at once, each with their number: "0 20, 0.3 10".</summary>
    public Vector2[] Bursts { get; set; } = [];
    /// <summary>Delay in seconds before the first particle.</summary>
    public float Delay { get; set; }
    /// <summary>Seconds during which particles are emitted. If the effect loops, the length of one round.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    /// <summary>Whether the effect continues while the game time is paused.</summary>
    public bool IsUnscaled { get; set; }
    /// <summary>Whether particles stay where they are when the object moves.</summary>
    public bool LeavesBehind { get; set; }

    /// <summary>Lifetime of a particle in seconds (minimum and maximum).</summary>
    public Vector2 Life { get; set; } = Vector2.One;
    /// <summary>Half the size of the box in which particles start.</summary>
    public Vector3 From { get; set; }
    public Vector2 Speed { get; set; } = Vector2.One;
    /// <summary>Largest angle in degrees between a particle's direction and the object's up axis. With 180, particles fly in all directions.</summary>
    public float Spread { get; set; } = 180;
    /// <summary>Downward acceleration in units/s². Negative values make particles rise.</summary>
    public float Gravity { get; set; }
    /// <summary>Rate at which air resistance slows particles down. 0 means no resistance.</summary>
    public float Drag { get; set; }

    public Vector2 Size { get; set; } = new(0.1f);
    public float[] Sizes { get; set; } = [];
    /// <summary>Colours of which each particle gets one at random.</summary>
    public Colour[] Tints { get; set; } = [];
    public Colour[] Colours { get; set; } = [];

    /// <summary>Largest initial rotation of a particle in degrees, in either direction.</summary>
    public float Tilt { get; set; }
    /// <summary>Rotation speed of a particle in degrees per second (minimum and maximum). The direction is random.</summary>
    public Vector2 Spin { get; set; }
    /// <summary>Number of times per second that a particle tumbles, like falling paper.</summary>
    public float Flutter { get; set; }
    /// <summary>Elongates particles along their path, like sparks, by the distance that they travel in this number of seconds.</summary>
    public float Stretch { get; set; }
    /// <summary>Whether particles lie flat on the ground instead of facing the camera.</summary>
    public bool IsFlat { get; set; }

    // Buffers that all particle renderers share, because they are drawn one after the other.
    static DrawVertex[] corners = [];
    static ushort[] triangles = [];

    internal override void Draw(DrawList list)
    {
        if (count == 0) return;
        ReserveVertices(count);
        var source = Sprite != null ? SpriteSource.Create(Sprite) : ParticleShapes.GetSpriteSource(Shape);
        var view = IsFlat ? Object : list.Camera.Object;
        var (right, up) = (view.Right, IsFlat ? view.Forward : view.Up);
        var scale = Object.WorldScale.X;
        var shape = source.Size / MathF.Max(source.Size.X, source.Size.Y) * scale;
        for (var i = 0; i < count; i++)
        {
            ref readonly var piece = ref particles[i];
            var age = time - piece.Born;
            var part = Math.Clamp(age / piece.Life, 0, 1);
            var (place, way) = GetPositionAndVelocity(piece, age);
            var extent = piece.Size * Interpolate(Sizes, part) * shape;
            var turn = piece.Turn + piece.Spin * age;
            var paint = Colour * piece.Tint * Interpolate(Colours, part);
            if (Flutter > 0)
            {
                var facing = MathF.Cos((age * Flutter + piece.Turn) * MathF.Tau);
                extent.Y *= MathF.Max(MathF.Abs(facing), 0.1f);
                // Paper looks darker while it is turned away.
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
            FlatQuad.SetVertices(corners.AsSpan(i * 4, 4), place - (along + across) / 2, along, across, source, paint.Packed);
        }
        list.AddTriangles(new(LayerIndex, SortingOrder, list.GetDepth(Object.Position)), corners.AsSpan(0, count * 4), triangles.AsSpan(0, count * 6),
            source.Texture, Material, default);
    }

    (Vector3 Place, Vector3 Way) GetPositionAndVelocity(in Particle piece, float age)
    {
        var slowed = Drag > 0 ? MathF.Exp(-Drag * age) : 1;
        // Air resistance has the same effect on the distance as a shorter flight time (flown).
        var flown = Drag > 0 ? (1 - slowed) / Drag : age;
        var fallen = Drag > 0 ? (age - flown) / Drag : age * age / 2;
        var place = piece.Place + piece.Way * flown - new Vector3(0, Gravity * fallen, 0);
        var way = piece.Way * slowed - new Vector3(0, Gravity * flown, 0);
        if (LeavesBehind) return (place, way);
        return (Object.ToWorld(place), Stretch > 0 ? Vector3.TransformNormal(way, Object.World) : way);
    }

    static float Interpolate(float[] steps, float part)
    {
        if (steps.Length == 0) return 1;
        var at = part * (steps.Length - 1);
        var i = Math.Min((int)at, steps.Length - 1);
        return i + 1 < steps.Length ? steps[i] + (steps[i + 1] - steps[i]) * (at - i) : steps[i];
    }

    static Colour Interpolate(Colour[] steps, float part)
    {
        if (steps.Length == 0) return Colour.White;
        var at = part * (steps.Length - 1);
        var i = Math.Min((int)at, steps.Length - 1);
        return i + 1 < steps.Length ? Colour.Lerp(steps[i], steps[i + 1], at - i) : steps[i];
    }

    static void ReserveVertices(int quads)
    {
        if (corners.Length >= quads * 4) return;
        corners = new DrawVertex[quads * 8];
        triangles = new ushort[quads * 12];
        for (var i = 0; i < quads * 2; i++)
            for (var k = 0; k < 6; k++) triangles[i * 6 + k] = (ushort)(i * 4 + FlatQuad.Triangles[k]);
    }

    // Only the initial state of each particle is stored. Its current position is calculated from its age when it is drawn, so a game
    // without a window spends almost no time on particles.

    const int MaxParticles = 1000;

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

    /// <summary>Whether particles are still being emitted or visible.</summary>
    public bool IsPlaying => isOpen || count > 0;
    [KnownOutside("For tests that count the visible particles.")]
    public int Count => count;

    /// <summary>Starts the effect from the beginning.</summary>
    public void Play()
    {
        (count, time, isOpen, since) = (0, -Delay, true, Clock.FrameCount);
        (round, emitted, owed) = (0, -1, 0);
        dice = ++plays * 2654435761 | 1;
        lastPlace = Object.Position;
    }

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
        RemoveExpired();
        if (isOpen && time >= 0) EmitDueParticles();
        lastPlace = Object.Position;
    }

    void RemoveExpired()
    {
        var left = 0;
        for (var i = 0; i < count; i++)
            if (time - particles[i].Born < particles[i].Life) particles[left++] = particles[i];
        count = left;
    }

    /// <summary>Emits all particles that are due. If a frame was long, these can belong to several rounds of a looping effect.</summary>
    void EmitDueParticles()
    {
        while (isOpen)
        {
            var until = MathF.Min(time - round, Duration);
            foreach (var burst in Bursts)
                if (burst.X > emitted && burst.X <= until) AddParticles((int)burst.Y, burst.X, burst.X);
            owed += (until - MathF.Max(emitted, 0)) * Rate;
            AddParticles((int)owed, MathF.Max(emitted, 0), until);
            owed -= (int)owed;
            emitted = until;
            if (until < Duration) return;
            isOpen = Loops && Duration > 0;
            round += Duration;
            emitted = -1;
        }
    }

    void AddParticles(int more, float from, float to)
    {
        more = Math.Min(more, MaxParticles - count);
        if (count + more > particles.Length) Array.Resize(ref particles, Math.Max(count + more, particles.Length * 2));
        for (var i = 1; i <= more; i++) particles[count++] = CreateParticle((float)i / more, round + from, round + to);
    }

    Particle CreateParticle(float part, float from, float to)
    {
        var place = new Vector3(GetRandom(-1, 1), GetRandom(-1, 1), GetRandom(-1, 1)) * From;
        var way = GetRandomDirection() * GetRandom(Speed);
        if (LeavesBehind)
        {
            // Distribute the particles along the path that the object moved in this frame. Otherwise, a fast object would leave a
            // cluster in each frame instead of an even trail.
            place = Object.ToWorld(place) + (lastPlace - Object.Position) * (1 - part);
            way = Vector3.Transform(way, Object.Rotation) * Object.WorldScale.X;
        }
        return new()
        {
            Place = place, Way = way, Born = from + (to - from) * part, Life = MathF.Max(GetRandom(Life), 0.01f), Size = GetRandom(Size),
            Turn = GetRandom(-Tilt, Tilt) * Angles.ToRadians, Spin = GetRandom(Spin) * (GetRandom(0, 1) < 0.5f ? -1 : 1) * Angles.ToRadians,
            Tint = Tints.Length == 0 ? Colour.White : Tints[(int)GetRandom(0, Tints.Length)],
        };
    }

    /// <summary>Returns a random direction, evenly distributed within <see cref="Spread"/> degrees of the up axis.</summary>
    Vector3 GetRandomDirection()
    {
        var height = GetRandom(MathF.Cos(Math.Clamp(Spread, 0, 180) * Angles.ToRadians), 1);
        var (sin, cos) = MathF.SinCos(GetRandom(0, MathF.Tau));
        var radius = MathF.Sqrt(MathF.Max(0, 1 - height * height));
        return new(cos * radius, height, sin * radius);
    }

    float GetRandom(Vector2 range) => GetRandom(range.X, range.Y);

    float GetRandom(float low, float high)
    {
        dice ^= dice << 13;
        dice ^= dice >> 17;
        dice ^= dice << 5;
        return low + (high - low) * ((dice >> 8) / (float)(1 << 24));
    }
}
