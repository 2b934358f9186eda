namespace GameFramework;

/// <summary>
/// Starts one game without the start-up scene, runs it and ends it: for a scene that holds this and the
/// game's <see cref="IGameStart"/> on one object.
/// </summary>
public sealed partial class GameStartEntry : Component
{
    /// <summary>Set by the game when play has begun: from then on a lost focus pauses.</summary>
    public static bool EnterGame;

    static GameStartEntry() => Game.Ended += () => EnterGame = false;

    public bool isShowInitGameLog = true;
    /// <summary>In a collection the chosen game's name takes its place.</summary>
    public string AppName = "";
    public int GameId = 3001;
    public LocalELangLibrary langLibrary = LocalELangLibrary.ZH_CN;
    public ELangType appDefaultLangType = ELangType.ZH_CN;
    /// <summary>Starts without saves and initialised controls.</summary>
    public bool m_Fastmode;
    /// <summary>Saves whenever the focus is lost.</summary>
    public bool m_AutoSaveData;

    /// <summary>The one on the same object, unless set.</summary>
    public IGameStart? game;

    bool updatesFramework, updatesResources, isExited;

    /// <summary>The game's tables are read.</summary>
    public bool IsConfigDone { get; private set; }

    protected override void OnFrame()
    {
        if (isExited) return;
        if (updatesResources) GameFrameEntry.ResourcesModuleUpdate(Clock.Delta, Clock.UnscaledDelta);
        if (updatesFramework) GameFrameEntry.Update(Clock.Delta, Clock.UnscaledDelta);
    }

    protected override void OnFocus(bool focused)
    {
        Tell("OnApplicationFocus：" + focused);
        if (!EnterGame) return;
        if (!GlobalData.IsLookVideo) MsgDispatcher.SendMessage(GlobalEventType.GamePause, !focused);
        if (focused || !m_AutoSaveData) return;
        Save();
        Tell("数据存储完成");
    }

    protected override void OnQuit() => Save();

    static void Save()
    {
        UserDataPrefs.OnSave();
        DataManagerPool.Instance.SaveData();
    }

    void Exit(object?[]? args)
    {
        Tell("客户端逻辑退出完成，开始释放资源");
        AudioManager.Instance.Destroy();
        isExited = true;
        Object.Destroy();
        UpdateManager.Instance.Object.Destroy();
        Save();
        MsgDispatcher.ClearEvent();
        EnterGame = false;
    }

    void Tell(string step)
    {
        if (isShowInitGameLog) CLog.Log(step);
    }
}
