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

    public void SetTransform(SceneObject? target, float x, float y, float z)
    {
        if (target == null) return;
        target.Position = EngineMathfTool.GetVector3ByVector3Int(pos, Constant.Global.FloatToIntSite);
        target.WorldAngles = new(x, y, z);
    }

    /// <summary>Takes over what an editor has placed.</summary>
    [KnownOutside] public void SetInfoCfg(SceneObject target)
    {
        PosUp = target.Position;
        pos = EngineMathfTool.GetVector3IntRoundPoint(target.Position, Constant.Global.FloatToIntSite);
        scale = EngineMathfTool.GetVector3IntRoundPoint(target.LocalScale, Constant.Global.FloatToIntSite);
    }
}
