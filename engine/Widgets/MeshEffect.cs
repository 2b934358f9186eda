namespace Engine;

/// <summary>Changes the triangles of the graphic on the same object, for example to add a gradient, an outline or a wave.</summary>
public interface IMeshEffect
{
    void Modify(MeshBuilder mesh);
}

/// <summary>Base class of mesh effects that can be switched on and off: enabling or disabling the component rebuilds the graphic.</summary>
public abstract class MeshEffect : Component, IMeshEffect
{
    public abstract void Modify(MeshBuilder mesh);

    protected override void OnEnabled() => MarkGraphicChanged();
    protected override void OnDisabled() => MarkGraphicChanged();

    protected void MarkGraphicChanged()
    {
        if (IsCreated) Get<Graphic>()?.MarkChanged();
    }
}
