namespace Engine;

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
    const float Overshoot = 1.70158f;

    /// <summary>How much of the way is done after a part of the time, both from 0 to 1; some eases swing past the ends.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.QuadIn => t * t,
        Ease.CubicIn => t * t * t,
        Ease.SineIn => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.CircIn => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
        Ease.BackIn => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.QuadOut => Turned(Ease.QuadIn, t),
        Ease.CubicOut => Turned(Ease.CubicIn, t),
        Ease.SineOut => Turned(Ease.SineIn, t),
        Ease.CircOut => Turned(Ease.CircIn, t),
        Ease.BackOut => Turned(Ease.BackIn, t),
        Ease.QuadInOut => Both(Ease.QuadIn, t),
        Ease.CubicInOut => Both(Ease.CubicIn, t),
        Ease.SineInOut => Both(Ease.SineIn, t),
        Ease.CircInOut => Both(Ease.CircIn, t),
        Ease.BackInOut => Both(Ease.BackIn, t),
        Ease.ElasticOut => t is <= 0 or >= 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3) + 1,
        _ => Bounce(t),
    };

    static float Turned(Ease easeIn, float t) => 1 - easeIn.At(1 - t);
    static float Both(Ease easeIn, float t) => t < 0.5f ? easeIn.At(t * 2) / 2 : 1 - easeIn.At(2 - t * 2) / 2;

    static float Bounce(float t)
    {
        const float steepness = 7.5625f, part = 1 / 2.75f;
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
