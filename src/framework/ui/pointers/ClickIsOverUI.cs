using System.Numerics;

namespace GameFramework;

/// <summary>Checks whether a position on the screen is over the UI or over the world behind it.</summary>
public sealed class ClickIsOverUI
{
    readonly List<Hit> hits = [];

    ClickIsOverUI() { }

    public static ClickIsOverUI Instance { get; } = new();

    /// <summary>Whether a position on the screen is over any widget. Always true if there is no event system.</summary>
    public bool IsPointerOverUIObject(float x, float y) => EventSystem.Current == null || IsOverWidget(new(x, y), null);

    /// <summary>Whether a position on the screen is over a widget of this canvas.</summary>
    [KnownOutside] public bool IsPointerOverUIObject(Canvas canvas, Vector2 position) => IsOverWidget(position, canvas);

    bool IsOverWidget(Vector2 position, Canvas? only)
    {
        EventSystem.Current?.HitTest(position, hits, only);
        var isHit = hits.Count > 0;
        hits.Clear();
        return isHit;
    }
}
