using System.Numerics;

namespace Engine;

/// <summary>
/// Triangles of a solid, three vertices each, clockwise seen from outside. A vertex colour's alpha says
/// how much of the owner's colour it takes.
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

    /// <summary>Brings equal solids together when a picture is sorted.</summary>
    internal int Number { get; } = Interlocked.Increment(ref latest);

    /// <summary>With no more than these it is coarse already.</summary>
    internal const int FewCorners = 450;

    /// <summary>A copy for those who are small on the screen; none while another thread still makes it.</summary>
    internal Mesh? Simplified
    {
        get
        {
            const float tolerance = 0.009f;
            simplified ??= Task.Run(() => MeshSimplifier.Simplify(this, tolerance * Radius * 2));
            return simplified.IsCompletedSuccessfully ? simplified.Result : null;
        }
    }

    /// <summary>What draws an edge around it; none while another thread still makes it.</summary>
    internal Mesh? Shell
    {
        get
        {
            shell ??= (Positions.Length > FewCorners ? Simplified : this) is { } plain ? MakeShell(plain) : null;
            return shell is { IsCompletedSuccessfully: true } ? shell.Result : null;
        }
    }

    static Task<Mesh> MakeShell(Mesh plain) => Task.Run(() => ShellMesh.Of(plain));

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
