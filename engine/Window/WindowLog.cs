using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>What the window library has to say: nothing, but for real trouble, and that once.</summary>
static unsafe class WindowLog
{
    static readonly HashSet<string> told = [];

    public static void Start()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* text, sbyte* values)
    {
        var message = Logging.GetLogMessage((IntPtr)text, (IntPtr)values);
        // The sound room speaks for itself.
        if (message.StartsWith("AUDIO:") || !told.Add(message)) return;
        if (level >= (int)TraceLogLevel.Error) Log.Error(message);
        else Log.Warning(message);
    }
}
