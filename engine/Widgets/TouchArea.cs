namespace Engine;

/// <summary>Takes presses and shows nothing.</summary>
public sealed class TouchArea : Graphic
{
    protected internal override void Build(MeshBuilder mesh) { }
}
