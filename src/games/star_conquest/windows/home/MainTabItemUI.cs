using Proj_rivo.Player;
using Proj_rivo.Shop;

namespace Proj_rivo.Home;

/// <summary>The page where tools are bought.</summary>
public sealed class MainTabItemUI : BaseUI
{
    readonly List<(Label Label, int Gold)> prices = [];
    LocalDataManager localData = null!;
    Label txt_ice = null!, txt_fire = null!, txt_stone = null!, txt_boom = null!, txt_eye = null!;

    public MainTabItemUI() => OpenAnim = EUIAnim.FadeIn;

    protected override void InitializeComponent()
    {
        txt_ice = Get<Label>(nameof(txt_ice));
        txt_fire = Get<Label>(nameof(txt_fire));
        txt_stone = Get<Label>(nameof(txt_stone));
        txt_boom = Get<Label>(nameof(txt_boom));
        txt_eye = Get<Label>(nameof(txt_eye));
    }

    protected override void Awake()
    {
        localData = GameModule.LocalData;
        TellLevels();
        RefreshItemNum(null);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        MsgDispatcher.AddEventListener(GlobalEventType.ToolChange, RefreshItemNum);
        Sell("btn_ice", ToolType.Ice, 250, () => localData.iceNum);
        Sell("btn_fire", ToolType.Fire, 250, () => localData.supportNum);
        Sell("btn_stone", ToolType.Stone, 300, () => localData.upgradeNum);
        Sell("btn_boom", ToolType.Boom, 300, () => localData.toolNum4);
        Sell("btn_eye", ToolType.Eye, 300, () => localData.toolNum5);
    }

    /// <summary>It may be bought before, but whoever buys it shall know.</summary>
    void TellLevels()
    {
        string[] tools = ["btn_ice", "btn_fire", "btn_stone", "btn_boom", "btn_eye"];
        for (var i = 0; i < tools.Length; i++)
        {
            var (level, cover) = (LevelControl.I.array_toolLevel[i], Get(tools[i]).Parent!.Find("Sign/Lock")!);
            cover.SetActive(LevelControl.I.CurLevel < level);
            cover.Find("Level")!.Get<Label>()!.Text = GameModule.Lang.Get("startUI/level") + level;
        }
    }

    void Sell(string name, ToolType tool, int price, Func<int> count)
    {
        var button = Get<Button>(name);
        var label = button.Object.GetBelow<Label>()!;
        label.ShowPrice(price);
        prices.Add((label, price));
        button.AddClick(() =>
        {
            if (!PlayerControl.I.ChangeToolCount(ToolType.Gold, -price)) return;
            EffectControl.I.SpendMoney(button.Object);
            PlayerControl.I.ChangeToolCount(tool, 1);
            localData.OnSave();
            GameModule.ADHelper.ReportToolGet((int)tool, 3, 1, count(), Constant.Global.CoinCost);
            GameModule.ADHelper.ReportToolCost(ItemHelper.CoinItemId, 1, price, localData.goldNum);
        });
    }

    public void RefreshItemNum(object?[]? args)
    {
        txt_ice.Text = localData.iceNum.ToString();
        txt_fire.Text = localData.supportNum.ToString();
        txt_stone.Text = localData.upgradeNum.ToString();
        txt_boom.Text = localData.toolNum4.ToString();
        txt_eye.Text = localData.toolNum5.ToString();
        foreach (var (label, gold) in prices) label.ShowPrice(gold);
    }

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.ToolChange, RefreshItemNum);
        base.Dispose();
    }
}
