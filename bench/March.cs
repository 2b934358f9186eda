/*
 * Turns the clock's time straight into a place, so no frame builds on the one before; the points'
 * y becomes z on the ground, and y of the result is the height of the hop.
 */
using System.Numerics;

namespace Bench;

/// <summary>Moves a soldier from one tower to another in small hops, again and again.</summary>
sealed class March : Component
{
    public Vector2 From { get; set; }
    public Vector2 To { get; set; }
    public float Offset { get; set; }

    public Vector3 GetPosition(double time)
    {
        const float secondsForOneWay = 9, hopsForOneWay = 16;
        var done = (float)((time / secondsForOneWay + Offset) % 1);
        // A shift at right angles to the way, at most 0.16, keeps soldiers with different offsets
        // out of one file. From and To must differ, or the normalized vector is NaN.
        var side = Vector2.Normalize(new(From.Y - To.Y, To.X - From.X)) * (MathF.Sin(Offset * 97) * 0.16f);
        var place = Vector2.Lerp(From, To, 0.12f + done * 0.76f) + side;
        return new(place.X, MathF.Abs(MathF.Sin(done * hopsForOneWay * MathF.PI)) * 0.07f, place.Y);
    }

    protected override void OnStart()
    {
        var way = To - From;
        Object.LocalAngles = new(0, MathF.Atan2(way.X, way.Y) * Angles.ToDegrees, 0);
    }

    protected override void OnFrame() => Object.LocalPosition = GetPosition(Clock.Time);
}
