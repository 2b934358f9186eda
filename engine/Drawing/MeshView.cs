namespace Engine;

/// <summary>Shows a solid. Its colour paints the parts that belong to the owner.</summary>
public sealed class MeshView : Renderer
{
    public Mesh? Mesh { get; set; }
    public bool CastsShadow { get; set; } = true;
    /// <summary>Never moves: its shadow is worked out once.</summary>
    public bool IsStatic { get; set; }
    /// <summary>For flags and the like: a number that the shader reads per object.</summary>
    public float Custom { get; set; }

    internal override void Draw(DrawList list)
    {
        if (Mesh != null) list.Solid(this, Mesh, Material, Object.World, Colour, CastsShadow);
    }
}
