namespace Engine;

/// <summary>
/// How finely the world is drawn. It gives way before the play does: a step down when frames take too long, up
/// again when there is room. Each step is left at its own pace, the dearest looks last.
/// </summary>
sealed class RenderQuality(bool isSoftware)
{
    /// <summary>
    /// Scale: pixels of the world's picture for one of the window. Blends: edges are smoothed with the picture
    /// before. SmallSize: solids with fewer pixels have fewer triangles. MostTime: milliseconds of a frame
    /// beyond which the next step is better. Cost: of one frame, compared with the other steps.
    /// </summary>
    public readonly record struct Step(float Scale, bool Blends, int SmallSize, float MostTime, float Cost)
    {
        /// <summary>Pixel on pixel: the world needs no picture of its own.</summary>
        public bool IsPlain => Scale == 1 && !Blends;
    }

    static readonly Step[] steps =
    [
        new(2, false, 110, 17.5f, 3),
        new(1, true, 110, 18, 1.15f),
        new(1, false, 110, 21, 1),
        new(1, false, 220, 21, 0.9f),
        new(0.8f, false, 220, 21, 0.7f),
        new(0.65f, false, 220, float.MaxValue, 0.55f),
    ];

    const int Frames = 31;
    const float FirstWait = 1, WaitAfterStep = 0.6f, RoomyTime = 16, ShortStay = 5, LeastPatience = 3, MostPatience = 60;

    readonly float[] times = new float[Frames], sorted = new float[Frames];
    int count, at = isSoftware ? 1 : 0;
    object? scene;
    double waitsUntil, steppedUpAt = double.MinValue, steppedAt;
    float patience = LeastPatience;

    public Step Current => steps[at];

    /// <summary>After each frame: the milliseconds of work in it, and the seconds on the clock.</summary>
    public void Follow(object? nowIn, float milliseconds, double now)
    {
        if (nowIn != scene)
        {
            scene = nowIn;
            Wait(now + FirstWait);
        }
        if (now < waitsUntil) return;
        times[count++ % Frames] = milliseconds;
        if (count < Frames) return;
        times.CopyTo(sorted, 0);
        Array.Sort(sorted);
        // The middle one: a single slow frame is nobody's habit.
        var usual = sorted[Frames / 2];
        if (usual > steps[at].MostTime) StepDown(now);
        else if (at > 0 && now - steppedAt > patience && usual * steps[at - 1].Cost / steps[at].Cost < RoomyTime) StepUp(now);
    }

    void StepDown(double now)
    {
        // Who comes back at once should not have gone up: longer until the next try.
        patience = now - steppedUpAt < ShortStay ? MathF.Min(patience * 2, MostPatience) : LeastPatience;
        at++;
        steppedAt = now;
        Wait(now + WaitAfterStep);
    }

    void StepUp(double now)
    {
        at--;
        steppedAt = steppedUpAt = now;
        Wait(now + WaitAfterStep);
    }

    void Wait(double until) => (waitsUntil, count) = (until, 0);
}
