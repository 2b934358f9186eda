namespace Proj_rivo;

/// <summary>A tower or boss at the start of a level.</summary>
public sealed class StarInfoCfg
{
    public Vector3Int pos, angle, scale;
    public float CollisionRadius;
    public Vector3 CollosionSize, CollosionCenter, PosUp;
    public int CampID;
    /// <summary>ID of the tower's row in <see cref="DispatchConfig"/>, which defines how it grows and sends soldiers.</summary>
    public int DispathchID;
    /// <summary>The number of troops, or the health of a boss.</summary>
    public int StartScore;
    /// <summary>ID of the soldiers' row in <see cref="ShipConfig"/>: their <see cref="SoldierClass"/>, plus 10 if upgrades don't change the tower.</summary>
    public int ShipID;
    public int HeroId;

    public void SetTransform(SceneObject? target, float x, float y, float z)
    {
        if (target == null) return;
        target.Position = EngineMathfTool.GetVector3ByVector3Int(pos, Constant.Global.FloatToIntSite);
        target.WorldAngles = new(x, y, z);
    }

    /// <summary>For level editors: stores the object's current position and scale.</summary>
    [KnownOutside] public void SetInfoCfg(SceneObject target)
    {
        PosUp = target.Position;
        pos = EngineMathfTool.GetVector3IntRoundPoint(target.Position, Constant.Global.FloatToIntSite);
        scale = EngineMathfTool.GetVector3IntRoundPoint(target.LocalScale, Constant.Global.FloatToIntSite);
    }
}
