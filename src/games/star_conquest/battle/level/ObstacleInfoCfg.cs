/*
 * Keeps an obstacle's placement as integers that contain a fixed number of decimals: SetTransform
 * divides them by a power of ten, and SetInfoCfg multiplies by the same power to store them.
 */
namespace Proj_rivo;

/// <summary>An obstacle, which blocks lines.</summary>
public sealed class ObstacleInfoCfg
{
    public int EnityID;
    /// <summary>
    /// With two decimals, for example, 150 would mean 1.5. A scale left at zero gives the object a
    /// scale of zero.
    /// </summary>
    public Vector3Int pos, angle, scale;

    public void SetTransform(SceneObject? target)
    {
        if (target == null) return;
        target.Position = EngineMathfTool.GetVector3ByVector3Int(pos, Constant.Global.FloatToIntSite);
        target.WorldAngles = EngineMathfTool.GetVector3ByVector3Int(angle, Constant.Global.FloatToIntSite);
        target.LocalScale = EngineMathfTool.GetVector3ByVector3Int(scale, Constant.Global.FloatToIntSite);
    }

    /// <summary>For level editors: stores the object's current position, rotation and scale.</summary>
    [KnownOutside] public void SetInfoCfg(SceneObject target)
    {
        // Despite its name, the conversion cuts off further decimals: with two digits, 1.239
        // becomes 123 and -1.239 becomes -123.
        pos = EngineMathfTool.GetVector3IntRoundPoint(target.Position, Constant.Global.FloatToIntSite);
        angle = EngineMathfTool.GetVector3IntRoundPoint(target.WorldAngles, Constant.Global.FloatToIntSite);
        scale = EngineMathfTool.GetVector3IntRoundPoint(target.LocalScale, Constant.Global.FloatToIntSite);
    }
}
