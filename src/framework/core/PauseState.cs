namespace GameFramework;

public enum PauseState { Normal, Pause }

/// <summary>The causes of a pause, weakest first. A pause can't be ended by a weaker cause.</summary>
public enum PauseSource
{
    /// <summary>The window has lost the focus.</summary>
    AppFocus,
    /// <summary>The operating system has suspended the program.</summary>
    AppPause,
    /// <summary>The game has paused itself.</summary>
    ActiveTriggerPause,
}
