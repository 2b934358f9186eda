namespace Engine;

/// <summary>Shows a solid. Its colour paints the parts that belong to the owner.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }
    public bool CastsShadow { get; set; } = true;
    /// <summary>Never moves: its shadow is worked out once.</summary>
    public bool IsStatic { get; set; }
    /// <summary>For flags and the like: a number that the shader reads per object.</summary>
    public float Custom { get; set; }
    /// <summary>Units of the world by which an edge stands out around it, in a colour of its own; 0 for none.</summary>
    public float EdgeWidth { get; set; }
    public Colour EdgeColour { get; set; }

    static readonly Material edge = new("edge");

    internal override void Draw(DrawList list)
    {
        if (Mesh == null) return;
        list.AddMesh(this, Mesh, Material, Object.World, Colour, Custom, CastsShadow);
        if (EdgeWidth > 0 && Mesh.Shell is { } shell) list.AddMesh(this, shell, edge, Object.World, EdgeColour, EdgeWidth, castsShadow: false);
    }
}
