using Proj_rivo.Player;
using Proj_rivo.Shop;

namespace Proj_rivo.Home;

/// <summary>The page where tools are bought.</summary>
public sealed class MainTabItemUI : BaseUI
{
    readonly List<(Label Label, int Gold)> prices = [];
    LocalDataManager localData = null!;

    public MainTabItemUI() => OpenAnim = EUIAnim.FadeIn;

    protected override void Awake()
    {
        localData = GameModule.LocalData;
        TellLevels();
        foreach (var tool in Tool.All) prices.Add((ButtonOf(tool).GetInDescendants<Label>()!, tool.Price));
        RefreshItemNum(null);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        MsgDispatcher.AddEventListener(GlobalEventType.ToolChange, RefreshItemNum);
        foreach (var tool in Tool.All) Sell(tool);
    }

    /// <summary>It may be bought before, but whoever buys it shall know.</summary>
    void TellLevels()
    {
        foreach (var tool in Tool.All)
        {
            var cover = ButtonOf(tool).Parent!.Find("Sign/Lock")!;
            var isLocked = !tool.IsOpen;
            cover.SetActive(isLocked);
            ButtonOf(tool).Get<Button>()!.IsInteractable = !isLocked;
            cover.Find("Level")!.Get<Label>()!.Text = GameModule.Lang.Get("startUI/level") + tool.Level;
        }
    }

    SceneObject ButtonOf(Tool tool) => Get("btn_" + tool.Name);

    void Sell(Tool tool)
    {
        var button = ButtonOf(tool);
        button.Get<Button>()!.AddClick(() =>
        {
            if (!PlayerControl.I.ChangeToolCount(ToolType.Gold, -tool.Price)) return;
            GameModule.PlaySound(AudioDefine.gold01);
            EffectControl.I.SpendMoney(button);
            PlayerControl.I.ChangeToolCount(tool.Type, 1);
            localData.OnSave();
            GameModule.ADHelper.ReportToolGet((int)tool.Type, 3, 1, localData.CountOf(tool), Constant.Global.CoinCost);
            GameModule.ADHelper.ReportToolCost(ItemHelper.CoinItemId, 1, tool.Price, localData.goldNum);
        });
    }

    public void RefreshItemNum(object?[]? args)
    {
        foreach (var tool in Tool.All) Get<Label>("txt_" + tool.Name).Text = localData.CountOf(tool).ToString();
        foreach (var (label, gold) in prices) label.ShowPrice(gold);
    }

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.ToolChange, RefreshItemNum);
        base.Dispose();
    }
}
