using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Reads the number of presses that macOS has counted.</summary>
sealed partial class MacPressDetector : ShortPressDetector
{
    const string CoreGraphics = "/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics";
    const int UserSession = 0;
    const uint LeftButton = 0, LeftButtonDown = 1;

    uint lastCount;

    // Calls both functions, so that a missing one is noticed here.
    public MacPressDetector() => ConsumePress();

    public override bool ConsumePress()
    {
        var (count, isDown) = (CGEventSourceCounterForEventType(UserSession, LeftButtonDown), CGEventSourceButtonState(UserSession, LeftButton) != 0);
        // The system counts a press slightly before Raylib receives it. While the button is down, the press isn't short, and Raylib will report it.
        if (isDown || count == lastCount) return false;
        lastCount = count;
        // The system counts the presses in all windows.
        return Raylib.IsWindowFocused() && Raylib.IsCursorOnScreen();
    }

    [LibraryImport(CoreGraphics)] private static partial uint CGEventSourceCounterForEventType(int source, uint type);
    [LibraryImport(CoreGraphics)] private static partial byte CGEventSourceButtonState(int source, uint button);
}
