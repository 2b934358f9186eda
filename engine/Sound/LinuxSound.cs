using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Configures Linux's sound libraries before the sound device is opened.</summary>
static unsafe partial class LinuxSound
{
    /// <summary>
    /// Increases the sound buffer of PulseAudio and PipeWire from 75 to 100 ms, because 75 ms leads to gaps while rendering keeps all
    /// cores busy. Must be called before other threads start, since they may be reading the environment variables.
    /// </summary>
    public static void IncreaseBuffer()
    {
        if (OperatingSystem.IsLinux()) SetEnvironmentVariable("PULSE_LATENCY_MSEC", "100", overwrite: 0);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironmentVariable(string name, string value, int overwrite);

    /// <summary>Stops the library ALSA from writing dozens of lines to the error stream if there is no sound device.</summary>
    public static void SilenceErrors()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out var library)) return;
        if (!NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var set)) return;
        ((delegate* unmanaged[Cdecl]<void*, int>)set)((delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>)&IgnoreError);
    }

    // ALSA passes more arguments, the values for the format string. They can be ignored.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void IgnoreError(byte* file, int line, byte* function, int code, byte* format) { }
}
