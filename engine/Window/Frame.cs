namespace Engine;

/// <summary>The order of everything in one frame.</summary>
static class Frame
{
    const float LongestFrame = 0.25f;
    const int MaxFixedSteps = 10;

    static double fixedRest;

    /// <summary>One frame that lasts so many seconds; draw makes the picture where there is a window.</summary>
    public static void Step(float seconds, Action? draw = null)
    {
        MainThread.Enter();
        Intermission.Update();
        Clock.Advance(MathF.Min(seconds, LongestFrame));
        Input.BeginFrame();
        if (!Intermission.IsOn) Scenes.LoadWaiting();
        HookList.RunStarts();
        RunFixedSteps();
        Input.DeliverKeys();
        LayoutQueue.Run();
        EventSystem.Current?.Deliver();
        HookList.RunFrames();
        Scheduler.Run();
        Tween.RunAll();
        HookList.RunStarts();
        HookList.RunLateFrames();
        LayoutQueue.Run();
        SoundOutput.Update();
        draw?.Invoke();
        Scheduler.RunEndOfFrame();
    }

    static void RunFixedSteps()
    {
        fixedRest += Clock.Delta;
        for (var steps = 0; fixedRest >= Clock.FixedStep && steps < MaxFixedSteps; steps++)
        {
            fixedRest -= Clock.FixedStep;
            HookList.RunFixedSteps();
            Physics.Step(Clock.FixedStep);
        }
        if (fixedRest >= Clock.FixedStep) fixedRest = 0;
    }

    public static void Quit()
    {
        var hasFocus = App.HasFocus && !Intermission.IsOn;
        Intermission.Reset();
        // Whoever tells of what has passed does so when the focus goes.
        if (hasFocus) HookList.RunFocus(false);
        HookList.RunQuit();
        Preferences.Save();
        Reset();
    }

    /// <summary>Ends everything, so that the program can start anew in this process.</summary>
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
