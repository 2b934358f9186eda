namespace Proj_rivo;

/// <summary>Shakes the obstacle in the way of a line: once when the line meets it, and again when the player releases the line.</summary>
sealed class BlockerShake
{
    /// <summary>Name of an obstacle's visible part.</summary>
    public const string Shape = "Shape";
    const float Length = 0.45f, Swing = 8, Waves = 3;

    /// <summary>
    /// Visible parts of obstacles: `met` is in the way of the line, `shaken` is shaking. Colliders don't shake, because they could swing into the next line.
    /// </summary>
    SceneObject? met, shaken;
    Quaternion rest;
    float time;

    /// <summary>Sets the obstacle that the line ends at, or null if its way is free.</summary>
    public void SetBlocker(SceneObject? blocker)
    {
        var shape = blocker?.Find(Shape);
        if (shape != null && shape != met) StartShaking(shape);
        met = shape;
    }

    public void ShakeAgain()
    {
        if (met != null) StartShaking(met);
    }

    void StartShaking(SceneObject shape)
    {
        Clear();
        (shaken, rest, time) = (shape, shape.LocalRotation, 0);
    }

    public void Updata(float elapse)
    {
        if (shaken == null) return;
        time += elapse;
        if (time >= Length)
        {
            Clear();
            return;
        }
        var turn = Swing * (1 - time / Length) * MathF.Sin(time / Length * Waves * MathF.Tau);
        shaken.LocalRotation = rest * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn * Angles.ToRadians);
    }

    /// <summary>Stops the shaking, and restores the rotation.</summary>
    public void Clear()
    {
        if (shaken is { IsAlive: true }) shaken.LocalRotation = rest;
        shaken = null;
    }
}
