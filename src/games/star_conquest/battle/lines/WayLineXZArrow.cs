namespace Proj_rivo;

/// <summary>The line under the finger that draws it.</summary>
public sealed class WayLineXZArrow(SceneObject? arrow, SceneObject? startMarker, float upScale, float minLength)
{
    public SceneObject? Arrow => arrow;
    public SceneObject? StartPos => startMarker;
    public float UpScale => upScale;
    public float MinLength => minLength;
    public bool IsDrawState { get; private set; }

    public void DrawParaLine(Vector3 start, Vector3 end, Colour colour, bool valid, SceneObject? endObject) { }
    public void Clear() => IsDrawState = false;
}
