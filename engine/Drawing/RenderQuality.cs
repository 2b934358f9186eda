namespace Engine;

/// <summary>
/// Chooses how finely the world is drawn, so that the game stays fluent. Chooses the next lower step when frames take too long, and
/// the next higher one when there is enough time. Each step has its own time limit: the more visible the loss of quality below it, the
/// longer the frames that are accepted.
/// </summary>
sealed class RenderQuality(bool isSoftware)
{
    /// <summary>
    /// Settings of one quality step. The steps are ordered from the best to the fastest. Scale: pixels of the world's image per window
    /// pixel, in each direction. Blends: whether edges are smoothed by blending each frame with the previous one. SmallSize: see
    /// <see cref="DrawList.SmallSize"/>. MaxTime: if frames take more milliseconds than this, the next lower step is chosen. Cost: time
    /// for one frame relative to the other steps.
    /// </summary>
    public readonly record struct Step(float Scale, bool Blends, int SmallSize, float MaxTime, float Cost)
    {
        /// <summary>Whether the world is drawn at the window's resolution without blending. It then needs no render target of its own.</summary>
        public bool IsPlain => Scale == 1 && !Blends;
    }

    static readonly Step[] steps =
    [
        // Scale, Blends, SmallSize, MaxTime, Cost
        new(2, false, 110, 17.5f, 3),
        new(1, true, 110, 18, 1.15f),
        new(1, false, 110, 21, 1),
        new(1, false, 220, 21, 0.9f),
        new(0.8f, false, 220, 21, 0.7f),
        new(0.65f, false, 220, float.MaxValue, 0.55f),
    ];

    const int Frames = 31;
    const float TargetMilliseconds = 16;
    /// <summary>Durations in seconds.</summary>
    const float FirstWait = 1, WaitAfterStep = 0.6f, ShortStay = 5, MinPatience = 3, MaxPatience = 60;

    readonly float[] times = new float[Frames], sorted = new float[Frames];
    int count, at = isSoftware ? 1 : 0;
    object? scene;
    double waitsUntil, steppedUpAt = double.MinValue, steppedAt;
    float patience = MinPatience;

    /// <summary>A step that is used instead of the chosen one, or null. Benchmarks need the same quality on busy and idle machines.</summary>
    public static Step? Fixed { get; set; }
    public Step Current => Fixed ?? steps[at];

    /// <summary>
    /// Adjusts the quality after each frame. <paramref name="milliseconds"/> is the time that the frame took, and
    /// <paramref name="now"/> the current time in seconds.
    /// </summary>
    public void Update(object? currentScene, float milliseconds, double now)
    {
        if (currentScene != scene)
        {
            scene = currentScene;
            PauseMeasuring(now + FirstWait);
        }
        if (now < waitsUntil) return;
        times[count++ % Frames] = milliseconds;
        if (count < Frames) return;
        times.CopyTo(sorted, 0);
        Array.Sort(sorted);
        // Use the median, so that a single slow frame has no effect.
        var median = sorted[Frames / 2];
        if (median > steps[at].MaxTime) StepDown(now);
        else if (at > 0 && now - steppedAt > patience && median * steps[at - 1].Cost / steps[at].Cost < TargetMilliseconds) StepUp(now);
    }

    void StepDown(double now)
    {
        // If the higher quality lasted only for a short time, wait longer before trying it again.
        patience = now - steppedUpAt < ShortStay ? MathF.Min(patience * 2, MaxPatience) : MinPatience;
        at++;
        steppedAt = now;
        PauseMeasuring(now + WaitAfterStep);
    }

    void StepUp(double now)
    {
        at--;
        steppedAt = steppedUpAt = now;
        PauseMeasuring(now + WaitAfterStep);
    }

    void PauseMeasuring(double until) => (waitsUntil, count) = (until, 0);
}
