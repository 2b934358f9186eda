namespace Proj_rivo;

/// <summary>Something that stands in the way of lines.</summary>
public sealed class ObstacleInfoCfg
{
    public int EnityID;
    public Vector3Int pos, angle, scale;

    public void SetTransform(SceneObject? target) { }
    public void SetInfoCfg(SceneObject target) { }
}
