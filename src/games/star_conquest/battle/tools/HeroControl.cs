using Proj_rivo.Battle;

namespace Proj_rivo;

/// <summary>Lets the player place heroes on towers before a battle.</summary>
public sealed class HeroControl : ControlBase<HeroControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public Proj_peloPlayUI? playUI { get; set; }
    /// <summary>The hero under the finger, 0 without one.</summary>
    public int curDragHeroId { get; set; }
    public List<Tower> playerCampTowers { get; } = [];
    /// <summary>1 upwards, 2 to the side, 0 as long as the finger hasn't decided.</summary>
    public int slideDirection { get; private set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void InitTowerInfo() { }
    public void SetStatus() { }
    public void CloseHeroSetting() { }
    public List<int>? GetExitedHerosId() => null;
    public void BindTouch(bool bind) { }
}
