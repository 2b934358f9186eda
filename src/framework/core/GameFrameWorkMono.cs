using System.Collections;

namespace GameFramework;

/// <summary>
/// Hears of focus and pause, makes one pause state out of them and of the game's own pauses, and tells
/// every change as a message. Does nothing per frame.
/// </summary>
public sealed class GameFrameWorkMono : Component
{
    static GameFrameWorkMono? instance;

    /// <summary>0 until <see cref="Init"/>.</summary>
    public static int MainThreadId { get; private set; }

    static GameFrameWorkMono() => App.Exited += () => (instance, MainThreadId) = (null, 0);

    public PauseState CurrentPauseState { get; private set; }
    /// <summary>Of the pause in force; a resume leaves it.</summary>
    public PauseSource CurrentPauseSource { get; private set; }
    /// <summary>Until then, focus and pause aren't heard.</summary>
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

    /// <summary>Once, when the program starts.</summary>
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

    /// <summary>A pause is lifted by its own source or a stronger one.</summary>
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

    // The table of service domains; the SDK's bridge asks for it where it is used at all.

    public DomainData DomainTable { get; private set; } = new();

    internal string DomainTableAddress { get; set; } = ServerAddress.DomainTable;

    public void LoadDomainConfig()
    {
        if (DomainTableAddress.Length > 0) StartRoutine(ReadDomainConfig());
    }

    public string GetDomain(string gameName, DType kind, string businessName) => DomainTable.GetValue(gameName, kind, businessName);

    IEnumerator ReadDomainConfig()
    {
        CLog.DefaultLog("加载域名表：ReadDomainConfig");
        var request = WebRequest.Get(DomainTableAddress);
        yield return request.Send();
        if (request.Error != WebError.None) yield break;
        try
        {
            var text = FileCryptoHelper.DecryptBytesToText(request.Bytes);
            CLog.DefaultLog("加载域名表成功");
            DomainTable = PlainJson.Read<DomainData>(text) ?? new();
        }
        catch (Exception failure)
        {
            Log.Error("加载域名错误:" + failure);
        }
    }
}
