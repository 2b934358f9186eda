namespace GameCollection;

/// <summary>Moves a camera slightly to and fro, as if it were held by hand. The camera keeps looking at the same point.</summary>
public sealed class Breathing : Component
{
    Vector3 place;

    public Vector3 Target { get; set; }
    public Vector3 Way { get; set; } = new(0.3f, 0.12f, 0.15f);
    /// <summary>Duration of one movement to and fro, in seconds.</summary>
    public float Period { get; set; } = 9;

    protected override void OnCreated() => place = Object.LocalPosition;

    protected override void OnFrame()
    {
        var turn = (float)(Clock.Time / Period % 60) * MathF.Tau;
        Object.LocalPosition = place + Way * new Vector3(MathF.Sin(turn), MathF.Sin(turn * 0.5f + 1), MathF.Cos(turn * 0.5f));
        Object.LookAt(Target);
    }
}
