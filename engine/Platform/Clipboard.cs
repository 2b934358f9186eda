using Raylib_cs;

namespace Engine;

/// <summary>The copied text: in the desktop's clipboard, or only in memory if the game has no window.</summary>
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
