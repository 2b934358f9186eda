using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps a widget as large as the whole screen while the window around it grows or shrinks, and fades it
/// meanwhile: for the shade behind a window.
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
        Cover();
    }

    protected override void OnLateFrame() => Cover();

    void Cover()
    {
        if (screen?.RectTransform is not { } whole || Object.Parent is not { } window) return;
        var now = window.WorldScale.X / screen.WorldScale.X;
        // A window without size shows nothing anyway.
        if (now < 1e-3f || now == scale && size == whole.Size) return;
        (scale, size) = (now, whole.Size);
        var half = size / 2 / scale;
        Object.RectTransform!.SetAnchors(new(0.5f), new(0.5f), -half, half);
        Object.Position = screen.Position;
        group!.Alpha = MathF.Min(1, scale);
    }
}
