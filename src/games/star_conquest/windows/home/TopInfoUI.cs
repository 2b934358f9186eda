namespace Proj_rivo.Home;

/// <summary>The bar with the purse. A press on it leads to the coins of the store.</summary>
public sealed class TopInfoUI : BaseUI
{
    LocalDataManager localData = null!;
    Label? txt_goldNum;

    public TopInfoUI() => UINode = EUINode.UIPopup;

    public Label? GoldText => txt_goldNum;

    protected override void InitializeComponent() => txt_goldNum = Get<Label>(nameof(txt_goldNum));

    protected override void Awake()
    {
        localData = GameModule.LocalData;
        Get("imgGoldClick").SetClick(static () =>
        {
            GameModule.PlaySound(AudioDefine.popup);
            GameModule.UI.GetUI<MenuTabUI>()?.OpenShopUICoinPage();
        });
        RefreshInfo();
    }

    public void RefreshInfo()
    {
        if (txt_goldNum is { IsAlive: true }) txt_goldNum.Text = localData.goldNum.ToString();
    }
}
