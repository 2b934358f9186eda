using System.Numerics;

namespace Engine;

/// <summary>
/// The real game without a window: the same scenes, widgets, touches and saves, stepped as fast as the
/// machine allows. One at a time in a process.
/// </summary>
public sealed class HeadlessGame : IDisposable
{
    public const float FrameTime = 1 / 60f;

    public HeadlessGame(GameOptions options)
    {
        Game.Start(options, clock: null);
        Input.Add(Touch);
        App.HasFocus = true;
    }

    /// <summary>The fingers and keys of this game.</summary>
    public ScriptedInput Touch { get; } = new();

    public void Step(int frames = 1, float seconds = FrameTime)
    {
        for (var i = 0; i < frames && !App.IsQuitting; i++)
        {
            Frame.Step(seconds);
            // The network can't hurry: while it is asked for something, frames last as long as they say.
            if (WebRequest.IsAnyOut) MainThread.WaitForPosted(seconds);
        }
    }

    /// <summary>Steps until a condition holds; false when the game time ran out first.</summary>
    public bool StepUntil(Func<bool> condition, float mostSeconds = 30)
    {
        for (var left = mostSeconds; left > 0; left -= FrameTime)
        {
            if (condition()) return true;
            Step();
        }
        return condition();
    }

    /// <summary>The player looks at another program, or comes back.</summary>
    public void SetFocus(bool isHere)
    {
        if (isHere == App.HasFocus) return;
        App.HasFocus = isHere;
        if (!isHere) Input.ReleaseAll();
        HookList.RunFocus(isHere);
    }

    public void SetMinimised(bool isHidden) => HookList.RunPause(isHidden);

    /// <summary>Presses an element and lets go, as a player would.</summary>
    public void Tap(SceneObject target) => Tap(ScriptedInput.CentreOf(target));

    public void Tap(Vector2 point)
    {
        Touch.Press(point);
        Step();
        Touch.Release(point);
        Step();
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Touch.Press(from);
        Step();
        for (var i = 1; i <= frames; i++)
        {
            Touch.Move(Vector2.Lerp(from, to, i / (float)frames));
            Step();
        }
        Touch.Release(to);
        Step();
    }

    public void Dispose() => Frame.Quit();
}
