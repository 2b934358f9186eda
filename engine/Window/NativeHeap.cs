using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Configures the C library's memory allocation for software rendering, which allocates and frees memory for each draw call. By default
/// the library returns freed memory to the system every time, which took longer than the drawing itself.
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
