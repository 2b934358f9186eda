namespace Proj_rivo;

/// <summary>How fast towers grow and send, by the player's upgrades; the computer gets a share of the same.</summary>
public sealed class UpgradeControl : ControlBase<UpgradeControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    /// <summary>The player wants to see the upgrades after a defeat.</summary>
    public bool isShowUpgradeAfterFail { get; set; }
    public bool isInGuide { get; set; }
    public float AIFactor => 1;
    public int MaxLevel => GameModule.Config.dicUpgrade.Count / 3;

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void RefreshUpgradeData(object?[]? args) { }
    public void RefreshReplayFactor(int replays) { }
    public void RefreshLevelFactor() { }
    public void InitDataAtLevelBegin() { }
    public float GetRiseRate(int type, bool isEnemy) => 1;
    public float GetSpawnRate(StarEntity star) => 1;
    public int GetSpawnNum(int type, bool isEnemy) => 1;
}
