namespace GameFramework;

/// <summary>
/// Combines three causes of a pause into one state: the window has lost the focus, the system has suspended the program, or the
/// game has paused itself. Sends a message whenever this state changes.
/// </summary>
public sealed partial class GameFrameWorkMono : Component
{
    static GameFrameWorkMono? instance;

    /// <summary>The ID of the main thread, or 0 before <see cref="Init"/> was called.</summary>
    public static int MainThreadId { get; private set; }

    static GameFrameWorkMono() => App.Exited += () => (instance, MainThreadId) = (null, 0);

    public PauseState CurrentPauseState { get; private set; }
    /// <summary>The cause of the current pause. After the game has resumed, the cause of the last pause.</summary>
    public PauseSource CurrentPauseSource { get; private set; }
    /// <summary>Whether <see cref="Init"/> was called. Before that, changes of focus and pause are ignored.</summary>
    public bool IsInited { get; private set; }
    public bool IsFocused { get; private set; } = true;

    public static GameFrameWorkMono GetInstance()
    {
        if (instance is { IsAlive: true }) return instance;
        var host = Scenes.Find(nameof(GameFrameWorkMono));
        if (host == null)
        {
            host = new(nameof(GameFrameWorkMono));
            host.KeepAcrossScenes();
        }
        return instance = host.Add<GameFrameWorkMono>();
    }

    /// <summary>Must be called once when the program starts, on the main thread.</summary>
    public static void Init()
    {
        Log.Info("初始化GameFrameWorkMono");
        GetInstance().IsInited = true;
        MainThreadId = Environment.CurrentManagedThreadId;
    }

    protected override void OnFocus(bool focused)
    {
        if (!IsInited) return;
        if (focused != IsFocused)
        {
            IsFocused = focused;
            MsgDispatcher.SendMessage(GlobalEventType.GameFocus, focused);
        }
        SetPause(!focused, PauseSource.AppFocus);
    }

    protected override void OnPause(bool paused)
    {
        if (IsInited) SetPause(paused, PauseSource.AppPause);
    }

    /// <summary>
    /// Pauses or resumes the game. A pause can only be ended by its own cause or a stronger one: a game that paused itself doesn't resume just
    /// because the window has the focus again.
    /// </summary>
    public void SetPause(bool pause, PauseSource source)
    {
        if (pause) Pause(source);
        else if (CurrentPauseState == PauseState.Pause && source >= CurrentPauseSource) Resume(source);
    }

    void Pause(PauseSource source)
    {
        if (CurrentPauseState == PauseState.Pause)
        {
            if (source > CurrentPauseSource) CurrentPauseSource = source;
            return;
        }
        (CurrentPauseState, CurrentPauseSource) = (PauseState.Pause, source);
        MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, true, source);
    }

    void Resume(PauseSource source)
    {
        CurrentPauseState = PauseState.Normal;
        CLog.DefaultLog(source == CurrentPauseSource
            ? $"GamePause：游戏继续  来源[{source}]"
            : $"GamePause：被更高优先级来源解除暂停  来源[{source}]  当前状态来源[{CurrentPauseSource}]");
        MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, false, CurrentPauseSource);
    }
}
