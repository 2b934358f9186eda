using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Forwards Raylib's warnings and errors to the game's log, each message only once.</summary>
static unsafe class WindowLog
{
    /// <summary>
    /// Raylib's error codes for a machine that doesn't support the required OpenGL version. Raylib would continue and crash the
    /// process, so the program ends with a message instead.
    /// </summary>
    static readonly string[] noOpenGL = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    static readonly HashSet<string> logged = [];

    public static void StartForwardingMessages()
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
            StartError.Report(DisplayConnection.NoOpenGL);
            Environment.Exit(1);
        }
        // Skip sound problems, which SoundDevice logs itself, and messages that were already logged.
        if (message.StartsWith("AUDIO:") || !logged.Add(message)) return;
        if (level >= (int)TraceLogLevel.Error) Log.Error(message);
        else Log.Warning(message);
    }
}
