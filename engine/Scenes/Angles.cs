using System.Numerics;

namespace Engine;

/// <summary>Converts between rotations and Euler angles. Angles are in degrees and applied in the order z, x, y.</summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180, ToDegrees = 180 / MathF.PI;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    /// <summary>Returns the Euler angles of a rotation in degrees, each from 0 to 360.</summary>
    public static Vector3 GetEulerAngles(Quaternion q)
    {
        var m = Matrix4x4.CreateFromQuaternion(q);
        var sin = Math.Clamp(-m.M32, -1, 1);
        var pitch = MathF.Asin(sin);
        float yaw, roll;
        if (MathF.Abs(sin) < 0.99999f)
        {
            yaw = MathF.Atan2(m.M31, m.M33);
            roll = MathF.Atan2(m.M12, m.M22);
        }
        else
        {
            yaw = MathF.Atan2(-m.M13, m.M11);
            roll = 0;
        }
        return new(ToPositiveDegrees(pitch), ToPositiveDegrees(yaw), ToPositiveDegrees(roll));
    }

    static float ToPositiveDegrees(float radians)
    {
        var degrees = radians * ToDegrees;
        if (MathF.Abs(degrees) < 1e-4f) return 0;
        return degrees < 0 ? degrees + 360 : degrees;
    }

    /// <summary>Returns the rotation whose forward axis points along <paramref name="direction"/>.</summary>
    public static Quaternion GetLookRotation(Vector3 direction, Vector3 up)
    {
        var z = Vector3.Normalize(direction);
        var x = Vector3.Cross(up, z);
        x = x.LengthSquared() < 1e-8f ? Vector3.Normalize(Vector3.Cross(MathF.Abs(z.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY, z)) : Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>
    /// Returns the shortest rotation that turns the up axis to <paramref name="direction"/>. For straight down, it turns about z, so
    /// that objects in the x-y plane stay in that plane.
    /// </summary>
    public static Quaternion GetRotationFromUp(Vector3 direction)
    {
        var way = Vector3.Normalize(direction);
        return way.Y < -0.99999f ? new(Vector3.UnitZ, 0) : Quaternion.Normalize(new(Vector3.Cross(Vector3.UnitY, way), 1 + way.Y));
    }
}
