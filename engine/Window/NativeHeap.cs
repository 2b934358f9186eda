using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A software renderer takes and frees memory for every draw call. The C library hands it back to the system
/// each time, which then took longer than the drawing: so it may keep more of it.
/// </summary>
static partial class NativeHeap
{
    const int TrimThreshold = -1, TopPad = -2, MapThreshold = -3;

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    public static void KeepFreedMemory()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(TrimThreshold, 256 << 20);
            SetOption(TopPad, 16 << 20);
            SetOption(MapThreshold, 32 << 20);
        }
        catch (EntryPointNotFoundException) { }
    }
}
