using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>What the window library has to say: nothing, but for real trouble, and that once.</summary>
static unsafe class WindowLog
{
    /// <summary>The window library's numbers for a machine without the OpenGL that we draw with.
    /// It goes on all the same, and brings the process down.</summary>
    static readonly string[] noOpenGL = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    static readonly HashSet<string> told = [];

    public static void Start()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&OnMessage);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnMessage(int level, sbyte* text, sbyte* values)
    {
        var message = Logging.GetLogMessage((IntPtr)text, (IntPtr)values);
        if (!Raylib.IsWindowReady() && noOpenGL.Any(message.StartsWith))
        {
            StartError.Report(Desktop.NoOpenGL);
            Environment.Exit(1);
        }
        // The sound room speaks for itself.
        if (message.StartsWith("AUDIO:") || !told.Add(message)) return;
        if (level >= (int)TraceLogLevel.Error) Log.Error(message);
        else Log.Warning(message);
    }
}
