using Raylib_cs;

namespace Engine;

/// <summary>The window library's keys and ours.</summary>
static class WindowKeys
{
    public static readonly (KeyboardKey Theirs, Key Ours)[] All =
    [
        .. Range(Key.D0, Key.D9), .. Range(Key.A, Key.Z), .. Enumerable.Range(0, 12).Select(i => (KeyboardKey.F1 + i, Key.F1 + i)),
        (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Space, Key.Space),
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Back, Key.Back),
        (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown),
        (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift), (KeyboardKey.LeftControl, Key.Control),
        (KeyboardKey.RightControl, Key.Control), (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.Alt),
    ];

    /// <summary>Letters and digits have the same numbers on both sides.</summary>
    static IEnumerable<(KeyboardKey, Key)> Range(Key first, Key last)
    {
        for (var key = first; key <= last; key++) yield return ((KeyboardKey)key, key);
    }

    public static int IndexOf(KeyboardKey key)
    {
        for (var i = 0; i < All.Length; i++)
            if (All[i].Theirs == key) return i;
        return -1;
    }
}
