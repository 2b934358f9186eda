namespace Proj_rivo;

/// <summary>The visible line between two towers, with a collider for swipes. If both towers send soldiers and are enemies, each has one half.</summary>
public sealed class LineRendererEntity : Component
{
    const float Thickness = 0.2f;
    static readonly Vector3 AboveGround = new(0, 0.02f, 0.05f), TopLayer = new(0, 0.002f, 0);

    BoxCollider? boxCollider;
    LineRenderer? render1, render2, renderBase1, renderBase2;
    bool isReady;

    void FindRenderers()
    {
        if (isReady) return;
        isReady = true;
        boxCollider = Get<BoxCollider>();
        render1 = Find("Rander1");
        render2 = Find("Rander2");
        renderBase1 = Find("Rander_di_1");
        renderBase2 = Find("Rander_di_2");

        LineRenderer? Find(string name) => Object.Find(name)?.Get<LineRenderer>();
    }

    public void SetLine(StarEntity from, StarEntity to, Colour fromColour, Colour toColour, bool collide)
    {
        FindRenderers();
        var (start, end) = (from.StartPos + AboveGround, to.StartPos + AboveGround);
        render1?.Object.SetActive(true);
        if (render2 == null)
        {
            SetPositions(render1, [start, end]);
            SetPositions(renderBase1, [start, end], fromColour);
        }
        else
        {
            var middle = EngineMathfTool.GetBetweenPointByPer(start, end, 0.5f);
            SetPositions(render1, [start, middle + TopLayer]);
            SetPositions(renderBase1, [start, middle], fromColour);
            SetPositions(render2, [end, middle + TopLayer]);
            SetPositions(renderBase2, [end, middle], toColour);
        }
        Object.Position = (start + end) / 2;
        Object.LookAt(end);
        if (boxCollider == null) return;
        boxCollider.Enabled = collide;
        boxCollider.Size = new(Thickness, Thickness, Vector3.Distance(start, end));
    }

    /// <summary>
    /// Shows only the line's coloured band, along these points, for the preview while the player draws a line. A swipe can't cut the preview.
    /// </summary>
    public void SetLineParabola(List<Vector3> points, Colour colour)
    {
        FindRenderers();
        if (boxCollider != null) boxCollider.Enabled = false;
        render1?.Object.SetActive(false);
        SetPositions(renderBase1, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(points), colour);
    }

    /// <summary>Draws the coloured band above all towers if `isAbove` is true, and on the ground otherwise.</summary>
    public void SetAboveTowers(bool isAbove)
    {
        if (renderBase1 != null) renderBase1.SortingLayer = isAbove ? Constant.SortingLayers.Top : Constant.SortingLayers.Default;
    }

    static void SetPositions(LineRenderer? band, ReadOnlySpan<Vector3> points, Colour colour)
    {
        SetPositions(band, points);
        if (band != null) band.Colour = colour;
    }

    static void SetPositions(LineRenderer? band, ReadOnlySpan<Vector3> points)
    {
        if (band == null)
        {
            CLog.Error("rander == null");
            return;
        }
        band.Points.Clear();
        band.Points.AddRange(points);
        (band.Width, band.Speed, band.Tiling) = (ConfigMgr.LineRendererWide, ConfigMgr.LineRendererMoveSpeed, ConfigMgr.LineRendererTilingScale);
    }
}
