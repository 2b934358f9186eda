namespace Proj_rivo.Shop;

/// <summary>Base class of the shop's cards for soldier skins and island skins.</summary>
public abstract class SkinCard : BaseItem
{
    /// <summary>Item type of skins in analytics reports.</summary>
    protected const int Skin = 3;

    protected Button btn_choose = null!, btn_goldUnlock = null!;
    protected UIVideoBtn btn_adUnlock = null!;
    /// <summary>Images of the card. `img_lockedPoster` shows a locked skin behind its price.</summary>
    protected Image img_poster = null!, img_lockedPoster = null!, img_using = null!, imgRedDot = null!;
    protected Label txt_gold = null!, txt_name = null!;
    protected SceneObject imgTag = null!;

    protected override void InitializeComponent()
    {
        btn_choose = Get<Button>(nameof(btn_choose));
        btn_goldUnlock = Get<Button>(nameof(btn_goldUnlock));
        btn_adUnlock = Get<UIVideoBtn>(nameof(btn_adUnlock));
        img_poster = Get<Image>(nameof(img_poster));
        img_lockedPoster = Get<Image>(nameof(img_lockedPoster));
        img_using = Get<Image>(nameof(img_using));
        imgRedDot = Get<Image>(nameof(imgRedDot));
        txt_gold = Get<Label>(nameof(txt_gold));
        txt_name = Get<Label>(nameof(txt_name));
        imgTag = Get(nameof(imgTag));
    }
}
