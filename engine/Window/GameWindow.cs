using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The game's window and main loop. Code that also runs without a window must not use this class, because it loads Raylib.</summary>
sealed class GameWindow
{
    readonly RenderQueue lists = new();
    readonly GpuRenderer picture = new();
    readonly RenderQuality quality = new(GpuWork.UsesSoftwareRenderer());
    readonly WindowInput input = new();
    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly DataFolderLock folderLock;
    readonly Action draw;
    DateTime started = DateTime.UtcNow;
    TimeSpan begun;
    Viewport area;
    Scene? shown;
    RenderWarmUp? rehearsal;
    bool hasPause;

    GameWindow(DataFolderLock folderLock) => (this.folderLock, draw) = (folderLock, DrawFrame);

    public static bool IsOpen { get; private set; }
    /// <summary>Rendering quality of the latest frame.</summary>
    public static RenderQuality.Step Fineness { get; private set; }

    /// <summary>Opens the window and runs the game until the player quits. Returns the exit code of the program.</summary>
    public static int Run(GameOptions options)
    {
        var folder = options.DataFolder ?? App.GetChosenOrDefaultDataFolder();
        using var folderLock = new DataFolderLock(folder);
        if (!folderLock.TryLock(options.Title)) return 1;
        LogFile.Open(folder);
        LinuxSound.IncreaseBuffer();
        TextWarmUp.Start();
        if (!WindowOpener.TryOpenWindow(options.Title, out var problem))
        {
            StartError.Report(problem);
            return 1;
        }
        IsOpen = true;
        try
        {
            new GameWindow(folderLock).RunLoop(options);
            return 0;
        }
        finally
        {
            IsOpen = false;
            Raylib.CloseWindow();
            LogFile.Close();
        }
    }

    void RunLoop(GameOptions options)
    {
        UpdateViewport();
        // Show black until the first scene is loaded: a new window may contain random pixels.
        Clear.ClearColourAndDepth(Colour.Black);
        Raylib.SwapScreenBuffer();
        Game.Start(options, () => watch.Elapsed.TotalSeconds);
        WindowIcon.SetIcon(options.Icon);
        Input.AddDevice(input);
        using var signals = new QuitSignals();
        try
        {
            for (var before = watch.Elapsed; !App.IsQuitting;)
            {
                var now = begun = watch.Elapsed;
                AdjustToSystemClock();
                if (folderLock.TryConsumeRequest()) BringToFront();
                // The game's time stands still until the first image of a scene is visible, so that players don't miss its beginning.
                if (!hasPause) Frame.Step(rehearsal != null ? 0 : (float)(now - before).TotalSeconds, draw);
                before = now;
                WaitForNextFrame(now);
            }
        }
        finally
        {
            Frame.Quit();
            picture.Unload();
            input.Dispose();
        }
    }

    void DrawFrame()
    {
        UpdateViewport();
        Fineness = quality.Current;
        lists.SmallSize = Fineness.SmallSize;
        GpuTexture.UploadNextTexturePart();
        if (TryContinuePreparingScene()) return;
        lists.BuildDrawLists();
        picture.Draw(lists, area, Fineness);
        GpuWork.WaitUntilDrawn();
        quality.Update(Scenes.Active, (float)(watch.Elapsed - begun).TotalMilliseconds, watch.Elapsed.TotalSeconds);
        Screenshots.SaveRequestedScreenshot(area);
        Raylib.SwapScreenBuffer();
    }

    /// <summary>
    /// Uploads the textures and compiles the shaders of a new scene, spread over several frames. Returns true while it isn't ready. The
    /// window keeps showing its last image until then.
    /// </summary>
    bool TryContinuePreparingScene()
    {
        const float longest = 0.03f;
        // Don't delay a screenshot, because the program may end after this frame.
        if (Game.WantedShot != null) (shown, rehearsal) = (Scenes.Active, null);
        if (shown != Scenes.Active)
        {
            // Creating the scene has already taken long enough in this frame, so start to upload its textures in the next one.
            shown = Scenes.Active;
            rehearsal = new(() => (watch.Elapsed - begun).TotalSeconds > longest);
            return true;
        }
        if (rehearsal == null) return false;
        lists.SeesAll = true;
        lists.BuildDrawLists();
        lists.SeesAll = false;
        rehearsal.BeginFrame();
        picture.Draw(lists, area, Fineness, rehearsal);
        if (!rehearsal.IsIncomplete) rehearsal = null;
        return true;
    }

    /// <summary>Adjusts the game's date after the system clock was changed or the machine has slept. The stopwatch doesn't notice either.</summary>
    void AdjustToSystemClock()
    {
        var start = DateTime.UtcNow - watch.Elapsed;
        var jump = start - started;
        if (jump.Duration() < TimeSpan.FromSeconds(2)) return;
        started = start;
        Clock.SetUtcNow(Clock.UtcNow + jump);
    }

    static void BringToFront()
    {
        // Only restore a minimised window: Raylib would also make a maximised one smaller.
        if (Raylib.IsWindowMinimized()) Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    void UpdateViewport()
    {
        area = Viewport.CreateFittedToWindow(Screen.Size, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Screen.PixelScale = (float)area.Height / Screen.Height;
    }

    /// <summary>
    /// Waits until the next frame is due. Checks for input every few milliseconds while waiting, because Raylib misses a press that begins
    /// and ends between two checks.
    /// </summary>
    void WaitForNextFrame(TimeSpan begun)
    {
        // Wait slightly less than a whole frame. With vertical synchronisation, a late start would miss the display's next refresh.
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
        if (Raylib.WindowShouldClose()) App.Quit();

        var focused = (bool)Raylib.IsWindowFocused();
        if (focused != App.HasFocus)
        {
            App.HasFocus = focused;
            if (!focused) input.ReleaseKeysAndCancelPress();
            HookList.RunFocusHooks(focused);
        }
        var hidden = (bool)Raylib.IsWindowMinimized();
        if (hidden != hasPause)
        {
            Mixer.IsHeld = hasPause = hidden;
            HookList.RunPauseHooks(hidden);
        }
        // Read the mouse last: when the window loses the focus, Raylib releases the button. Unless the press was cancelled before, that is a click.
        // A minimised window has no size on Windows, and no valid mouse position.
        if (hasPause) input.DiscardShortPresses();
        else input.CollectEvents(ConvertMouseToScreen(Raylib.GetMousePosition()));
    }

    Vector2 ConvertMouseToScreen(Vector2 point)
    {
        // On high-resolution displays, one unit of the mouse position can be several pixels.
        var sharpness = (float)Raylib.GetRenderHeight() / Raylib.GetScreenHeight();
        return area.WindowToScreen(point * sharpness, Screen.Size, Raylib.GetRenderHeight());
    }
}
