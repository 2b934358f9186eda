/*
 * Maps the elapsed share of an animation to its progress, by a separate curve for each Ease. Only
 * the "In" curves have formulas here. EaseOut and EaseInOut mirror them by calling GetProgress
 * again with the matching "In" member, while ElasticOut and BounceOut are computed directly. An
 * Ease without an arm of its own ends up in BounceOut.
 */
namespace Engine;

/// <summary>The course of an animation's speed. "In" starts slowly, "Out" ends slowly, and "Back" and "Elastic" overshoot.</summary>
public enum Ease
{
    Linear,
    QuadIn, QuadOut, QuadInOut,
    CubicIn, CubicOut, CubicInOut,
    SineIn, SineOut, SineInOut,
    CircIn, CircOut, CircInOut,
    BackIn, BackOut, BackInOut,
    ElasticOut, BounceOut,
}

public static class Easing
{
    /// <summary>
    /// Sets how far the Back curves overshoot: BackIn falls to about -0.1 near t = 0.42 before it
    /// rises to 1.
    /// </summary>
    const float Overshoot = 1.70158f;

    /// <summary>Returns the progress of the animated value at time <paramref name="t"/>, both from 0 to 1. Some curves go below 0 or above 1.</summary>
    public static float GetProgress(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.QuadIn => t * t,
        Ease.CubicIn => t * t * t,
        Ease.SineIn => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.CircIn => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
        Ease.BackIn => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.QuadOut => EaseOut(Ease.QuadIn, t),
        Ease.CubicOut => EaseOut(Ease.CubicIn, t),
        Ease.SineOut => EaseOut(Ease.SineIn, t),
        Ease.CircOut => EaseOut(Ease.CircIn, t),
        Ease.BackOut => EaseOut(Ease.BackIn, t),
        Ease.QuadInOut => EaseInOut(Ease.QuadIn, t),
        Ease.CubicInOut => EaseInOut(Ease.CubicIn, t),
        Ease.SineInOut => EaseInOut(Ease.SineIn, t),
        Ease.CircInOut => EaseInOut(Ease.CircIn, t),
        Ease.BackInOut => EaseInOut(Ease.BackIn, t),
        Ease.ElasticOut => t is <= 0 or >= 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3) + 1,
        _ => BounceOut(t),
    };

    /// <summary>
    /// Runs the curve backwards and upside down: QuadOut at 0.25 is 1 - 0.75 * 0.75 = 0.4375.
    /// </summary>
    static float EaseOut(Ease easeIn, float t) => 1 - easeIn.GetProgress(1 - t);
    /// <summary>
    /// Squeezes the curve into the first half and its mirror image into the second, so both meet at
    /// 0.5. QuadInOut at 0.75 is 1 - 0.5 * 0.5 / 2 = 0.875.
    /// </summary>
    static float EaseInOut(Ease easeIn, float t) => t < 0.5f ? easeIn.GetProgress(t * 2) / 2 : 1 - easeIn.GetProgress(2 - t * 2) / 2;

    static float BounceOut(float t)
    {
        // The steepness is 2.75 squared, so the first parabola reaches exactly 1 at t = part.
        const float steepness = 7.5625f, part = 1 / 2.75f;
        // Each height is 1 minus steepness times the squared half-width of its arc, so
        // neighbouring arcs meet at 1. The second gives 7.5625 * (0.5 / 2.75)² + 0.75 = 1 at both
        // ends.
        var (middle, height) = t switch
        {
            < part => (0f, 0f),
            < 2 * part => (1.5f * part, 0.75f),
            < 2.5f * part => (2.25f * part, 0.9375f),
            _ => (2.625f * part, 0.984375f),
        };
        return steepness * (t - middle) * (t - middle) + height;
    }
}
