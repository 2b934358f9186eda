/*
 * Sells tools for gold. Awake sets the locks and collects the price labels, then OpenLater listens
 * for tool changes and binds a purchase to each button. RefreshItemNum redraws counts and prices,
 * first from Awake and later on ToolChange, so localData must be set before it runs.
 */
using Proj_rivo.Player;
using Proj_rivo.Shop;

namespace Proj_rivo.Home;

/// <summary>The page of the home menu that sells tools.</summary>
public sealed class MainTabItemUI : BaseUI
{
    /// <summary>
    /// Filled once in Awake, so that a refresh can update each price without searching the buttons
    /// again.
    /// </summary>
    readonly List<(Label Label, int Gold)> prices = [];
    LocalDataManager localData = null!;

    public MainTabItemUI() => OpenAnim = EUIAnim.FadeIn;

    protected override void Awake()
    {
        localData = GameModule.LocalData;
        UpdateToolLocks();
        foreach (var tool in Tool.All) prices.Add((GetToolButton(tool).GetInDescendants<Label>()!, tool.Price));
        RefreshItemNum(null);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        Listen(GlobalEventType.ToolChange, RefreshItemNum);
        foreach (var tool in Tool.All) BindBuyButton(tool);
    }

    /// <summary>Locks each tool until its level is reached, and shows that level.</summary>
    void UpdateToolLocks()
    {
        foreach (var tool in Tool.All)
        {
            var cover = GetToolButton(tool).Parent!.Find("Sign/Lock")!;
            var isLocked = !tool.IsOpen;
            cover.SetActive(isLocked);
            GetToolButton(tool).Get<Button>()!.IsInteractable = !isLocked;
            cover.Find("Level")!.Get<Label>()!.Text = GameModule.Lang.Get("startUI/level") + tool.Level;
        }
    }

    /// <summary>
    /// The tool's name is part of the node names here and in RefreshItemNum, so both must change
    /// together.
    /// </summary>
    SceneObject GetToolButton(Tool tool) => Get("btn_" + tool.Name);

    void BindBuyButton(Tool tool)
    {
        var button = GetToolButton(tool);
        button.Get<Button>()!.AddClick(() =>
        {
            // Payment comes first: if it fails, no tool is added, saved or reported.
            if (!PlayerControl.I.TryPayForPurchase(tool.Price, button)) return;
            GameModule.PlaySound(AudioDefine.gold01);
            PlayerControl.I.ChangeToolCount(tool.Type, 1);
            localData.OnSave();
            GameModule.ADHelper.ReportToolGet((int)tool.Type, 3, 1, localData.GetToolCount(tool), Constant.Global.CoinCost);
            GameModule.ADHelper.ReportToolCost(ItemHelper.CoinItemId, 1, tool.Price, localData.goldNum);
        });
    }

    /// <summary>
    /// Ignores its arguments, which exist only to fit the event listener; Awake therefore passes
    /// null.
    /// </summary>
    public void RefreshItemNum(object?[]? args)
    {
        foreach (var tool in Tool.All) Get<Label>("txt_" + tool.Name).Text = localData.GetToolCount(tool).ToString();
        foreach (var (label, gold) in prices) label.ShowPriceAndAffordability(gold);
    }
}
