namespace KVNSDK;

/// <summary>
/// Keeps game and input still for a moment. Of overlapping pauses the first remembers how the game was, and
/// the last restores it.
/// </summary>
sealed class ShortPause
{
    int running;
    float timeScale;
    bool wasPaused;
    EventSystem? input;

    static bool IsPausedByGame =>
        GameFrameWorkMono.GetInstance() is { CurrentPauseState: PauseState.Pause, CurrentPauseSource: PauseSource.ActiveTriggerPause };

    public void Begin()
    {
        if (running++ > 0) return;
        (timeScale, wasPaused, input) = (Clock.TimeScale, IsPausedByGame, EventSystem.Current);
        Clock.TimeScale = 0;
        if (input != null) input.Enabled = false;
    }

    public void End()
    {
        if (--running > 0) return;
        // The game may have gone on by itself meanwhile, or have paused.
        if (Clock.TimeScale == 0 && (wasPaused || !IsPausedByGame)) Clock.TimeScale = timeScale;
        if (input is { IsAlive: true }) input.Enabled = true;
    }
}
