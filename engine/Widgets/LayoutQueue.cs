namespace Engine;

/// <summary>A component that positions or resizes widgets after the size, the children or the content of its object have changed.</summary>
interface ILayoutItem
{
    void Arrange();
}

/// <summary>
/// The widgets whose layout is out of date. They are updated before input is handled and again before the frame is drawn. The innermost
/// come first, because the outer ones derive their size from them.
/// </summary>
static class LayoutQueue
{
    /// <summary>Limit of rounds per update. Layout components that contradict each other would otherwise keep changing the same widget endlessly.</summary>
    const int MostRounds = 16;

    static List<RectTransform> marked = [], running = [];

    /// <summary>Requests a new layout of the widget to which a component belongs. Does nothing before the component has been added to its object.</summary>
    public static void RequestLayout(Component component)
    {
        if (component.Object?.RectTransform is not { IsLayoutMarked: false } area || !HasLayoutItems(area.Object)) return;
        area.IsLayoutMarked = true;
        marked.Add(area);
    }

    static bool HasLayoutItems(SceneObject target)
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is ILayoutItem) return true;
        return false;
    }

    public static void RunRequestedLayouts()
    {
        Canvas.FitAllToScreen();
        for (var round = 0; marked.Count > 0 && round < MostRounds; round++)
        {
            (running, marked) = (marked, running);
            foreach (var area in running) area.LayoutDepth = CountAncestors(area.Object);
            running.Sort(static (a, b) => b.LayoutDepth - a.LayoutDepth);
            foreach (var area in running)
            {
                area.IsLayoutMarked = false;
                if (area.IsAlive) ArrangeLayoutItems(area.Object);
            }
            running.Clear();
        }
    }

    static int CountAncestors(SceneObject target)
    {
        var depth = 0;
        for (var at = target.Parent; at != null; at = at.Parent) depth++;
        return depth;
    }

    static void ArrangeLayoutItems(SceneObject target)
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is ILayoutItem part && target.Components[i].IsEffectivelyEnabled) SafeCall.Run(static item => item.Arrange(), part);
    }

    public static void Reset()
    {
        foreach (var area in marked) area.IsLayoutMarked = false;
        marked.Clear();
    }
}
