namespace Engine;

/// <summary>One draw call: equal solids, or flat triangles that share all that the graphics card must be told.</summary>
struct DrawCall
{
    /// <summary>None for flat triangles.</summary>
    public Mesh? Mesh;
    public Material? Material;
    public Texture? Texture;
    public ClipRegion Clip;
    /// <summary>The solids among the sorted instances, or the indices of the triangles.</summary>
    public int First, Count;
    /// <summary>The corner that index 0 means.</summary>
    public int FirstCorner;
    public bool IsMirrored;
    /// <summary>Never moves, so that shadows on it are worth a close look.</summary>
    public bool IsStatic;
    /// <summary>Hidden by solids that are nearer.</summary>
    public bool TestsDepth;
    /// <summary>Begins a group of solids that stand before all that was drawn so far.</summary>
    public bool ClearsDepth;
    /// <summary>How far from the camera the farthest point is.</summary>
    public float Reach;
}
