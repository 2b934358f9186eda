using CommonGameModule;
using Proj_serka.Fight;
using Proj_serka.GameState;

namespace Proj_serka;

/// <summary>Starts the grid-fight game. Must be on the same object as a <see cref="GameStartEntry"/>.</summary>
public sealed class MineGameMain : IGameStart
{
    public override void InitPatchManager()
    {
        // Keep the screen dark until CharacterInfoUI.FightLoadOver, because there is nothing to see before the first level is loaded.
        Log.Info("游戏启动");
        LoadingUIShow();
    }

    public override void InitConfig(ResourcesInfo resources)
    {
        ConfigMgr.Instance.SetConfigABRes(resources);
        ConfigMgr.Instance.Initialize();
        InitConfigOver();
    }

    public override void MnieGameProjectSetting() => ReportManager.useReportType = UseReportType.ALL;

    public override void RegisterProcedure() =>
        GameFrameEntry.GetModule<ProcedureManager>().Register(new ProcedurePreLoad(), new ProcedureStarGame(), new ProcedureExitGame());

    public override void RegisterLogicCtr()
    {
        var logic = GameFrameEntry.GetModule<MineGameLogicModule>();
        logic.RegisterLogicCtr(ProcessControl.I);
        ProcessControl.I.InitProcedure();
        ConfigMgr.Instance.InitChanelData();
        GameStatisticsControl.I.OnInit();
        logic.RegisterLogicCtr(ItemControl.I);
        logic.RegisterLogicCtr(SkinControl.I);
        logic.RegisterLogicCtr(InsertControl.I);
        logic.RegisterLogicCtr(LevelControl.I);
        logic.RegisterLogicCtr(FightControl.I);
        logic.RegisterLogicCtr(BagControl.I);
        // Register GameStateControl last, because its first state loads the saved level, for which all other controls must be ready.
        logic.RegisterLogicCtr(GameStateControl.I);
    }

    public override void StartGame()
    {
        AudioDefine.PlayAudio(AudioDefine.music, AudioCompositeType.Single);
        GameFrameEntry.GetModule<ProcedureManager>().StartProcedure<ProcedurePreLoad>();
    }

    public override void SaveGame()
    {
        LevelManager.Instance.VarUp();
        GameStatisticsControl.I.Save();
    }
}
