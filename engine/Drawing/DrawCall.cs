namespace Engine;

/// <summary>One draw call of the graphics card: instances of one mesh, or flat triangles with the same texture, material and clip region.</summary>
struct DrawCall
{
    /// <summary>The mesh to draw, or null if the call draws flat triangles from <see cref="DrawList.Indices"/>.</summary>
    public Mesh? Mesh;
    public Material? Material;
    public Texture? Texture;
    public ClipRegion Clip;
    /// <summary>
    /// Range of the mesh's instances in <see cref="DrawList.Instances"/>, or of the flat triangles' indices in
    /// <see cref="DrawList.Indices"/>.
    /// </summary>
    public int First, Count;
    /// <summary>Position in <see cref="DrawList.Corners"/> of the vertex that has index 0 in this draw call.</summary>
    public int FirstCorner;
    public bool IsMirrored;
    /// <summary>Whether the mesh never moves. Shadows on such meshes are calculated for each pixel instead of each triangle.</summary>
    public bool IsStatic;
    /// <summary>Whether nearer meshes hide what this draw call draws.</summary>
    public bool TestsDepth;
    /// <summary>Whether the depth buffer is cleared first, so that these meshes cover everything that was drawn before.</summary>
    public bool ClearsDepth;
    /// <summary>Distance from the camera to the farthest point that is drawn.</summary>
    public float Reach;
}
