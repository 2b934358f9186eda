/*
 * Notices left-button presses through raw X11 events, so that one that begins and ends between two
 * input checks isn't lost. ConnectIfPossible opens the connection and subscribes to the events,
 * and the instance it returns owns that connection until Dispose closes it. Each ConsumePress call
 * empties the event queue and reduces it to one answer, so several presses since the last call
 * count as one.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Receives every press from the X11 server, through a connection of its own.</summary>
sealed unsafe partial class LinuxPressDetector : ShortPressDetector
{
    const string X11 = "libX11.so.6", Xi = "libXi.so.6";
    const int GenericEvent = 35, RawButtonPress = 15, AllMasterDevices = 1, LeftButton = 1, EventSize = 192;

    readonly IntPtr display;

    LinuxPressDetector(IntPtr display) => this.display = display;

    /// <summary>Connects to the X11 server. Returns null if there is none.</summary>
    public static LinuxPressDetector? ConnectIfPossible()
    {
        var display = XOpenDisplay(0);
        if (display == 0) return null;
        var (major, minor) = (2, 2);
        // The mask has one bit for each event type. Type 15 is bit 15 % 8 = 7 of byte 15 / 8 = 1,
        // so the second byte is 128 and the mask is 2 bytes long.
        var bits = stackalloc byte[] { 0, 1 << RawButtonPress % 8 };
        var mask = new EventMask(AllMasterDevices, 2, (IntPtr)bits);
        // Both functions return 0 on success. The version must be negotiated first, because the
        // server offers raw events only to clients that announce XInput 2.
        if (XIQueryVersion(display, ref major, ref minor) == 0 && XISelectEvents(display, XDefaultRootWindow(display), &mask, 1) == 0)
        {
            XFlush(display);
            return new(display);
        }
        XCloseDisplay(display);
        return null;
    }

    public override bool ConsumePress()
    {
        var pressed = false;
        var message = stackalloc byte[EventSize];
        // XNextEvent blocks on an empty queue, so XPending has to confirm an event before each
        // call.
        while (XPending(display) > 0)
        {
            XNextEvent(display, message);
            var cookie = (EventCookie*)message;
            // The details of a generic event must be fetched separately. Only a successful fetch
            // allocates them, so skipping here leaves nothing to free.
            if (cookie->Type != GenericEvent || XGetEventData(display, cookie) == 0) continue;
            pressed |= cookie->Kind == RawButtonPress && ((RawEvent*)cookie->Data)->Button == LeftButton;
            XFreeEventData(display, cookie);
        }
        // The server reports the presses in all windows.
        return pressed && Raylib.IsCursorOnScreen();
    }

    public override void Dispose() => XCloseDisplay(display);

    /// <summary>
    /// The order and types of the fields in these three records must match the C structs, because
    /// native code reads or fills them directly.
    /// </summary>
    record struct EventMask(int Device, int Length, IntPtr Bits);
    record struct EventCookie(int Type, nuint Serial, int IsSent, IntPtr Display, int Extension, int Kind, uint Cookie, IntPtr Data);
    record struct RawEvent(int Type, nuint Serial, int IsSent, IntPtr Display, int Extension, int Kind, nuint Time, int Device, int Source, int Button);

    [LibraryImport(X11)] private static partial IntPtr XOpenDisplay(IntPtr name);
    [LibraryImport(X11)] private static partial int XCloseDisplay(IntPtr display);
    [LibraryImport(X11)] private static partial nuint XDefaultRootWindow(IntPtr display);
    [LibraryImport(X11)] private static partial int XFlush(IntPtr display);
    [LibraryImport(X11)] private static partial int XPending(IntPtr display);
    [LibraryImport(X11)] private static partial int XNextEvent(IntPtr display, void* message);
    [LibraryImport(X11)] private static partial int XGetEventData(IntPtr display, EventCookie* cookie);
    [LibraryImport(X11)] private static partial void XFreeEventData(IntPtr display, EventCookie* cookie);
    [LibraryImport(Xi)] private static partial int XIQueryVersion(IntPtr display, ref int major, ref int minor);
    [LibraryImport(Xi)] private static partial int XISelectEvents(IntPtr display, nuint window, EventMask* masks, int count);
}
