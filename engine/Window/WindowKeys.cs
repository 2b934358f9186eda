/*
 * Holds the table that translates Raylib's keys, and finds a key's place in it. WindowInput keeps
 * its held state by the same index, so an entry's position identifies one physical key.
 */
using Raylib_cs;

namespace Engine;

/// <summary>Maps Raylib's key codes to the engine's <see cref="Key"/> values.</summary>
static class WindowKeys
{
    /// <summary>
    /// Several physical keys may share one engine key, such as both Shift keys, but each has its
    /// own entry. A Raylib key should appear once, since IndexOf returns the first match.
    /// </summary>
    public static readonly (KeyboardKey Theirs, Key Ours)[] All =
    [
        .. MapRange(Key.D0, Key.D9), .. MapRange(Key.A, Key.Z), .. Enumerable.Range(0, 12).Select(i => (KeyboardKey.F1 + i, Key.F1 + i)),
        (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Space, Key.Space),
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Escape, Key.Escape),
        (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown),
        (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift), (KeyboardKey.LeftControl, Key.Control),
        (KeyboardKey.RightControl, Key.Control), (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.Alt),
    ];

    /// <summary>Maps a range of letters or digits, which have the same codes in Raylib and in the engine.</summary>
    static IEnumerable<(KeyboardKey, Key)> MapRange(Key first, Key last)
    {
        for (var key = first; key <= last; key++) yield return ((KeyboardKey)key, key);
    }

    /// <summary>
    /// Returns -1 for a key that isn't in the table, which callers must check before they use the
    /// index.
    /// </summary>
    public static int IndexOf(KeyboardKey key)
    {
        for (var i = 0; i < All.Length; i++)
            if (All[i].Theirs == key) return i;
        return -1;
    }
}
