namespace GameCollection;

/// <summary>Moves an object to and fro along its own axes, and rotates it.</summary>
[KnownOutside("For templates of other games.")]
public sealed class Patrol : Component
{
    Vector3 startPosition;
    float timer, lastWay;
    int direction = 1;

    /// <summary>Seconds until the movement starts.</summary>
    public float Delay { get; set; }
    /// <summary>Distance from the start position at which the object turns back, in world units.</summary>
    public float Dis { get; set; }
    /// <summary>Speed along the object's axes, in units per second.</summary>
    public Vector3 Speed { get; set; }
    /// <summary>Rotation in degrees per second.</summary>
    public Vector3 Spin { get; set; }

    protected override void OnStart() => startPosition = Object.Position;

    protected override void OnFrame()
    {
        timer += Clock.Delta;
        if (timer <= Delay) return;
        var way = Vector3.Distance(Object.Position, startPosition);
        // After a long frame, the object may need several frames to return into its range. Don't reverse the direction again during them.
        if (way > Dis && way > lastWay) direction = -direction;
        lastWay = way;
        Object.Move(Speed * direction * Clock.Delta);
        Object.Rotate(Spin * Clock.Delta);
    }
}
