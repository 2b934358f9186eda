namespace KVNSDK;

/// <summary>
/// Pauses the game and its input for a moment. If pauses overlap, the first one stores the game's state and the last one restores it.
/// </summary>
sealed class ShortPause
{
    int openPauses;
    float timeScale;
    bool wasPaused;
    EventSystem? input;

    static bool IsPausedByGame =>
        GameFrameWorkMono.GetInstance() is { CurrentPauseState: PauseState.Pause, CurrentPauseSource: PauseSource.ActiveTriggerPause };

    public void PauseTimeAndInput()
    {
        if (openPauses++ > 0) return;
        (timeScale, wasPaused, input) = (Clock.TimeScale, IsPausedByGame, EventSystem.Current);
        Clock.TimeScale = 0;
        if (input != null) input.Enabled = false;
    }

    public void RestoreTimeAndInput()
    {
        if (--openPauses > 0) return;
        // Restore the time scale only if the game itself has neither resumed nor paused since then.
        if (Clock.TimeScale == 0 && (wasPaused || !IsPausedByGame)) Clock.TimeScale = timeScale;
        if (input is { IsAlive: true }) input.Enabled = true;
    }
}
