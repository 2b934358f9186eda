using System.Numerics;

namespace Engine;

/// <summary>
/// Runs the real game without a window, with the same scenes, widgets, input and saves, as fast as the machine allows. Only one can run
/// in a process at a time.
/// </summary>
public sealed class HeadlessGame : IDisposable
{
    public const float FrameTime = 1 / 60f;

    public HeadlessGame(GameOptions options)
    {
        Game.Start(options, clock: null);
        Input.AddDevice(Touch);
        App.HasFocus = true;
    }

    /// <summary>Simulates the player's touches and keys.</summary>
    public ScriptedInput Touch { get; } = new();

    public void Step(int frames = 1, float seconds = FrameTime)
    {
        for (var i = 0; i < frames && !App.IsQuitting; i++)
        {
            Frame.Step(seconds);
            // Network requests need real time. While one is running, let each frame last as long as in the real game.
            if (WebRequest.IsAnyWaiting) MainThread.WaitForContinuation(seconds);
        }
    }

    /// <summary>Runs frames until a condition is true. Returns false if it isn't after <paramref name="mostSeconds"/> of game time.</summary>
    public bool StepUntil(Func<bool> condition, float mostSeconds = 30)
    {
        for (var left = mostSeconds; left > 0; left -= FrameTime)
        {
            if (condition()) return true;
            Step();
        }
        return condition();
    }

    /// <summary>Simulates that the player switches to another program, or back to the game.</summary>
    public void SetFocus(bool isHere)
    {
        if (isHere == App.HasFocus) return;
        App.HasFocus = isHere;
        if (!isHere) Input.TryReleaseAll();
        HookList.RunFocusHooks(isHere);
    }

    public void SetMinimised(bool isHidden) => HookList.RunPauseHooks(isHidden);

    /// <summary>Presses and releases a widget or an object of the world at its centre.</summary>
    public void Tap(SceneObject target) => Tap(ScriptedInput.GetScreenPosition(target));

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
