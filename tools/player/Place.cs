namespace Playing;

/// <summary>
/// The target of a simulated press or drag: the path of a widget ("btnStart", "GameUI/btnStart", "ShopUI/Level 7/btnBuy", see
/// <see cref="WidgetSearch"/>), an object, a position in the world, or a screen point. Screen points are used without any checks.
/// </summary>
public readonly struct Place
{
    readonly string? path;
    readonly SceneObject? target;
    readonly Vector3? world;
    readonly Vector2 screen;

    Place(string? path, SceneObject? target, Vector3? world, Vector2 screen) =>
        (this.path, this.target, this.world, this.screen) = (path, target, world, screen);

    public static implicit operator Place(string path) => new(path, null, null, default);
    public static implicit operator Place(SceneObject target) => new(null, target, null, default);
    public static implicit operator Place(Component part) => part.Object;
    public static implicit operator Place(Vector3 world) => new(null, null, world, default);
    public static implicit operator Place(Vector2 screen) => new(null, null, null, screen);

    public override string ToString() => path ?? (target != null ? WidgetSearch.GetPath(target) : $"{world?.ToString() ?? screen.ToString()}");

    /// <summary>Returns the reason why a finger can't press this place now, or null if it can. <paramref name="point"/> is the place on the screen.</summary>
    public string? GetReasonNotPressable(out Vector2 point) => GetReasonNotOnScreen(out point, out var found) ?? GetReasonCovered(point, found);

    /// <summary>
    /// Returns the reason why this place isn't on the screen now, or null if it is. Unlike <see cref="GetReasonNotPressable"/>, ignores
    /// other widgets that cover it.
    /// </summary>
    public string? GetReasonNotOnScreen(out Vector2 point) => GetReasonNotOnScreen(out point, out _);

    string? GetReasonNotOnScreen(out Vector2 point, out SceneObject? found)
    {
        (point, found) = (screen, target);
        if (IsPlainPoint) return null;
        if (world == null)
        {
            if (path != null) found = WidgetSearch.Find(path);
            if (found is not { IsAlive: true }) return "isn't there";
            if (FindOutermostHiddenObject(found) is { } hider)
                return hider == found ? "is hidden" : $"is hidden because '{WidgetSearch.GetPath(hider)}' is hidden";
            if (WidgetSearch.FindWindow(found) is { IsReady: false } window) return $"is in {window.GetType().Name}, which is still opening or already closing";
        }
        if (found?.RectTransform == null && Camera.Main == null) return "can't be seen: there is no camera";
        point = world is { } place ? ConvertToScreenPoint(place) : ScriptedInput.GetScreenPosition(found!);
        return point.X < 0 || point.Y < 0 || point.X >= Screen.Width || point.Y >= Screen.Height ? $"is outside of the screen, at {point}" : null;
    }

    bool IsPlainPoint => path == null && target == null && world == null;

    string? GetReasonCovered(Vector2 point, SceneObject? found)
    {
        if (IsPlainPoint) return null;
        var top = EventSystem.Current?.HitTest(point);
        return found?.RectTransform == null ? GetReasonPositionCovered(top) : GetReasonWidgetCovered(found, top);
    }

    static Vector2 ConvertToScreenPoint(Vector3 place)
    {
        var point = Camera.Main!.WorldToScreen(place);
        return new(point.X, point.Y);
    }

    static SceneObject? FindOutermostHiddenObject(SceneObject target)
    {
        SceneObject? hider = null;
        for (var at = target; at != null; at = at.Parent)
            if (!at.IsOwnActive || at.LocalScale.X == 0) hider = at;
        return hider;
    }

    static string? GetReasonWidgetCovered(SceneObject target, SceneObject? top)
    {
        if (top == null) return "ignores presses, or is clipped by a mask";
        var taker = (top.GetInAncestors<IPointerClick>() as Component)?.Object;
        if (!top.IsInBranchOf(target) && (taker == null || !target.IsInBranchOf(taker))) return $"is covered by '{WidgetSearch.GetPath(top)}'";
        return taker?.Get<Selectable>() is { IsInteractable: false } ? "is disabled" : null;
    }

    /// <summary>
    /// Returns a message if a widget covers this position in the world, otherwise null. Transparent widgets that handle presses and drags for the world don't
    /// count; buttons and scroll views do.
    /// </summary>
    static string? GetReasonPositionCovered(SceneObject? top)
    {
        if (top == null) return null;
        for (var at = top; at != null; at = at.Parent)
        {
            if (at.Get<Selectable>() != null || at.Get<ScrollView>() != null) break;
            if (at.Get<IPointerDown>() != null || at.Get<IPointerClick>() != null || at.Get<IDrag>() != null) return null;
        }
        return $"is covered by '{WidgetSearch.GetPath(top)}'";
    }
}
