using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>
/// On the level's camera, which keeps its place. During a fight the picture is enlarged as far as everybody who fights
/// is seen, and shows the winners afterwards. It feels heavy blows, and slows the time down for the last one.
/// </summary>
public sealed class FightCamera : Component
{
    /// <summary>What of the screen is free for the fight, in halves of it: left, bottom, right, top.</summary>
    static readonly Vector4 free = new(-0.97f, -0.9f, 0.97f, 0.78f);
    /// <summary>How much of the world a fighter needs beside him, and above his head for his bar.</summary>
    const float HalfWidth = 0.65f, HeadRoom = 0.35f;
    /// <summary>How much larger the picture becomes at most.</summary>
    const float Largest = 2, LargestWinner = 2.4f;
    /// <summary>How fast it follows, in parts of the way a second. Whoever leaves the picture is caught up with sooner.</summary>
    const float ComeNear = 1.3f, GoAway = 6;
    const float ShakeTime = 0.3f, ShakesPerSecond = 17, MostShake = 0.3f;
    /// <summary>Halves of the screen for a shake of 1.</summary>
    const float ShakeWay = 0.12f;
    const float SlowTime = 0.55f, SlowScale = 0.25f;

    Camera lens = null!;
    /// <summary>Half the height of the picture at a distance of 1: before the fight, and now.</summary>
    float usual, slope;
    Vector2 middle;
    float shake, shakeLeft, slowLeft;
    bool isFollowing;

    protected override void OnCreated() => lens = Get<Camera>()!;

    /// <summary>From what it shows now.</summary>
    public void Follow()
    {
        usual = slope = SlopeOf(lens.FieldOfView);
        isFollowing = true;
    }

    static float SlopeOf(float angle) => MathF.Tan(angle * Angles.ToRadians / 2);

    /// <summary>Units by which the picture jumps at first.</summary>
    public void Shake(float strength)
    {
        if (strength >= shake * shakeLeft / ShakeTime) (shake, shakeLeft) = (MathF.Min(strength, MostShake), ShakeTime);
    }

    /// <summary>The fight is decided: nothing that counts happens any more.</summary>
    public void SlowDown()
    {
        slowLeft = SlowTime;
        Clock.TimeScale = SlowScale;
    }

    protected override void OnLateFrame()
    {
        if (slowLeft > 0 && (slowLeft -= Clock.UnscaledDelta) <= 0) EndSlowness();
        if (!isFollowing) return;
        if (FindFight(out var seen)) Approach(seen);
        lens.FieldOfView = 2 * MathF.Atan(slope) * Angles.ToDegrees;
        lens.Offset = -middle / (slope * Proportions) + Tremble();
    }

    /// <summary>Width and height of the picture beside its height.</summary>
    Vector2 Proportions => new(lens.ScreenSize.X / lens.ScreenSize.Y, 1);

    Vector2 Tremble()
    {
        if (shakeLeft <= 0) return default;
        shakeLeft -= Clock.UnscaledDelta;
        var (sin, cos) = MathF.SinCos(shakeLeft * ShakesPerSecond * MathF.Tau);
        return new Vector2(cos / 2, sin) * ShakeWay * shake * MathF.Max(shakeLeft, 0) / ShakeTime;
    }

    /// <summary>The smallest part of the picture that has everybody in its free part.</summary>
    void Approach(Vector4 seen)
    {
        var (low, high) = (new Vector2(free.X, free.Y), new Vector2(free.Z, free.W));
        var (size, room) = (new Vector2(seen.Z - seen.X, seen.W - seen.Y), (high - low) * Proportions);
        var wanted = MathF.Max(MathF.Max(size.X / room.X, size.Y / room.Y), usual / (LevelControl.I.ActiveUpdate ? Largest : LargestWinner));
        var share = 1 - MathF.Exp(-(wanted > slope ? GoAway : ComeNear) * Clock.Delta);
        slope += (wanted - slope) * share;
        var centre = new Vector2(seen.X + seen.Z, seen.Y + seen.W) / 2 - (low + high) / 2 * slope * Proportions;
        middle += (centre - middle) * share;
    }

    /// <summary>Left, bottom, right and top of all living fighters, as seen at a distance of 1.</summary>
    bool FindFight(out Vector4 seen)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        var view = lens.View;
        Add(CampType.Player);
        Add(CampType.Enemy);
        seen = new(low, high.X, high.Y);
        return low.X < high.X;

        void Add(CampType camp)
        {
            foreach (var fighter in FightControl.I.GetCharactersByCamp(camp, true))
            {
                if (fighter.CharacterObject is not { } figure) continue;
                var foot = Vector3.Transform(figure.Position + fighter.VisualOffset, view);
                var head = Vector3.Transform(fighter.ShowPoint + Vector3.UnitY * HeadRoom, view);
                low = Vector2.Min(low, new Vector2(foot.X - HalfWidth, foot.Y) / foot.Z);
                high = Vector2.Max(high, new Vector2(foot.X + HalfWidth, head.Y) / new Vector2(foot.Z, head.Z));
            }
        }
    }

    protected override void OnDisabled()
    {
        if (slowLeft > 0) EndSlowness();
        slowLeft = 0;
    }

    static void EndSlowness()
    {
        // A pause that began meanwhile goes on.
        if (Clock.TimeScale == SlowScale) Clock.TimeScale = 1;
    }
}
