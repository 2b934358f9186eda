using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>
/// Controls the level camera during a fight. It zooms in as far as possible while all living fighters stay visible, and shows the winners afterwards. It also
/// shakes the image at heavy blows and slows the game down for the last one. Doesn't move the camera itself, but changes its field of view and the offset of
/// the image.
/// </summary>
public sealed class FightCamera : Component
{
    /// <summary>Edges of the screen area that the UI doesn't cover: left, bottom, right, top. 0 is the centre of the screen, and 1 or -1 its edge.</summary>
    static readonly Vector4 free = new(-0.97f, -0.9f, 0.97f, 0.78f);
    /// <summary>Space in world units that must be visible on both sides of a fighter, and above his head for the health bar.</summary>
    const float HalfWidth = 0.65f, HeadRoom = 0.35f;
    /// <summary>Maximum zoom during the fight, and for the winners after it.</summary>
    const float MaxZoom = 2, MaxWinnerZoom = 2.4f;
    /// <summary>
    /// Speed of zooming in and out, as a rate per second. Zooming out is faster, so that fighters who leave the image are soon visible again.
    /// </summary>
    const float ZoomInRate = 1.3f, ZoomOutRate = 6;
    const float ShakeTime = 0.3f, ShakesPerSecond = 17, MaxShake = 0.3f;
    /// <summary>Offset of the image for a shake of strength 1, as a fraction of half the screen.</summary>
    const float ShakeOffset = 0.12f;
    const float SlowTime = 0.55f, SlowScale = 0.25f;

    Camera lens = null!;
    /// <summary>Half the visible height at a distance of 1 from the camera, before the fight and now.</summary>
    float usualHalfHeight, halfHeight;
    /// <summary>Centre of the visible area at this distance.</summary>
    Vector2 centre;
    /// <summary>Initial strength of the current shake, and the remaining seconds of the shake and of the slow motion.</summary>
    float shake, shakeLeft, slowLeft;
    bool isFollowing;

    protected override void OnCreated() => lens = Get<Camera>()!;

    /// <summary>Starts to follow the fight, beginning with the current field of view.</summary>
    public void StartFollowing()
    {
        usualHalfHeight = halfHeight = MathF.Tan(lens.FieldOfView * Angles.ToRadians / 2);
        isFollowing = true;
    }

    /// <summary>Shakes the image with this initial strength. Has no effect during a stronger shake.</summary>
    public void Shake(float strength)
    {
        if (strength >= shake * shakeLeft / ShakeTime) (shake, shakeLeft) = (MathF.Min(strength, MaxShake), ShakeTime);
    }

    /// <summary>Slows the whole game down for a moment. Only for the end of a fight, when the delay can't influence the result any more.</summary>
    public void StartSlowMotion()
    {
        slowLeft = SlowTime;
        Clock.TimeScale = SlowScale;
    }

    protected override void OnLateFrame()
    {
        if (slowLeft > 0 && (slowLeft -= Clock.UnscaledDelta) <= 0) EndSlowMotion();
        if (!isFollowing) return;
        if (TryGetFightBounds(out var seen)) ZoomTowardsArea(seen);
        lens.FieldOfView = 2 * MathF.Atan(halfHeight) * Angles.ToDegrees;
        lens.Offset = -centre / (halfHeight * Proportions) + GetNextShakeOffset();
    }

    /// <summary>Width and height of the screen, both divided by its height.</summary>
    Vector2 Proportions => new(lens.ScreenSize.X / lens.ScreenSize.Y, 1);

    Vector2 GetNextShakeOffset()
    {
        if (shakeLeft <= 0) return default;
        shakeLeft -= Clock.UnscaledDelta;
        var (sin, cos) = MathF.SinCos(shakeLeft * ShakesPerSecond * MathF.Tau);
        return new Vector2(cos / 2, sin) * ShakeOffset * shake * MathF.Max(shakeLeft, 0) / ShakeTime;
    }

    /// <summary>Zooms and moves the image towards the smallest view that shows the area `seen` in the free part of the screen.</summary>
    void ZoomTowardsArea(Vector4 seen)
    {
        var (low, high) = (new Vector2(free.X, free.Y), new Vector2(free.Z, free.W));
        var (size, room) = (new Vector2(seen.Z - seen.X, seen.W - seen.Y), (high - low) * Proportions);
        var wanted = MathF.Max(MathF.Max(size.X / room.X, size.Y / room.Y), usualHalfHeight / (LevelControl.I.ActiveUpdate ? MaxZoom : MaxWinnerZoom));
        var share = 1 - MathF.Exp(-(wanted > halfHeight ? ZoomOutRate : ZoomInRate) * Clock.Delta);
        halfHeight += (wanted - halfHeight) * share;
        var wantedCentre = new Vector2(seen.X + seen.Z, seen.Y + seen.W) / 2 - (low + high) / 2 * halfHeight * Proportions;
        centre += (wantedCentre - centre) * share;
    }

    /// <summary>Finds the edges of the area with all living fighters, as seen at a distance of 1 from the camera. Returns false if there are none.</summary>
    bool TryGetFightBounds(out Vector4 seen)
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
                var foot = Vector3.Transform(fighter.VisiblePosition, view);
                var head = Vector3.Transform(fighter.ShowPoint + Vector3.UnitY * HeadRoom, view);
                low = Vector2.Min(low, new Vector2(foot.X - HalfWidth, foot.Y) / foot.Z);
                high = Vector2.Max(high, new Vector2(foot.X + HalfWidth, head.Y) / new Vector2(foot.Z, head.Z));
            }
        }
    }

    protected override void OnDisabled()
    {
        if (slowLeft > 0) EndSlowMotion();
        slowLeft = 0;
    }

    static void EndSlowMotion()
    {
        // Only restore the normal speed if the game is still in slow motion. The player may have paused it since.
        if (Clock.TimeScale == SlowScale) Clock.TimeScale = 1;
    }
}
