namespace Proj_rivo;

/// <summary>What a camp can own: a tower, or the boss.</summary>
public abstract class StarEntity
{
    public SceneObject? StarObj { get; protected set; }
    public StarType starType { get; protected set; }
    public bool IsActive { get; protected set; }
    /// <summary>Its place in the layout, from 1.</summary>
    public int IndexID { get; protected set; }
    public int CampID { get; protected set; }
    public StarInfoCfg starInfoCfg { get; protected set; } = new();
    /// <summary>Seconds between two soldiers along a line.</summary>
    public float SpawnTime { get; protected set; }
    public int ScoreMaxNum { get; protected set; }
    /// <summary>The troops.</summary>
    public int ScoreNum { get; protected set; }
    public int LineNum { get; protected set; }
    public int LineMaxNum { get; protected set; }
    public Vector3 StartPos { get; protected set; }
    public float StarRadius { get; protected set; }
    public BaseState baseState { get; set; }
    // Effects that the tools show and hide: the bomb's two, and the eye's.
    public SceneObject? boom { get; protected set; }
    public SceneObject? hz { get; protected set; }
    public SceneObject? jx { get; protected set; }

    public bool IsMaxScore => ScoreNum >= ScoreMaxNum;
    public bool IsAddLine => LineNum < LineMaxNum;

    public virtual void ShipCollide(ShipEntity ship) { }
    public virtual void RefreshRainShow() { }
    public virtual void RefreshDispatchValues() { }
    public virtual void Clear() { }
    public virtual void Updata(float elapse, float realElapse) { }
    public virtual void PlayIceEffect() { }
    public virtual void StopEffect() { }
    public virtual void GetSupportSoldier() { }
    public virtual void Init(int index, StarInfoCfg cfg) { }
    public virtual void PlayIceEffect2() { }
    public virtual void SetLineNum(int lines) { }
    public virtual ShipEntity GetShipEntity() => new();
    public virtual void ChangeScore(int camp, int delta, bool floorAtZero, bool toNeutral) { }
}
