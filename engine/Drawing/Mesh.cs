using System.Numerics;

namespace Engine;

/// <summary>
/// The triangles of a solid object, with three vertices each, clockwise when seen from outside. The alpha of a vertex colour
/// determines how strongly the owner's colour tints the vertex.
/// </summary>
public sealed class Mesh(Vector3[] positions, Vector3[] normals, uint[] colours) : Asset
{
    static int latest;

    public Vector3[] Positions { get; } = positions;
    public Vector3[] Normals { get; } = normals;
    public uint[] Colours { get; } = colours;
    public Vector3 Min { get; } = positions.Aggregate(new Vector3(float.MaxValue), Vector3.Min);
    public Vector3 Max { get; } = positions.Aggregate(new Vector3(float.MinValue), Vector3.Max);
    public Vector3 Centre => (Min + Max) / 2;
    public float Radius => (Max - Min).Length() / 2;

    /// <summary>Unique number of the mesh. Sorting by it puts equal meshes next to each other.</summary>
    internal int Number { get; } = Interlocked.Increment(ref latest);

    /// <summary>Number of vertices up to which a mesh is simple enough to be drawn unchanged at any size.</summary>
    internal const int FewCorners = 450;

    /// <summary>A version of the mesh with fewer triangles, for objects that are small on the screen. Null until another thread has created it.</summary>
    internal Mesh? Simplified
    {
        get
        {
            const float tolerance = 0.009f;
            simplified ??= Task.Run(() => MeshSimplifier.CreateSimplified(this, tolerance * Radius * 2));
            return simplified.IsCompletedSuccessfully ? simplified.Result : null;
        }
    }

    /// <summary>The mesh that draws an outline around this one. Null until another thread has created it.</summary>
    internal Mesh? Shell
    {
        get
        {
            shell ??= (Positions.Length > FewCorners ? Simplified : this) is { } plain ? CreateOutlineShell(plain) : null;
            return shell is { IsCompletedSuccessfully: true } ? shell.Result : null;
        }
    }

    static Task<Mesh> CreateOutlineShell(Mesh plain) => Task.Run(() => ShellMesh.Create(plain));

    Task<Mesh>? simplified, shell;

    internal IDisposable? DeviceCopy { get; set; }

    protected override void OnDispose()
    {
        if (simplified is { IsCompletedSuccessfully: true }) simplified.Result.Dispose();
        if (shell is { IsCompletedSuccessfully: true }) shell.Result.Dispose();
        DeviceCopy?.Dispose();
        DeviceCopy = null;
    }
}
