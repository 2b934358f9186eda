/*
 * Offers extension methods that animate common properties, each passing a getter, a setter, an end
 * value and a duration to a private Start overload. The type of the value selects the overload,
 * which adds the matching interpolation and creates a ValueTween. Tween's constructor schedules
 * it, so callers needn't start it and can chain settings on the result. The start value is stored
 * at the first update after the delay, not when these methods are called.
 */
using System.Numerics;

namespace Engine;

/// <summary>Starts tweens of objects, widgets and any other values: "window.TweenScale(Vector3.One, 0.3f).SetEase(Ease.BackOut)".</summary>
public static class Tweens
{
    public static Tween<Vector3> TweenPosition(this SceneObject target, Vector3 end, float seconds) =>
        Start(target, static o => o.Position, static (o, v) => o.Position = v, end, seconds);
    public static Tween<Vector3> TweenLocalPosition(this SceneObject target, Vector3 end, float seconds) =>
        Start(target, static o => o.LocalPosition, static (o, v) => o.LocalPosition = v, end, seconds);
    public static Tween<Vector3> TweenScale(this SceneObject target, Vector3 end, float seconds) =>
        Start(target, static o => o.LocalScale, static (o, v) => o.LocalScale = v, end, seconds);
    /// <summary>
    /// Scales all three axes to the same number: 1.5 becomes (1.5, 1.5, 1.5).
    /// </summary>
    public static Tween<Vector3> TweenScale(this SceneObject target, float end, float seconds) => target.TweenScale(new Vector3(end), seconds);

    /// <summary>Rotates an object to the given angles in degrees, in the shorter direction.</summary>
    public static Tween<Quaternion> TweenAngles(this SceneObject target, Vector3 end, float seconds) => target.TweenRotation(Angles.ToRotation(end), seconds);
    /// <summary>
    /// The angles become a quaternion before the tween starts, so whole turns are lost: 360 degrees
    /// ends in the same orientation as 0.
    /// </summary>
    public static Tween<Quaternion> TweenLocalAngles(this SceneObject target, Vector3 end, float seconds) =>
        Start(target, static o => o.LocalRotation, static (o, v) => o.LocalRotation = v, Angles.ToRotation(end), seconds);
    /// <summary>
    /// TweenAngles ends up here too, after converting its degrees.
    /// </summary>
    public static Tween<Quaternion> TweenRotation(this SceneObject target, Quaternion end, float seconds) =>
        Start(target, static o => o.Rotation, static (o, v) => o.Rotation = v, end, seconds);

    public static Tween<Vector2> TweenPosition(this RectTransform target, Vector2 end, float seconds) =>
        Start(target, static a => a.AnchoredPosition, static (a, v) => a.AnchoredPosition = v, end, seconds);

    public static Tween<float> TweenAlpha(this CanvasGroup target, float end, float seconds) =>
        Start(target, static g => g.Alpha, static (g, v) => g.Alpha = v, end, seconds);
    /// <summary>
    /// Each write takes the current colour and replaces only its alpha, so changes that other code
    /// makes to red, green or blue meanwhile are kept.
    /// </summary>
    public static Tween<float> TweenAlpha(this Graphic target, float end, float seconds) =>
        Start(target, static g => g.Colour.A, static (g, v) => g.Colour = g.Colour.WithAlpha(v), end, seconds);

    /// <summary>Animates any number. It is read once at the start, and then written every frame.</summary>
    public static Tween<float> TweenValue(object owner, Func<float> get, Action<float> set, float end, float seconds) =>
        Start(owner, _ => get(), (_, v) => set(v), end, seconds);
    /// <summary>Animates any number of an object without allocating closures: "TweenValue(light, l => l.Range, (l, v) => l.Range = v, 8, 1)".</summary>
    public static Tween<float> TweenValue<O>(O owner, Func<O, float> get, Action<O, float> set, float end, float seconds) where O : class =>
        Start(owner, get, set, end, seconds);

    /// <summary>
    /// The share isn't clamped, so that Back and Elastic curves can pass the end: from 2 to 10, a
    /// share of 1.1 gives 10.8.
    /// </summary>
    static Tween<float> Start<O>(O owner, Func<O, float> get, Action<O, float> set, float end, float seconds) where O : class =>
        new ValueTween<O, float>(owner, get, set, static (a, b, t) => a + (b - a) * t, end, seconds);
    /// <summary>
    /// Vector2.Lerp doesn't clamp the share either, so overshooting curves work for vectors as
    /// well.
    /// </summary>
    static Tween<Vector2> Start<O>(O owner, Func<O, Vector2> get, Action<O, Vector2> set, Vector2 end, float seconds) where O : class =>
        new ValueTween<O, Vector2>(owner, get, set, Vector2.Lerp, end, seconds);
    static Tween<Vector3> Start<O>(O owner, Func<O, Vector3> get, Action<O, Vector3> set, Vector3 end, float seconds) where O : class =>
        new ValueTween<O, Vector3>(owner, get, set, Vector3.Lerp, end, seconds);
    /// <summary>
    /// Slerp turns at an even rate along the shorter arc, where a plain Lerp would vary in speed.
    /// From 0 to 270 degrees around one axis it therefore turns 90 degrees backwards.
    /// </summary>
    static Tween<Quaternion> Start<O>(O owner, Func<O, Quaternion> get, Action<O, Quaternion> set, Quaternion end, float seconds) where O : class =>
        new ValueTween<O, Quaternion>(owner, get, set, Quaternion.Slerp, end, seconds);
}
