using System.Numerics;

namespace Engine;

/// <summary>
/// Makes a widget cover the whole screen while the window that contains it grows or shrinks, and fades it with the window's scale. Used
/// for the dark background behind windows.
/// </summary>
public sealed class ScreenCover : Component
{
    SceneObject? screen;
    CanvasGroup? group;
    float scale;
    Vector2 size;

    protected override void OnEnabled()
    {
        screen = Object.GetInAncestors<Canvas>()?.Root.Object;
        group = Object.GetOrAdd<CanvasGroup>();
        scale = 0;
        CoverScreen();
    }

    protected override void OnLateFrame() => CoverScreen();

    void CoverScreen()
    {
        if (screen?.RectTransform is not { } whole || Object.Parent is not { } window) return;
        var now = window.WorldScale.X / screen.WorldScale.X;
        // Skip windows with a scale near 0: they are invisible, and the division below would fail.
        if (now < 1e-3f || now == scale && size == whole.Size) return;
        (scale, size) = (now, whole.Size);
        var half = size / 2 / scale;
        Object.RectTransform!.SetAnchorsAndOffsets(new(0.5f), new(0.5f), -half, half);
        Object.Position = screen.Position;
        group!.Alpha = MathF.Min(1, scale);
    }
}
