/*
 * Puts OnMessage in front of the window procedure that Raylib's window had, so that a left press
 * is noted as its message arrives. The press stays in a static flag until ConsumePress reads and
 * clears it, and Dispose puts the earlier procedure back. The window must exist before a detector
 * is constructed, because the field initializer asks Raylib for its handle.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Receives the messages of the window before Raylib does, and remembers the presses among them.</summary>
sealed unsafe partial class WindowsPressDetector : ShortPressDetector
{
    const int WindowProcedure = -4;
    const uint LeftButtonDown = 0x201;

    /// <summary>
    /// Static because an unmanaged callback has no instance to read from, so all detectors would
    /// share this state.
    /// </summary>
    static nint raylibProcedure;
    static bool wasPressed;

    readonly nint window = (nint)Raylib.GetWindowHandle();

    public WindowsPressDetector() =>
        raylibProcedure = SetWindowLongPtr(window, WindowProcedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&OnMessage);

    public override bool ConsumePress()
    {
        var result = wasPressed;
        wasPressed = false;
        return result;
    }

    public override void Dispose() => SetWindowLongPtr(window, WindowProcedure, raylibProcedure);

    [UnmanagedCallersOnly]
    static nint OnMessage(nint window, uint message, nint first, nint second)
    {
        // The |= keeps an earlier press when other messages follow it before the next
        // ConsumePress.
        wasPressed |= message == LeftButtonDown;
        return CallWindowProc(raylibProcedure, window, message, first, second);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int index, nint value);
    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint first, nint second);
}
