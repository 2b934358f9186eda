using Proj_rivo.Home;

namespace Proj_rivo;

/// <summary>The bar with the purse, which comes and goes with the states of the game.</summary>
public sealed class UIControl : ControlBase<UIControl>, IControl
{
    TopInfoUI? topInfo;

    public bool ActiveUpdate { get; set; }
    public Label? GoldText => topInfo?.GoldText;

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        ActiveUpdate = false;
        instance = null;
    }

    public void RefreshTopInfoUIStatus()
    {
        switch (LevelControl.I.PlaySate)
        {
            case Constant.PlayStateEnum.StartUI or Constant.PlayStateEnum.Victory: ShowTopInfoUI(); break;
            case Constant.PlayStateEnum.Enter or Constant.PlayStateEnum.StartPlay: CloseTopInfoUI(); break;
        }
    }

    public void ShowTopInfoUI()
    {
        topInfo ??= GameModule.UI.Show<TopInfoUI>();
        topInfo.SetVisible(true);
    }

    public void CloseTopInfoUI() => topInfo?.SetVisible(false);
    public void RefreshTopInfoUI() => topInfo?.RefreshInfo();

    public void OpenActivityUI() => GameModule.UI.GetUI<ActivityUI>()?.ShowActivity();
    public void HideActivityUI() => GameModule.UI.GetUI<ActivityUI>()?.HideActivity();
    public void InitActivityUI() { }
}
