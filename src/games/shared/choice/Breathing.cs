namespace GameCollection;

/// <summary>Moves a camera slightly to and fro, as if it were held by hand.</summary>
public sealed class Breathing : Component
{
    /// <summary>Duration of one movement to and fro, in seconds.</summary>
    const float Period = 9;
    /// <summary>Maximum distance from the middle of the movement, along each axis.</summary>
    static readonly Vector3 amplitude = new(0.3f, 0.12f, 0.15f);

    Vector3 middle;

    /// <summary>The point at which the camera looks.</summary>
    public Vector3 Target { get; set; }

    protected override void OnCreated() => middle = Object.LocalPosition;

    protected override void OnFrame()
    {
        var turn = (float)(Clock.Time / Period % 60) * MathF.Tau;
        Object.LocalPosition = middle + amplitude * new Vector3(MathF.Sin(turn), MathF.Sin(turn * 0.5f + 1), MathF.Cos(turn * 0.5f));
        Object.LookAt(Target);
    }
}
