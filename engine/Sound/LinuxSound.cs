using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Two habits of Linux's sound libraries that need a word before the device is opened.</summary>
static unsafe partial class LinuxSound
{
    /// <summary>
    /// Desktops that mix sounds themselves take 75 ms of samples ahead, too little where drawing keeps every core
    /// busy. Call it before there are other threads: they may be reading the environment.
    /// </summary>
    public static void TakeMoreAhead()
    {
        if (OperatingSystem.IsLinux()) SetVariable("PULSE_LATENCY_MSEC", "100", overwrite: 0);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    /// <summary>Without a device the lower library writes dozens of lines to the error stream.</summary>
    public static void Silence()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out var library)) return;
        if (!NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var set)) return;
        ((delegate* unmanaged[Cdecl]<void*, int>)set)((delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>)&Ignore);
    }

    // The further arguments, those of the format, may stay unread.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int code, byte* format) { }
}
