using System.Numerics;

namespace Engine;

/// <summary>The axis-aligned box around a mesh, in the space to which a matrix transforms the mesh.</summary>
readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static Bounds CalculateForMesh(Mesh mesh, in Matrix4x4 m)
    {
        var centre = Vector3.Transform(mesh.Centre, m);
        var half = (mesh.Max - mesh.Min) / 2;
        var reach = Vector3.Abs(new(m.M11, m.M12, m.M13)) * half.X + Vector3.Abs(new(m.M21, m.M22, m.M23)) * half.Y
            + Vector3.Abs(new(m.M31, m.M32, m.M33)) * half.Z;
        return new(centre - reach, centre + reach);
    }
}
