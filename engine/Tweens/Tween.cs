using System.Numerics;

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

public enum Loop { Restart, BackAndForth }

/// <summary>
/// A value on its way. Tweens move after OnFrame; a new one never stops an older one on the same target; a
/// tween whose target has gone ends quietly, without its completion.
/// </summary>
public abstract partial class Tween : IOperation
{
    public bool IsDone { get; protected set; }
    public bool IsPlaying { get; protected set; }

    public abstract Tween SetEase(Ease ease);
    /// <summary>How often it runs in all; -1 is for ever.</summary>
    public abstract Tween SetLoops(int times, Loop loop = Loop.Restart);
    public abstract Tween SetDelay(float seconds);
    /// <summary>Runs on, whatever the time scale.</summary>
    public abstract Tween SetUnscaled();
    /// <summary>Stays usable after its end: <see cref="Restart"/> runs it again.</summary>
    public abstract Tween Keep();
    public abstract Tween WhenStarted(Action action);
    public abstract Tween WhenDone(Action action);
    public abstract Tween WhenStepped(Action action);
    public abstract void Play();
    public abstract void Pause();
    public abstract void Restart();
    /// <summary>Ends it where it is, or at its end with its completion.</summary>
    public abstract void Kill(bool complete = false);

    /// <summary>Ends every tween of this target.</summary>
    public static void KillAllOf(object target) => throw new NotImplementedException();
    internal static void RunAll() { }
    internal static void Reset() { }
}

/// <summary>A tween of one value whose end may be changed while it runs or before it restarts.</summary>
public abstract class Tween<T> : Tween where T : struct
{
    public abstract Tween<T> From(T start);
    public abstract Tween<T> ChangeEnd(T end);
}

/// <summary>Tweens, waits and calls one after another or side by side.</summary>
public abstract class TweenSequence : Tween
{
    public static TweenSequence Create(object? owner = null) => throw new NotImplementedException();
    public abstract TweenSequence Then(Tween next);
    /// <summary>Beside the one added last.</summary>
    public abstract TweenSequence With(Tween beside);
    public abstract TweenSequence ThenWait(float seconds);
    public abstract TweenSequence ThenCall(Action action);
}

/// <summary>Starts tweens: "window.TweenScale(Vector3.One, 0.3f).SetEase(Ease.BackOut)".</summary>
public static class Tweens
{
    public static Tween<Vector3> TweenPosition(this SceneObject target, Vector3 end, float seconds) => throw new NotImplementedException();
    public static Tween<Vector3> TweenLocalPosition(this SceneObject target, Vector3 end, float seconds) => throw new NotImplementedException();
    public static Tween<Vector3> TweenScale(this SceneObject target, Vector3 end, float seconds) => throw new NotImplementedException();
    /// <summary>Turns to angles in degrees the short way.</summary>
    public static Tween<Quaternion> TweenAngles(this SceneObject target, Vector3 end, float seconds) => throw new NotImplementedException();
    public static Tween<Quaternion> TweenLocalAngles(this SceneObject target, Vector3 end, float seconds) => throw new NotImplementedException();
    public static Tween<Quaternion> TweenLookAt(this SceneObject target, Vector3 point, float seconds, Vector3? up = null) => throw new NotImplementedException();
    public static Tween<Vector2> TweenPosition(this Area target, Vector2 end, float seconds) => throw new NotImplementedException();
    public static Tween<Vector2> TweenSize(this Area target, Vector2 end, float seconds) => throw new NotImplementedException();
    public static Tween<float> TweenAlpha(this CanvasGroup target, float end, float seconds) => throw new NotImplementedException();
    public static Tween<float> TweenAlpha(this Graphic target, float end, float seconds) => throw new NotImplementedException();
    public static Tween<Vector4> TweenColour(this Graphic target, Colour end, float seconds) => throw new NotImplementedException();
    /// <summary>Any number: read once at the start, then written every frame.</summary>
    public static Tween<float> TweenValue(object owner, Func<float> get, Action<float> set, float end, float seconds) => throw new NotImplementedException();
}
