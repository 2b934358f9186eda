namespace Engine;

/// <summary>A part that places or sizes something when its object's size, children or content changed.</summary>
interface ILayoutItem
{
    void Arrange();
}

/// <summary>
/// The rectangles whose layout is out of date. They are put in order before presses are delivered and
/// before the picture is drawn, the innermost first, because the outer ones take their sizes from them.
/// </summary>
static class LayoutQueue
{
    /// <summary>Parts that contradict each other would go on for ever.</summary>
    const int MostRounds = 16;

    static List<RectTransform> marked = [], running = [];

    public static void Mark(RectTransform area)
    {
        if (area.IsLayoutMarked || !HasParts(area.Object)) return;
        area.IsLayoutMarked = true;
        marked.Add(area);
    }

    static bool HasParts(SceneObject target)
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is ILayoutItem) return true;
        return false;
    }

    public static void Run()
    {
        Canvas.FitAll();
        for (var round = 0; marked.Count > 0 && round < MostRounds; round++)
        {
            (running, marked) = (marked, running);
            foreach (var area in running) area.LayoutDepth = DepthOf(area.Object);
            running.Sort(static (a, b) => b.LayoutDepth - a.LayoutDepth);
            foreach (var area in running)
            {
                area.IsLayoutMarked = false;
                if (area.IsAlive) Arrange(area.Object);
            }
            running.Clear();
        }
    }

    static int DepthOf(SceneObject target)
    {
        var depth = 0;
        for (var at = target.Parent; at != null; at = at.Parent) depth++;
        return depth;
    }

    static void Arrange(SceneObject target)
    {
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is not ILayoutItem part || !target.Components[i].IsEffectivelyEnabled) continue;
            try { part.Arrange(); }
            catch (Exception failure) { Log.Error(failure); }
        }
    }

    public static void Reset()
    {
        foreach (var area in marked) area.IsLayoutMarked = false;
        marked.Clear();
    }
}
