namespace Engine;

/// <summary>Changes the triangles of the graphic on the same object: gradients, outlines, waves.</summary>
public interface IMeshEffect
{
    void Modify(MeshBuilder mesh);
}

/// <summary>A mesh effect as a component; while it isn't enabled, the graphic looks as if it weren't there.</summary>
public abstract class MeshEffect : Component, IMeshEffect
{
    public abstract void Modify(MeshBuilder mesh);

    protected override void OnEnabled() => MarkChanged();
    protected override void OnDisabled() => MarkChanged();

    protected void MarkChanged()
    {
        if (IsCreated) Get<Graphic>()?.MarkChanged();
    }
}
