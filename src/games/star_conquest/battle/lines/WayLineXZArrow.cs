namespace Proj_rivo;

/// <summary>The preview of a line that is being drawn, with a mark at its end. A blocked line is red and ends with a cross.</summary>
public sealed class WayLineXZArrow
{
    const float LineHeight = 0.04f, ArrowHeight = 0.06f, SizeOnGround = 0.4f, SizeAtTower = 1, GrowthPerSecond = 14;
    static readonly Vector3 arrowScale = new(1.25f), AboveGround = new(0, 0.01f, 0);
    static readonly Colour validArrowColor = Colour.FromRgb(0x0046A1), Blocked = new(1, 0, 0);

    readonly float minLength;
    readonly Renderer? arrowRenderer;
    readonly SceneObject? cross;
    readonly List<Vector3> points = [];
    LineRendererEntity? previewLine;
    float wantedSize = SizeOnGround;

    /// <param name="minLength">Shorter lines aren't shown.</param>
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

    /// <summary>Shows the preview of a line.</summary>
    /// <param name="valid">Whether the line is possible.</param>
    /// <param name="endObject">The tower at its end, or null on the ground.</param>
    public void DrawParaLine(Vector3 start, Vector3 end, Colour colour, bool valid, SceneObject? endObject)
    {
        if (minLength > Vector2.Distance(new(start.X, start.Z), new(end.X, end.Z)))
        {
            Clear();
            return;
        }
        IsDrawState = true;
        var isAtTower = valid && endObject != null;
        if (isAtTower) end = endObject!.Position;
        (start.Y, end.Y) = (LineHeight, LineHeight);
        ShowArrowAtEnd(end, valid, isAtTower);
        PlaceMarker(StartPos, start, true);

        previewLine ??= WayLineControl.I.GetLineObj(twoHalves: false)?.Get<LineRendererEntity>();
        points.Clear();
        points.Add(start);
        points.Add(end);
        previewLine?.SetLineParabola(points, valid ? colour : Blocked);
        // Draw a blocked line above the towers, so that the player sees why it is refused.
        previewLine?.SetAboveTowers(!valid);
    }

    void ShowArrowAtEnd(Vector3 end, bool valid, bool isAtTower)
    {
        if (Arrow == null) return;
        if (!Arrow.IsActive) Arrow.LocalScale = new(SizeOnGround);
        PlaceMarker(Arrow, end, true);
        wantedSize = isAtTower ? SizeAtTower : SizeOnGround;
        cross?.SetActive(!valid);
        if (arrowRenderer == null) return;
        arrowRenderer.Object.SetActive(valid);
        arrowRenderer.Object.LocalScale = arrowScale * UpScale;
        arrowRenderer.Object.Position = end with { Y = ArrowHeight };
        arrowRenderer.Colour = validArrowColor;
    }

    /// <summary>Lets the mark grow around a tower, and shrink on the ground.</summary>
    public void Updata(float elapse)
    {
        if (!IsDrawState || Arrow == null) return;
        var size = Arrow.LocalScale.X;
        Arrow.LocalScale = new(size + (wantedSize - size) * MathF.Min(1, elapse * GrowthPerSecond));
    }

    public void Clear()
    {
        previewLine?.SetAboveTowers(false);
        previewLine?.Object.SetActive(false);
        previewLine = null;
        points.Clear();
        IsDrawState = false;
        PlaceMarker(Arrow, Vector3.Zero, false);
        PlaceMarker(StartPos, Vector3.Zero, false);
    }
}
