namespace Proj_rivo;

/// <summary>The way between two towers, and the soldiers on it.</summary>
public sealed class WayLineEntity
{
    /// <summary>Who sends: nobody, the first tower, the second, or both.</summary>
    public enum WayArrowEnum { None, ArrowUp, ArrowDown, ArrowBoth }

    public SceneObject? WayLineObj { get; private set; }
    public bool IsActive { get; private set; }
    public WayArrowEnum ArrowEnum { get; private set; }
    public float LineLength { get; private set; }

    public void Init(StarEntity a, StarEntity b) { }
    public void Clear() { }
    public void Updata(float elapse, float realElapse) { }
    public bool AddLine(StarEntity from, StarEntity to) => false;
    public bool AddActiveLine(StarEntity from, StarEntity to) => false;
    public void RemoveLine(StarEntity star) { }
    public void RemoveLine(int camp) { }
    public void AddShip(StarEntity star, ShipEntity? ship) { }
    public void AddDeadShip(int camp, int starIndex, Vector3 from, Vector3 to) { }
    public void RemoveEnemySoldier() { }
    public bool IsContainTheseStars(StarEntity a, StarEntity b) => false;
    public bool IsContainStar(StarEntity star) => false;
    public bool IsFromThisStar(StarEntity star) => false;
    public bool IsOwnGameObject(SceneObject target) => false;
    public StarEntity? GetStarEntity(StarEntity star, bool from) => null;
    public StarEntity? GetOtherStarEntity(StarEntity star) => null;
}
