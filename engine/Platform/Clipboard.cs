using Raylib_cs;

namespace Engine;

/// <summary>The copied text: in the desktop's clipboard, or only in memory if the game has no window.</summary>
public static class Clipboard
{
    static string own = "";

    public static string Text
    {
        get => App.HasWindow ? Raylib.GetClipboardText_() : own;
        set
        {
            own = value;
            if (App.HasWindow) Raylib.SetClipboardText(value);
        }
    }
}
