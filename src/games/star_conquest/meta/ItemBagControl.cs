using Proj_rivo.Home;
using Proj_rivo.Shop;

namespace Proj_rivo;

/// <summary>Grants rewards, and runs the offer that a victory may bring.</summary>
public sealed class ItemBagControl : ControlBase<ItemBagControl>, IControl
{
    public const int LimitBagId = 1;

    public bool ActiveUpdate { get; set; }
    /// <summary>The offer has opened by itself once.</summary>
    public bool hasShowLimitedUI { get; set; }
    public Proj_peloStartUI? startUI { get; set; }
    public LimitedItemBagUI? limitedUI { get; set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    /// <summary>Such as "1001_500;2001_2": items and how many of each.</summary>
    public void GetReward(string items) { }
    public void ChangeItemCount(int itemId, int count) { }
    public void UnlockSkinScene(int sceneSkin) { }
    public void UnlockPlayerSkin(int skin) { }
    public bool CheckoutLimitedItemBag(int level) => false;
    public void InitLimitedBag() { }
    public bool IsLimitedBagExited() => false;
    public string GetLimitedLeftTime() => "";
    public void RemoveLimitedItemBag() { }
    public void OnPurChaseLimitedSuccess() { }
}
