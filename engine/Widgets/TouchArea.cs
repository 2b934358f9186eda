namespace Engine;

/// <summary>An invisible widget that receives presses.</summary>
public sealed class TouchArea : Graphic
{
    protected internal override void BuildMesh(MeshBuilder mesh) { }
}
