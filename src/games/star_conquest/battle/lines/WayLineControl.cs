namespace Proj_rivo;

/// <summary>The lines between towers: the player's finger draws and cuts them, the computer asks for them.</summary>
public sealed class WayLineControl : ControlBase<WayLineControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public Constant.PlayStateEnum PlaySate { get; private set; }
    public bool CanDraw { get; set; }
    /// <summary>Game time of this frame.</summary>
    public float GameTimeScale { get; private set; }
    /// <summary>A soldier's step in this frame.</summary>
    public Vector3 SoldierMoveUnit { get; private set; }
    public float ShipCollideDis { get; private set; } = 0.1f;

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void OnGamePlayState(Constant.PlayStateEnum state) => PlaySate = state;
    public void Clear() { }
    public WayLineEntity? GetWayLineEntity(StarEntity a, StarEntity b) => null;
    public WayLineEntity? GetWayLineEntity(SceneObject line) => null;
    public bool AITryConnectLine(StarEntity from, StarEntity to) => false;
    /// <summary>All lines at a tower, the shortest first.</summary>
    public List<WayLineEntity> GetStarAllLine(int index) => [];
    /// <summary>The lines along which the tower sends. The next call fills the same list again.</summary>
    public List<WayLineEntity> GetStarAllLine(StarEntity star) => [];
    public List<StarEntity> GetAllStartStarEntity(StarEntity star) => [];
    public List<StarEntity> GetAllEndStarEntity(StarEntity star) => [];
    public bool IsCanStarLine(StarEntity a, StarEntity b) => false;
    public void RemoveStarAllLine(StarEntity star) { }
    public void RemoveAllEnemySoldier() { }
    public void SetStarLineNum(StarEntity star) { }
    public SceneObject? GetLineObj(StarEntity sendingFrom, StarEntity sendingTo, bool both) => null;
    public SceneObject? GetLineObj(bool twoHalves) => null;
    public SceneObject? GetGuideLineObj(StarEntity a, StarEntity b, Colour colour) => null;
    public List<Collider> GetOverlapCapsuleGameObj(Vector3 from, Vector3 to, string layer) => [];
    public SceneObject? GetRaycastHitGameObj(Vector3 from, Vector3 to, string layer) => null;
}
