namespace Proj_rivo.Home;

/// <summary>The bar that shows the player's gold. A click on it opens the coin packs in the store.</summary>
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
