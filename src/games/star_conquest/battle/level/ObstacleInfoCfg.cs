namespace Proj_rivo;

/// <summary>An obstacle, which blocks lines.</summary>
public sealed class ObstacleInfoCfg
{
    public int EnityID;
    public Vector3Int pos, angle, scale;

    public void SetTransform(SceneObject? target)
    {
        if (target == null) return;
        target.Position = EngineMathfTool.GetVector3ByVector3Int(pos, Constant.Global.FloatToIntSite);
        target.WorldAngles = EngineMathfTool.GetVector3ByVector3Int(angle, Constant.Global.FloatToIntSite);
        target.LocalScale = EngineMathfTool.GetVector3ByVector3Int(scale, Constant.Global.FloatToIntSite);
    }

    /// <summary>Stores the position that an editor has given to the object.</summary>
    [KnownOutside] public void SetInfoCfg(SceneObject target)
    {
        pos = EngineMathfTool.GetVector3IntRoundPoint(target.Position, Constant.Global.FloatToIntSite);
        angle = EngineMathfTool.GetVector3IntRoundPoint(target.WorldAngles, Constant.Global.FloatToIntSite);
        scale = EngineMathfTool.GetVector3IntRoundPoint(target.LocalScale, Constant.Global.FloatToIntSite);
    }
}
