using System.Numerics;

namespace GameFramework;

public static partial class UIExtension
{
    /// <summary>Presses on what is fainter pass through.</summary>
    const float TouchableAlpha = 0.3f;

    static Font? defaultFont;

    public static void SetAlpha<T>(this T graphic, float alpha) where T : Graphic => graphic.Colour = graphic.Colour.WithAlpha(alpha);

    /// <summary>Only the visible part of the button's picture takes presses.</summary>
    public static void AlphaUnClick(this Button button)
    {
        if (button.Get<Image>() is { } image) image.TouchAlpha = TouchableAlpha;
    }

    public static void Dispose<T>(this List<T> items) where T : BaseItem
    {
        foreach (var item in items) item.Dispose();
        items.Clear();
    }

    public static List<SceneObject> GetChildrenTransform(this SceneObject target) => [.. target.Children];

    public static void SetDefultFont(this Label label) => label.Font ??= BuiltIn(ref defaultFont, "Font/SIMHEI");

    /// <summary>The corners on the screen: upper left, lower left, upper right, lower right, for a pivot in the middle.</summary>
    public static Vector2[] GetRect4ScreenPointPoint(this Area rectangle, Camera camera)
    {
        var half = rectangle.Size / 2;
        return [At(-1, 1), At(-1, -1), At(1, 1), At(1, -1)];

        Vector2 At(int x, int y)
        {
            var world = rectangle.Object.ToWorld(new(half * new Vector2(x, y), 0));
            var screen = camera.WorldToScreen(world with { Z = 0 });
            return new(screen.X, screen.Y);
        }
    }
}
