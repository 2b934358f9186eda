namespace Engine;

/// <summary>Draws a mesh. The renderer's colour is the owner's colour, which tints the parts of the mesh that show it.</summary>
public sealed class MeshRenderer : Renderer
{
    static readonly Material edge = new("edge");

    public Mesh? Mesh { get; set; }
    public bool CastsShadow { get; set; } = true;
    /// <summary>Whether the object never moves. Its shadow is then drawn only once.</summary>
    public bool IsStatic { get; set; }
    /// <summary>A number that the shader reads for this object, for example to make a flag wave more strongly.</summary>
    public float Custom { get; set; }
    /// <summary>Width of the outline around the mesh, in world units. 0 means no outline.</summary>
    public float EdgeWidth { get; set; }
    public Colour EdgeColour { get; set; }

    internal override void Draw(DrawList list)
    {
        if (Mesh == null) return;
        list.AddMesh(this, Mesh, Material, Object.World, Colour, Custom, CastsShadow);
        if (EdgeWidth > 0 && Mesh.Shell is { } shell) list.AddMesh(this, shell, edge, Object.World, EdgeColour, EdgeWidth, castsShadow: false);
    }
}
