namespace Proj_rivo;

/// <summary>A tower or boss at the start of a level.</summary>
public sealed class StarInfoCfg
{
    public Vector3Int pos, angle, scale;
    public float CollisionRadius;
    public Vector3 CollosionSize, CollosionCenter, PosUp;
    public int CampID;
    /// <summary>A row of <see cref="DispatchConfig"/>.</summary>
    public int DispathchID;
    /// <summary>The number of troops, or the health of a boss.</summary>
    public int StartScore;
    /// <summary>The <see cref="SoldierClass"/> of its soldiers, a row of <see cref="ShipConfig"/>.</summary>
    public int ShipID;
    public int HeroId;

    public void SetTransform(SceneObject? target, float x, float y, float z)
    {
        if (target == null) return;
        target.Position = EngineMathfTool.GetVector3ByVector3Int(pos, Constant.Global.FloatToIntSite);
        target.WorldAngles = new(x, y, z);
    }

    /// <summary>Stores the position that an editor has given to the object.</summary>
    [KnownOutside] public void SetInfoCfg(SceneObject target)
    {
        PosUp = target.Position;
        pos = EngineMathfTool.GetVector3IntRoundPoint(target.Position, Constant.Global.FloatToIntSite);
        scale = EngineMathfTool.GetVector3IntRoundPoint(target.LocalScale, Constant.Global.FloatToIntSite);
    }
}
