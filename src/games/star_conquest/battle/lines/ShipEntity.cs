namespace Proj_rivo;

/// <summary>A soldier on its way. The records are used again and again.</summary>
public sealed class ShipEntity
{
    public bool IsActive { get; private set; }
    /// <summary>The tower that sent it.</summary>
    public int StarIndexID;
    public int soldierId { get; private set; }
    public int CampID { get; private set; }
    public int HP, Attack, Occupy, Reinforce, Voyage;
    public SceneObject? ShipObj { get; private set; }
    public Vector3 StartPos { get; private set; }
    public Vector3 EndPos { get; private set; }
    public bool isFixed;

    public Vector3 ShipObjPos => ShipObj?.Position ?? default;
    public bool HasVoyage => Voyage > 0;
    public bool IsArriveStar => false;

    public void Init(int soldierId, int camp, bool canRevive) { }
    public void InitPosInfo(Vector3 from, Vector3 to) { }
    public void MoveTo(Vector3 step) { }
    public void Clear(bool immediate, WayLineEntity? line = null) { }
}
