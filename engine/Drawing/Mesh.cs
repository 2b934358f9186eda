using System.Numerics;

namespace Engine;

/// <summary>
/// Triangles of a solid, three vertices each, clockwise seen from outside. A vertex colour's alpha says
/// how much of the owner's colour it takes.
/// </summary>
public sealed class Mesh(Vector3[] positions, Vector3[] normals, uint[] colours) : Asset
{
    public Vector3[] Positions { get; } = positions;
    public Vector3[] Normals { get; } = normals;
    public uint[] Colours { get; } = colours;
    public Vector3 Min { get; } = positions.Aggregate(new Vector3(float.MaxValue), Vector3.Min);
    public Vector3 Max { get; } = positions.Aggregate(new Vector3(float.MinValue), Vector3.Max);

    internal IDisposable? DeviceCopy { get; set; }

    protected override void OnDispose()
    {
        DeviceCopy?.Dispose();
        DeviceCopy = null;
    }
}
