namespace GameFramework;

public enum PauseState { Normal, Pause }

/// <summary>Who paused the game, the stronger the higher.</summary>
public enum PauseSource
{
    /// <summary>The window lost the focus.</summary>
    AppFocus,
    /// <summary>The system put the program aside.</summary>
    AppPause,
    /// <summary>The game itself.</summary>
    ActiveTriggerPause,
}
