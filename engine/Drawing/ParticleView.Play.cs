using System.Numerics;

namespace Engine;

// Pieces are remembered as they were born; where they are follows from their age. So a game without a window
// pays next to nothing for them.
public sealed partial class ParticleView
{
    const int MostPieces = 1000;

    struct Piece
    {
        public Vector3 Place, Way;
        public float Born, Life, Size, Turn, Spin;
        public Colour Tint;
    }

    static uint plays;

    Piece[] pieces = [];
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
            if (time - pieces[i].Born < pieces[i].Life) pieces[left++] = pieces[i];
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
        if (count + more > pieces.Length) Array.Resize(ref pieces, Math.Max(count + more, pieces.Length * 2));
        for (var i = 1; i <= more; i++) pieces[count++] = Make((float)i / more, round + from, round + to);
    }

    Piece Make(float part, float from, float to)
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
