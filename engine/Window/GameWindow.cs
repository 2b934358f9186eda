using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The game's window and main loop. Code that also runs without a window must not use this class, because it loads Raylib.</summary>
sealed class GameWindow
{
    readonly RenderQueue renderQueue = new();
    readonly GpuRenderer renderer = new();
    readonly RenderQuality quality = new(GpuWork.UsesSoftwareRenderer());
    readonly WindowInput input = new();
    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly DataFolderLock folderLock;
    readonly Action draw;
    /// <summary>The system time at which <see cref="watch"/> was started.</summary>
    DateTime systemStart = DateTime.UtcNow;
    /// <summary>The time of <see cref="watch"/> at which the current frame began.</summary>
    TimeSpan frameStart;
    Viewport viewport;
    Scene? shownScene;
    /// <summary>Prepares a new scene for drawing. Null if the scene is ready.</summary>
    RenderWarmUp? warmUp;
    bool isMinimised;

    GameWindow(DataFolderLock folderLock) => (this.folderLock, draw) = (folderLock, DrawFrame);

    public static bool IsOpen { get; private set; }
    /// <summary>Rendering quality of the latest frame.</summary>
    public static RenderQuality.Step CurrentQuality { get; private set; }

    /// <summary>Opens the window and runs the game until the player quits. Returns the exit code of the program.</summary>
    public static int Run(GameOptions options)
    {
        var folder = options.DataFolder ?? App.GetChosenOrDefaultDataFolder();
        using var folderLock = new DataFolderLock(folder);
        if (!folderLock.TryLock(options.Title)) return 1;
        LogFile.Open(folder);
        NativeHeap.KeepFreedMemory();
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
            for (var lastStart = watch.Elapsed; !App.IsQuitting; lastStart = frameStart)
            {
                frameStart = watch.Elapsed;
                AdjustToSystemClock();
                if (folderLock.TryConsumeRequest()) BringToFront();
                // The game's time stands still until the first image of a scene is visible, so that players don't miss its beginning.
                if (!isMinimised) Frame.Step(warmUp != null ? 0 : (float)(frameStart - lastStart).TotalSeconds, draw);
                WaitForNextFrame();
            }
        }
        finally
        {
            // Close the window for the player at once: the upload of the last saves may take two more seconds.
            Mixer.IsPaused = true;
            Raylib.SetWindowState(ConfigFlags.HiddenWindow);
            Frame.Quit();
            renderer.Unload();
            input.Dispose();
        }
    }

    void DrawFrame()
    {
        UpdateViewport();
        CurrentQuality = quality.Current;
        renderQueue.SmallSize = CurrentQuality.SmallSize;
        GpuTexture.UploadNextTexturePart();
        if (TryContinuePreparingScene()) return;
        renderQueue.BuildDrawLists();
        renderer.Draw(renderQueue, viewport, CurrentQuality);
        GpuWork.WaitUntilDrawn();
        quality.Update(Scenes.Active, (float)(watch.Elapsed - frameStart).TotalMilliseconds, watch.Elapsed.TotalSeconds);
        Screenshots.SaveRequestedScreenshot(viewport);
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
        if (Game.RequestedScreenshot != null) (shownScene, warmUp) = (Scenes.Active, null);
        if (shownScene != Scenes.Active)
        {
            // Creating the scene has already taken long enough in this frame, so start to upload its textures in the next one.
            shownScene = Scenes.Active;
            warmUp = new(() => (watch.Elapsed - frameStart).TotalSeconds > longest);
            return true;
        }
        if (warmUp == null) return false;
        renderQueue.SeesAll = true;
        renderQueue.BuildDrawLists();
        renderQueue.SeesAll = false;
        warmUp.BeginFrame();
        renderer.Draw(renderQueue, viewport, CurrentQuality, warmUp);
        if (!warmUp.IsIncomplete) warmUp = null;
        return true;
    }

    /// <summary>Adjusts the game's date after the system clock was changed or the machine has slept. The stopwatch doesn't notice either.</summary>
    void AdjustToSystemClock()
    {
        var newStart = DateTime.UtcNow - watch.Elapsed;
        var jump = newStart - systemStart;
        if (jump.Duration() < TimeSpan.FromSeconds(2)) return;
        systemStart = newStart;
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
        viewport = Viewport.CreateFittedToWindow(Screen.Size, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Screen.PixelScale = (float)viewport.Height / Screen.Height;
    }

    /// <summary>
    /// Waits until the next frame is due. Checks for input every few milliseconds while waiting, because Raylib misses a press that begins
    /// and ends between two checks.
    /// </summary>
    void WaitForNextFrame()
    {
        // Wait slightly less than a whole frame. With vertical synchronisation, a late start would miss the display's next refresh.
        const double checkInterval = 0.004, frameShare = 0.97;
        var end = frameStart.TotalSeconds + frameShare / Math.Clamp(isMinimised ? 10 : App.TargetFrameRate, 1, 1000);
        do
        {
            // Raylib waits precisely, but keeps the processor busy for a part of the time. A minimised window can be less precise.
            if (isMinimised) Thread.Sleep(50);
            else if (end - watch.Elapsed.TotalSeconds is > 0 and var left) Raylib.WaitTime(Math.Min(left, checkInterval));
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
        if (hidden != isMinimised)
        {
            Mixer.IsPaused = isMinimised = hidden;
            HookList.RunPauseHooks(hidden);
        }
        // Read the mouse last: when the window loses the focus, Raylib releases the button. Unless the press was cancelled before, that is a click.
        // A minimised window has no size on Windows, and no valid mouse position.
        if (isMinimised) input.DiscardShortPresses();
        else input.CollectEvents(ConvertMouseToScreen(Raylib.GetMousePosition()));
    }

    Vector2 ConvertMouseToScreen(Vector2 point)
    {
        // On high-resolution displays, one unit of the mouse position can be several pixels.
        var sharpness = (float)Raylib.GetRenderHeight() / Raylib.GetScreenHeight();
        return viewport.WindowToScreen(point * sharpness, Screen.Size, Raylib.GetRenderHeight());
    }
}
