namespace GameCollection;

/// <summary>Moves an object to and fro along its own axes, and turns it.</summary>
public sealed class Patrol : Component
{
    Vector3 startPosition;
    float timer, lastWay;
    int direction = 1;

    /// <summary>Seconds before it begins.</summary>
    public float Delay { get; set; }
    /// <summary>How far from its place it turns round.</summary>
    public float Dis { get; set; }
    /// <summary>Units a second.</summary>
    public Vector3 Speed { get; set; }
    /// <summary>Degrees a second.</summary>
    public Vector3 Spin { get; set; }

    protected override void OnStart() => startPosition = Object.Position;

    protected override void OnFrame()
    {
        timer += Clock.Delta;
        if (timer <= Delay) return;
        var way = Vector3.Distance(Object.Position, startPosition);
        // After a long frame the way back may take several.
        if (way > Dis && way > lastWay) direction = -direction;
        lastWay = way;
        Object.Move(Speed * direction * Clock.Delta);
        Object.Rotate(Spin * Clock.Delta);
    }
}
