namespace Proj_rivo;

/// <summary>A tower or boss at the beginning of its level.</summary>
public sealed class StarInfoCfg
{
    public Vector3Int pos, angle, scale;
    public float CollisionRadius;
    public Vector3 CollosionSize, CollosionCenter, PosUp;
    public int CampID;
    /// <summary>A row of the dispatch table.</summary>
    public int DispathchID;
    public int StartScore;
    /// <summary>The class: 1 general, 2 defense, 3 attack.</summary>
    public int ShipID;
    public int HeroId;

    public void SetTransform(SceneObject? target, float x, float y, float z) { }
    public void SetInfoCfg(SceneObject target) { }
}
