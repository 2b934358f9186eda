namespace GameCollection;

/// <summary>Lets a camera sway a little around what it looks at, as if somebody held it.</summary>
public sealed class Breathing : Component
{
    Vector3 place;

    public Vector3 Target { get; set; }
    public Vector3 Way { get; set; } = new(0.3f, 0.12f, 0.15f);
    /// <summary>Seconds of one breath.</summary>
    public float Period { get; set; } = 9;

    protected override void OnCreated() => place = Object.LocalPosition;

    protected override void OnFrame()
    {
        var turn = (float)(Clock.Time / Period % 60) * MathF.Tau;
        Object.LocalPosition = place + Way * new Vector3(MathF.Sin(turn), MathF.Sin(turn * 0.5f + 1), MathF.Cos(turn * 0.5f));
        Object.LookAt(Target);
    }
}
