using System.Collections;
using GameCollection;
using Proj_rivo.Home;

namespace Proj_rivo;

/// <summary>Starts star-conquest. The framework calls the methods of this class in turn.</summary>
public sealed class MineGameMain : IGameStart
{
    /// <summary>Opens the loading window, which stays open until the home page is shown.</summary>
    public override void InitPatchManager()
    {
        // Clear the cached modules. If code has looked one up between two games, it doesn't belong to this game.
        GameModule.ClearStatic();
        TransitionAnima.I.Show();
        UpdateManager.Instance.StartRoutine(OpenLoadingUI());
    }

    IEnumerator OpenLoadingUI()
    {
        Log.Info("OpenLoadingUI");
        yield return GameModule.UI.Show<Proj_peloLoadingUI>().AwaitIEnumerator();
        yield return null;
        LoadingUIShow();
    }

    public override void InitConfig(ResourcesInfo resources)
    {
        ConfigMgr.Instance.SetConfigABRes(resources);
        ConfigMgr.Instance.Initialize();
        InitConfigOver();
    }

    public override void MnieGameProjectSetting()
    {
        KVNSDKManager.Instance.IsIgnoreBackKey = false;
        ReportManager.useReportType = UseReportType.ALL;
    }

    public override void RegisterProcedure() =>
        GameFrameEntry.GetModule<ProcedureManager>().Register(new ProcedurePreLoad(), new ProcedureStarGame(), new ProcedureExitGame());

    /// <summary>Registers the controls in the order in which they are started and updated in every frame.</summary>
    public override void RegisterLogicCtr()
    {
        Register(ProcessControl.I);
        ProcessControl.I.InitProcedure();
        Register(WayLineControl.I);
        Register(LevelControl.I);
        Register(LoadPrefabControl.I);
        Register(AICampController.I);
        Register(Player.PlayerControl.I);
        Register(EffectControl.I);
        Register(GameControl.I);
        Register(SkillControl.I);
        Register(ItemBagControl.I);
        Register(RedDot.RedDotControl.I);
        Register(HeroControl.I);
        Register(UpgradeControl.I);
        Register(UIControl.I);
        ConfigMgr.Instance.InitConfig();

        static void Register(IControl control) => GameModule.MineGame.RegisterLogicCtr(control);
    }

    public override void StartGame()
    {
        LangFont.SetLangFont();
        GameFrameEntry.GetModule<ProcedureManager>().StartProcedure<ProcedurePreLoad>();
    }
}
