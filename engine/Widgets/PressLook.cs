using System.Numerics;

namespace Engine;

/// <summary>
/// Animates a button with a thick edge. While it is pressed, its face sinks into the edge and the edge darkens. On release it springs
/// back. Works with any <see cref="Selectable"/> on the same object.
/// </summary>
public sealed class PressLook : SelectableLook
{
    const float SinkTime = 0.05f, RiseTime = 0.22f;

    Tween? moving;
    Colour edgeColour;
    float sunk;
    bool isDown;

    /// <summary>The part that sinks. The default is the child named "Face".</summary>
    public SceneObject? Face { get; set; }
    /// <summary>The graphic that darkens. The default is the graphic on the same object.</summary>
    public Graphic? Edge { get; set; }
    /// <summary>Distance in logical units by which the face sinks.</summary>
    public float Depth { get; set; } = 7;
    /// <summary>How much the edge darkens, from 0 (not at all) to 1 (black).</summary>
    public float Shade { get; set; } = 0.25f;

    protected override void OnCreated()
    {
        Face ??= Object.Find("Face");
        Edge ??= Get<Graphic>();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        moving?.Kill();
        SinkFaceAndShadeEdge(0);
        isDown = false;
    }

    protected override void OnStateChanged()
    {
        var now = Watched is { IsPressed: true, IsPointerOver: true };
        if (now == isDown) return;
        isDown = now;
        if (now && sunk == 0 && Edge != null) edgeColour = Edge.Colour;
        moving?.Kill();
        moving = Tweens.TweenValue(this, () => sunk, SinkFaceAndShadeEdge, now ? 1 : 0, now ? SinkTime : RiseTime)
            .SetEase(now ? Ease.QuadOut : Ease.BackOut).IgnoreTimeScale();
    }

    void SinkFaceAndShadeEdge(float share)
    {
        if (share == sunk) return;
        if (Face?.RectTransform is { } face) face.AnchoredPosition -= new Vector2(0, (share - sunk) * Depth);
        sunk = share;
        // Keep the current alpha: the button may be pressed while its window is still fading in.
        if (Edge != null) Edge.Colour = Colour.Lerp(edgeColour, edgeColour * Colour.Black, Math.Clamp(share, 0, 1) * Shade).WithAlpha(Edge.Colour.A);
    }
}
