namespace Proj_serka;

/// <summary>One cell of a grid in the scene.</summary>
public class LevelGridData
{
    public static readonly Vector3 borderCenterOffset = new(0, 0, -0.2f);

    /// <summary>Object at the position of the cell.</summary>
    public SceneObject? boarder;
    /// <summary>Highlight of the cell while a fighter is dragged over it. Null in the enemy's grid.</summary>
    public SceneObject? heightLight;

    public Vector3 GetGridWorldPos() => boarder == null ? default : boarder.Position + borderCenterOffset;
    public Vector3 GetGridLocalPos() => boarder == null ? default : boarder.LocalPosition + borderCenterOffset;
    public void SetHeightLightVisible(bool visible) => heightLight?.SetActive(visible);
}
