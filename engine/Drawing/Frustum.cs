/*
 * Tests whether spheres may be visible to a camera. SetFromMatrix derives the planes from a
 * view-projection matrix and has to run again whenever that matrix changes; IntersectsSphere then
 * compares signed distances with the radius.
 */
using System.Numerics;

namespace Engine;

/// <summary>The part of the world that a camera sees, bounded by six planes that face inwards.</summary>
sealed class Frustum
{
    readonly Vector4[] planes = new Vector4[6];

    public void SetFromMatrix(in Matrix4x4 m)
    {
        // Vectors are multiplied from the left, so each clip coordinate is the dot product of the
        // point and a matrix column. A visible point has -w <= x <= w, which gives the planes w +
        // x >= 0 and w - x >= 0; y and z work alike.
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        for (var axis = 0; axis < 3; axis++)
        {
            var column = new Vector4(m[0, axis], m[1, axis], m[2, axis], m[3, axis]);
            planes[axis * 2] = Normalize(w + column);
            planes[axis * 2 + 1] = Normalize(w - column);
        }
    }

    /// <summary>
    /// Makes the normal's length 1, so that dot products are distances in world units: (0, 0, 2, 6)
    /// becomes (0, 0, 1, 3). The minimum avoids dividing by zero.
    /// </summary>
    static Vector4 Normalize(Vector4 plane) => plane / MathF.Max(1e-12f, new Vector3(plane.X, plane.Y, plane.Z).Length());

    public bool IntersectsSphere(Vector3 centre, float radius)
    {
        // At a distance of -2, a sphere of radius 1 is outside, but one of radius 3 still reaches
        // in. Near the frustum's corners a sphere outside can pass, so true means only "perhaps
        // visible".
        foreach (var plane in planes)
            if (Vector4.Dot(plane, new(centre, 1)) < -radius) return false;
        return true;
    }
}
