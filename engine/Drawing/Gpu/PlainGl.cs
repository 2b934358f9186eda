using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The few calls of the graphics library that the window library doesn't pass on. Where one isn't found there
/// is another way, which is only slower.
/// </summary>
static class PlainGl
{
    static readonly string name =
        OperatingSystem.IsWindows() ? "opengl32.dll" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";

    public static IntPtr Find(string function) =>
        NativeLibrary.TryLoad(name, out var library) && NativeLibrary.TryGetExport(library, function, out var found) ? found : 0;
}
