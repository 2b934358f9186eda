using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The real window and its loop. Nothing that runs without a window may touch this class.</summary>
sealed class GameWindow
{
    readonly RenderQueue lists = new();
    readonly GpuRenderer picture = new();
    readonly RenderQuality quality = new(GpuWork.IsSoftware());
    readonly WindowInput input = new();
    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly Action draw;
    DateTime started = DateTime.UtcNow;
    TimeSpan begun;
    Viewport area;
    Scene? shown;
    RenderWarmUp? rehearsal;
    bool hasPause;

    GameWindow() => draw = Draw;

    public static bool IsOpen { get; private set; }
    /// <summary>How finely the latest picture was drawn.</summary>
    public static RenderQuality.Step Fineness { get; private set; }

    /// <summary>Runs the game until the player leaves; the exit code of the program.</summary>
    public static int Run(GameOptions options)
    {
        LogFile.Open(options.DataFolder ?? App.DefaultDataFolder());
        LinuxSound.TakeMoreAhead();
        TextWarmUp.Start();
        if (!WindowSize.Open(options.Title, out var problem))
        {
            StartError.Report(problem);
            return 1;
        }
        IsOpen = true;
        try
        {
            new GameWindow().Loop(options);
            return 0;
        }
        finally
        {
            IsOpen = false;
            Raylib.CloseWindow();
            LogFile.Close();
        }
    }

    void Loop(GameOptions options)
    {
        Measure();
        // Until the first scene is there: what the window holds now may be anything.
        Clear.All(Colour.Black);
        Raylib.SwapScreenBuffer();
        Game.Start(options, () => watch.Elapsed.TotalSeconds);
        WindowIcon.Set(options.Icon);
        Input.Add(input);
        using var signals = new QuitSignals();
        try
        {
            for (var before = watch.Elapsed; !App.IsQuitting;)
            {
                var now = begun = watch.Elapsed;
                FollowCalendar();
                // Nobody shall miss what happens before the first picture.
                if (!hasPause) Frame.Step(rehearsal != null ? 0 : (float)(now - before).TotalSeconds, draw);
                before = now;
                FinishFrame(now);
            }
        }
        finally
        {
            Frame.Quit();
            picture.Unload();
            input.Dispose();
        }
    }

    void Draw()
    {
        Measure();
        Fineness = quality.Current;
        lists.SmallSize = Fineness.SmallSize;
        GpuTexture.UploadNext();
        if (WarmUp()) return;
        lists.Collect();
        picture.Draw(lists, area, Fineness);
        GpuWork.WaitUntilDrawn();
        quality.Update(Scenes.Active, (float)(watch.Elapsed - begun).TotalMilliseconds, watch.Elapsed.TotalSeconds);
        Screenshots.Take(area);
        Raylib.SwapScreenBuffer();
    }

    /// <summary>Until all that a new scene shows is at hand, the window keeps the picture before.</summary>
    bool WarmUp()
    {
        const float longest = 0.03f;
        // A screenshot doesn't wait: the program may end with this frame.
        if (Game.WantedShot != null) (shown, rehearsal) = (Scenes.Active, null);
        if (shown != Scenes.Active)
        {
            // To build the scene was work enough for this frame.
            shown = Scenes.Active;
            rehearsal = new(() => (watch.Elapsed - begun).TotalSeconds > longest);
            return true;
        }
        if (rehearsal == null) return false;
        lists.SeesAll = true;
        lists.Collect();
        lists.SeesAll = false;
        rehearsal.Begin();
        picture.Draw(lists, area, Fineness, rehearsal);
        if (!rehearsal.IsIncomplete) rehearsal = null;
        return true;
    }

    /// <summary>Our own seconds stand still while the machine sleeps, and know nothing of a clock that is set.</summary>
    void FollowCalendar()
    {
        var start = DateTime.UtcNow - watch.Elapsed;
        var jump = start - started;
        if (jump.Duration() < TimeSpan.FromSeconds(2)) return;
        started = start;
        Clock.SetUtcNow(Clock.UtcNow + jump);
    }

    void Measure()
    {
        area = Viewport.FitToWindow(Screen.Size, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Screen.PixelScale = (float)area.Height / Screen.Height;
    }

    /// <summary>
    /// Waits for the next frame's time and reads the window's events meanwhile: a quick press between two
    /// readings would go unseen.
    /// </summary>
    void FinishFrame(TimeSpan begun)
    {
        // A little less than a whole frame: where the display sets the pace, a late start would miss its turn.
        const double oneLook = 0.004, part = 0.97;
        var end = begun.TotalSeconds + part / Math.Clamp(hasPause ? 10 : App.TargetFrameRate, 1, 1000);
        do
        {
            if (end - watch.Elapsed.TotalSeconds is > 0 and var left) Raylib.WaitTime(Math.Min(left, oneLook));
            ReadEvents();
        }
        while (watch.Elapsed.TotalSeconds < end && !App.IsQuitting);
    }

    void ReadEvents()
    {
        Raylib.PollInputEvents();
        input.Gather(ToScreen(Raylib.GetMousePosition()));
        if (Raylib.WindowShouldClose()) App.Quit();

        var focused = (bool)Raylib.IsWindowFocused();
        if (focused != App.HasFocus)
        {
            App.HasFocus = focused;
            if (!focused) input.ReleaseAll();
            HookList.RunFocus(focused);
        }
        var hidden = (bool)Raylib.IsWindowMinimized();
        if (hidden != hasPause)
        {
            Mixer.IsHeld = hasPause = hidden;
            HookList.RunPause(hidden);
        }
    }

    Vector2 ToScreen(Vector2 point)
    {
        // On some desktops a unit of the mouse is more than a pixel.
        var sharpness = (float)Raylib.GetRenderHeight() / Raylib.GetScreenHeight();
        return area.ToScreen(point * sharpness, Screen.Size, Raylib.GetRenderHeight());
    }
}
