using System.Numerics;

namespace GameFramework;

/// <summary>Tells touches on the UI from touches on the world behind it.</summary>
public sealed partial class ClickIsOverUI
{
    readonly List<Hit> hits = [];

    ClickIsOverUI() { }

    public static ClickIsOverUI Instance { get; } = new();

    /// <summary>Without an event system everything counts as UI.</summary>
    public bool IsPointerOverUIObject(float x, float y)
    {
        if (EventSystem.Current is not { } system) return true;
        hits.Clear();
        system.HitTest(new Vector2(x, y), hits);
        return hits.Count > 0;
    }
}
