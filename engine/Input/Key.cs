namespace Engine;

/// <summary>The keys that the game uses. The values of letters and digits are their character codes.</summary>
public enum Key
{
    None, Enter = 10, Tab = 9, Backspace = 8, Escape = 27, Space = 32,
    D0 = 48, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    A = 65, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Delete = 127, Left = 256, Right, Up, Down, Home, End, PageUp, PageDown, Shift, Control, Alt,
    F1 = 290, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

public enum KeyChange { Pressed, Repeated, Released }

public readonly record struct KeyEvent(Key Key, KeyChange Change);
