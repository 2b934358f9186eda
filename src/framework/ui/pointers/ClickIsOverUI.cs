using System.Numerics;

namespace GameFramework;

/// <summary>Tells touches on the UI from touches on the world behind it.</summary>
public sealed class ClickIsOverUI
{
    readonly List<Hit> hits = [];

    ClickIsOverUI() { }

    public static ClickIsOverUI Instance { get; } = new();

    /// <summary>Without an event system everything counts as UI.</summary>
    public bool IsPointerOverUIObject(float x, float y) => EventSystem.Current == null || IsHit(new(x, y), null);

    /// <summary>Only what that canvas itself takes.</summary>
    [KnownOutside] public bool IsPointerOverUIObject(Canvas canvas, Vector2 position) => IsHit(position, canvas);

    bool IsHit(Vector2 position, Canvas? only)
    {
        EventSystem.Current?.HitTest(position, hits, only);
        var isHit = hits.Count > 0;
        hits.Clear();
        return isHit;
    }
}
