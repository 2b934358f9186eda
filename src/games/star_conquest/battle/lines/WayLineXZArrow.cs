namespace Proj_rivo;

/// <summary>The line under the finger that draws it, with a mark at its end. Red, with a cross, where it can't be drawn.</summary>
public sealed class WayLineXZArrow
{
    const float LineHeight = 0.04f, ArrowHeight = 0.06f, FreeSize = 0.4f, Growth = 14;
    static readonly Vector3 arrowScale = new(1.25f), AboveGround = new(0, 0.01f, 0);
    static readonly Colour validArrowColor = Colour.Rgb(0x0046A1), Invalid = new(1, 0, 0);

    readonly float minLength;
    readonly Renderer? arrowRenderer;
    readonly SceneObject? cross;
    readonly List<Vector3> points = [];
    LineRendererEntity? previewLine;
    float wantedSize = FreeSize;

    public WayLineXZArrow(SceneObject? arrow, SceneObject? startMarker, float upScale, float minLength)
    {
        (Arrow, StartPos, UpScale, this.minLength) = (arrow, startMarker, upScale, minLength);
        arrowRenderer = arrow?.GetInDescendants<Renderer>();
        cross = arrow?.Find("Cross");
        PlaceMarker(Arrow, Vector3.Zero, false);
        PlaceMarker(StartPos, Vector3.Zero, false);
    }

    public SceneObject? Arrow { get; }
    public SceneObject? StartPos { get; }
    public float UpScale { get; }
    public bool IsDrawState { get; private set; }

    static void PlaceMarker(SceneObject? marker, Vector3 place, bool show)
    {
        if (marker == null) return;
        marker.SetActive(show);
        marker.Position = place + AboveGround;
    }

    public void DrawParaLine(Vector3 start, Vector3 end, Colour colour, bool valid, SceneObject? endObject)
    {
        if (minLength > Vector2.Distance(new(start.X, start.Z), new(end.X, end.Z)))
        {
            Clear();
            return;
        }
        IsDrawState = true;
        var snaps = valid && endObject != null;
        if (snaps) end = endObject!.Position;
        (start.Y, end.Y) = (LineHeight, LineHeight);
        ShowArrow(end, valid, snaps);
        PlaceMarker(StartPos, start, true);

        previewLine ??= WayLineControl.I.GetLineObj(twoHalves: false)?.Get<LineRendererEntity>();
        points.Clear();
        points.Add(start);
        points.Add(end);
        previewLine?.SetLineParabola(points, valid ? colour : Invalid);
    }

    void ShowArrow(Vector3 end, bool valid, bool snaps)
    {
        if (Arrow == null) return;
        if (!Arrow.IsActive) Arrow.LocalScale = new(FreeSize);
        PlaceMarker(Arrow, end, true);
        wantedSize = snaps ? 1 : FreeSize;
        cross?.SetActive(!valid);
        if (arrowRenderer == null) return;
        arrowRenderer.Object.SetActive(valid || cross == null);
        arrowRenderer.Object.LocalScale = arrowScale * UpScale;
        arrowRenderer.Object.Position = end with { Y = ArrowHeight };
        arrowRenderer.Colour = valid ? validArrowColor : Invalid;
    }

    /// <summary>The mark opens around a tower and closes again under the free finger.</summary>
    public void Updata(float elapse)
    {
        if (!IsDrawState || Arrow == null) return;
        var size = Arrow.LocalScale.X;
        Arrow.LocalScale = new(size + (wantedSize - size) * MathF.Min(1, elapse * Growth));
    }

    public void Clear()
    {
        previewLine?.Object.SetActive(false);
        previewLine = null;
        points.Clear();
        IsDrawState = false;
        PlaceMarker(Arrow, Vector3.Zero, false);
        PlaceMarker(StartPos, Vector3.Zero, false);
    }
}
