using Raylib_cs;

namespace Engine;

/// <summary>What was copied last: the desktop's own clipboard, or the program's where there is no window.</summary>
public static class Clipboard
{
    static string own = "";

    public static string Text
    {
        get => App.HasWindow ? Read() : own;
        set
        {
            own = value;
            if (App.HasWindow) Write(value);
        }
    }

    static string Read() => Raylib.GetClipboardText_();
    static void Write(string text) => Raylib.SetClipboardText(text);
}
