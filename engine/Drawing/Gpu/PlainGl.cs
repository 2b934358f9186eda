using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Finds the few OpenGL functions that Raylib doesn't offer. If a function is missing, callers use a slower alternative.</summary>
static class PlainGl
{
    static readonly string name =
        OperatingSystem.IsWindows() ? "opengl32.dll" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";

    public static IntPtr FindFunction(string function) =>
        NativeLibrary.TryLoad(name, out var library) && NativeLibrary.TryGetExport(library, function, out var found) ? found : 0;
}
