using System.Numerics;

namespace Engine;

/// <summary>
/// The look of a thick button: pressed, its face sinks into the edge below it, and the edge darkens; let go,
/// it springs back. Stands beside any selectable.
/// </summary>
public sealed class PressLook : Component
{
    const float SinkTime = 0.05f, RiseTime = 0.22f;

    Selectable? watched;
    Tween? moving;
    Colour edgeColour;
    float sunk;

    /// <summary>What sinks; the child named "Face" unless told.</summary>
    public SceneObject? Face { get; set; }
    /// <summary>What darkens; the object's own picture unless told.</summary>
    public Graphic? Edge { get; set; }
    /// <summary>How far the face sinks.</summary>
    public float Depth { get; set; } = 7;
    /// <summary>How much darker the edge gets, 0 to 1.</summary>
    public float Shade { get; set; } = 0.25f;

    protected override void OnCreated()
    {
        Face ??= Object.Find("Face");
        Edge ??= Get<Graphic>();
    }

    protected override void OnEnabled()
    {
        watched = Get<Selectable>();
        if (watched != null) watched.StateChanged += Follow;
        Follow();
    }

    protected override void OnDisabled()
    {
        if (watched != null) watched.StateChanged -= Follow;
        moving?.Kill();
        Sink(0);
        isDown = false;
    }

    bool isDown;

    void Follow()
    {
        var now = watched is { IsPressed: true, IsPointerOver: true };
        if (now == isDown) return;
        isDown = now;
        if (now && sunk == 0 && Edge != null) edgeColour = Edge.Colour;
        moving?.Kill();
        moving = Tweens.TweenValue(this, () => sunk, Sink, now ? 1 : 0, now ? SinkTime : RiseTime)
            .SetEase(now ? Ease.QuadOut : Ease.BackOut).SetUnscaled();
    }

    void Sink(float share)
    {
        if (share == sunk) return;
        if (Face?.RectTransform is { } face) face.AnchoredPosition -= new Vector2(0, (share - sunk) * Depth);
        sunk = share;
        // The alpha stays as it is: the button may be pressed while its window fades in.
        if (Edge != null) Edge.Colour = Colour.Lerp(edgeColour, edgeColour * Colour.Black, Math.Clamp(share, 0, 1) * Shade).WithAlpha(Edge.Colour.A);
    }
}
