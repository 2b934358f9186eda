using System.Numerics;

namespace GameFramework;

/// <summary>An invisible touch area with the shape of the <see cref="PolygonArea"/> on the same object, or with the whole rectangle if there is none.</summary>
[KnownOutside("For templates of other games.")]
public sealed class UIPolygonImage : Image
{
    PolygonArea? areaPolygon;

    protected override void BuildMesh(MeshBuilder mesh) { }

    public override bool AcceptsPressAt(Vector2 screenPoint, Camera? camera)
    {
        areaPolygon ??= Get<PolygonArea>();
        if (areaPolygon == null) return true;
        var point = Object.ToWorld(new(RectTransform.FromScreen(screenPoint, camera), 0));
        return areaPolygon.Contains(new(point.X, point.Y));
    }
}
