namespace Engine;

/// <summary>Runs one frame of the game: calls all systems in their fixed order.</summary>
static class Frame
{
    /// <summary>Longest frame in seconds. After a longer interruption the game continues from here instead of catching up.</summary>
    const float LongestFrame = 0.25f;
    const int MaxFixedSteps = 10;
    /// <summary>Longest time in seconds that the program continues after its last save. The next start waits for its end.</summary>
    const float LongestEnd = 2;

    /// <summary>Seconds of game time for which the fixed steps are still to be run.</summary>
    static double fixedRest;

    /// <summary>Advances the game by one frame of the given length. <paramref name="draw"/> renders it, and is null if there is no window.</summary>
    public static void Step(float seconds, Action? draw = null)
    {
        MainThread.InstallContext();
        Intermission.Update();
        Clock.Advance(MathF.Min(seconds, LongestFrame));
        Input.BeginFrame();
        if (!Intermission.IsOn) Scenes.LoadRequestedScenes();
        HookList.RunStartHooks();
        RunFixedSteps();
        Input.DeliverKeyPresses();
        LayoutQueue.RunRequestedLayouts();
        EventSystem.Current?.DeliverInput();
        HookList.RunFrameHooks();
        Scheduler.RunDueWork();
        Tween.UpdateAll();
        HookList.RunStartHooks();
        HookList.RunLateFrameHooks();
        LayoutQueue.RunRequestedLayouts();
        SoundOutput.Update();
        draw?.Invoke();
        Scheduler.RunEndOfFrameWork();
    }

    static void RunFixedSteps()
    {
        fixedRest += Clock.Delta;
        for (var steps = 0; fixedRest >= Clock.FixedStep && steps < MaxFixedSteps; steps++)
        {
            fixedRest -= Clock.FixedStep;
            HookList.RunFixedStepHooks();
            Physics.Step(Clock.FixedStep);
        }
        if (fixedRest >= Clock.FixedStep) fixedRest = 0;
    }

    public static void Quit()
    {
        var hasFocus = App.HasFocus && !Intermission.IsOn;
        Intermission.Reset();
        // The game saves and sends its statistics when the window loses the focus, so raise that event before the end.
        if (hasFocus) HookList.RunFocusHooks(false);
        HookList.RunQuitHooks();
        MainThread.InstallContext();
        // The player no longer sees the game, so a battle must not continue.
        Clock.TimeScale = 0;
        for (var end = Clock.RealTime + LongestEnd; Clock.RealTime < end && App.IsFinishing();)
        {
            Step(HeadlessGame.FrameTime);
            MainThread.WaitForContinuation(HeadlessGame.FrameTime);
        }
        Preferences.Save();
        Reset();
    }

    /// <summary>Resets all systems, so that another game can start in the same process, as in tests.</summary>
    public static void Reset()
    {
        fixedRest = 0;
        Intermission.Reset();
        Scenes.Reset();
        Scheduler.Reset();
        Tween.Reset();
        Physics.Reset();
        SoundOutput.Reset();
        Input.Reset();
        WebRequest.AbortAll();
        Preferences.Reset();
        App.RaiseExited();
        LayoutQueue.Reset();
        GlyphAtlas.Reset();
    }
}
