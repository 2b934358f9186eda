namespace Proj_rivo;

/// <summary>Moves an object along an arc to its target.</summary>
public sealed class Bullet : Component
{
    const float SideArc = 0.5f;

    Vector3 startPos, controlPos, endPos;
    float elapsed, flightTime;
    Action? onArrive;

    /// <summary>Starts the flight. With a height of 0, the arc bends to one side instead of upwards. <paramref name="angle"/> has no effect.</summary>
    public void Init(Vector3 start, Vector3 end, float arcHeight, float flightTime, Action? onArrive, float angle, bool faceTarget)
    {
        startPos = start;
        endPos = end;
        this.flightTime = flightTime;
        this.onArrive = onArrive;
        elapsed = 0;
        controlPos = (start + end) / 2 + (arcHeight != 0 ? Vector3.UnitY * arcHeight : GetRandomSideOffset(end - start));
        Object.Position = start;
        if (arcHeight != 0 && faceTarget) Object.LookAt(end);
    }

    static Vector3 GetRandomSideOffset(Vector3 way) =>
        EngineMathfTool.Normalise(Vector3.Cross(way, Vector3.UnitY)) * (RandomHelper.Random(1, 100) % 2 == 1 ? SideArc : -SideArc);

    protected override void OnFrame()
    {
        if (onArrive is not { } arrived) return;
        elapsed += Clock.Delta;
        var part = flightTime > 0 ? elapsed / flightTime : 1;
        Object.Position = EngineMathfTool.GetBezierPoint(startPos, controlPos, endPos, part);
        if (part < 1) return;
        onArrive = null;
        arrived();
    }
}
