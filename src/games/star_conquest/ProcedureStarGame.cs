/*
 * Runs the game between preloading and exit. OnEnter adds the listeners before it starts the
 * modules and loads the scene, OnUpdate counts the play time, and the message ReadyExitGame leads
 * to ProcedureExitGame. OnLeave removes both listeners, so each entry has to be matched by one
 * leave, or the handlers would stay registered.
 */
namespace Proj_rivo;

/// <summary>The state in which the game runs: from loading its scene until the player leaves for another game.</summary>
public sealed class ProcedureStarGame : ProcedureBase
{
    const string GameScene = "GamePlay";
    const int ReportedSeconds = 30;

    IFsm<IProcedureManager> procedureFsm = null!;
    float playTimeAccum;

    /// <summary>
    /// Keep the state machine, because OnReadyExitGame only receives the arguments of a message but
    /// needs it to change the state.
    /// </summary>
    public override void OnInit(IFsm<IProcedureManager> fsm) => procedureFsm = fsm;

    public override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.ReadyExitGame, OnReadyExitGame);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
        ReportManager.Instance?.StartGameModel(MineGameModel.None);
        GameStartEntry.EnterGame = true;
        GlobalData.CheckNewDay();
        BeginGame();
    }

    static void BeginGame()
    {
        ServerTimeModule.InitTimeModule();
        ItemBagControl.I.RegisterShopProducts();
        Log.Info("显示主UI");
        LoadPrefabControl.I.InitPreAsset();
        UIControl.I.InitActivityUI();
        ResLoadHelper.LoadScene(GameScene, static _ => MsgDispatcher.SendMessage(Constant.Event.LoadGameScreen));
        RedDot.RedDotControl.I.InitRedDot(RedDot.DetectType.PerSecond);
    }

    public override void OnUpdate(IFsm<IProcedureManager> fsm, float elapse, float realElapse)
    {
        base.OnUpdate(fsm, elapse, realElapse);
        ReportPlayTime(elapse, flush: false);
    }

    void OnGamePause(object?[]? args)
    {
        // No frame has passed here, so add 0 seconds and only report what has accumulated.
        if (args.TryReadIfPresent(out bool isPaused) && isPaused) ReportPlayTime(0, flush: true);
    }

    /// <summary>Adds `seconds` to the play time, and reports it every 30 seconds, or at once if `flush` is true.</summary>
    void ReportPlayTime(float seconds, bool flush)
    {
        playTimeAccum += seconds;
        // At 30.4 seconds, 30 are reported and 0.4 are kept. A flush at 12.7 reports 12 and keeps
        // 0.7, and a flush at 0.6 reports nothing.
        var due = flush ? (int)playTimeAccum : playTimeAccum < ReportedSeconds ? 0 : ReportedSeconds;
        if (due == 0) return;
        ReportManager.Instance?.ReportGamePlayTime(due);
        playTimeAccum -= due;
    }

    void OnReadyExitGame(object?[]? args)
    {
        // Send this before the state changes, so that its listeners still run while the game's
        // state is active.
        MsgDispatcher.SendMessage(GameFramework.GlobalEventType.MineGameExitLogic);
        ChangeState<ProcedureExitGame>(procedureFsm);
    }

    public override void OnLeave(IFsm<IProcedureManager> fsm, bool isShutdown)
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        MsgDispatcher.RemoveEventListener(GameFramework.GlobalEventType.ReadyExitGame, OnReadyExitGame);
        base.OnLeave(fsm, isShutdown);
    }
}
