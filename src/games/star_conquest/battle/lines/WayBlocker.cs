namespace Proj_rivo;

/// <summary>What stands in the way of a line: it shakes when the finger meets it, and once more when the line is refused.</summary>
public sealed class WayBlocker
{
    const float Length = 0.45f, Swing = 8, Waves = 3;

    SceneObject? met, shaken;
    Quaternion rest;
    float time;

    /// <summary>None where the way is free.</summary>
    public void Meet(SceneObject? blocker)
    {
        if (blocker != null && blocker != met) Shake(blocker);
        met = blocker;
    }

    public void Refuse()
    {
        if (met != null) Shake(met);
        met = null;
    }

    void Shake(SceneObject blocker)
    {
        Clear();
        (shaken, rest, time) = (blocker, blocker.LocalRotation, 0);
    }

    public void Updata(float elapse)
    {
        if (shaken == null) return;
        if ((time += elapse) >= Length) Clear();
        else
        {
            var turn = Swing * (1 - time / Length) * MathF.Sin(time / Length * Waves * MathF.Tau);
            shaken.LocalRotation = rest * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn / Angles.ToDegrees);
        }
    }

    /// <summary>It stands again as it stood.</summary>
    public void Clear()
    {
        if (shaken is { IsAlive: true }) shaken.LocalRotation = rest;
        shaken = null;
    }
}
