namespace Proj_rivo.Player;

/// <summary>Gold, and the tools by their item ids.</summary>
public enum ToolType { None, Gold, Ice = 2001, Fire, Stone, Boom, Eye }

/// <summary>The one place where gold and tools change, and the soldiers on the home page with their skins.</summary>
public sealed class PlayerControl : ControlBase<PlayerControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    /// <summary>The skin shop is open: the soldiers turn with the finger.</summary>
    public bool isShopUIOn { get; set; }
    /// <summary>The class in front.</summary>
    public int curSelectNo { get; private set; } = 3;

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    /// <summary>False when the player can't pay.</summary>
    public bool ChangeToolCount(ToolType tool, int amount, bool unused = false) => false;
    public void ChangeSkinUse(int unit, int skin) { }
    public bool CreatorHomeSoldier(int skin) => false;
    public int GetSkinEntityByType(int unit) => 0;
    public int GetSkinEntityByRandomType(int unit, int camp) => 0;
    public void InitFirstAdsItem(int flag) { }
}
