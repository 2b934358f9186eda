using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Finds out whether the processor or a graphics card draws, and waits until it has finished.</summary>
static unsafe class GpuWork
{
    const uint Renderer = 0x1F01;

    static readonly string[] softwareNames = ["llvmpipe", "softpipe", "SWR", "Software", "Basic Render", "GDI Generic"];
    static readonly delegate* unmanaged<void> finish = (delegate* unmanaged<void>)PlainGl.FindFunction("glFinish");

    /// <summary>Returns whether the processor draws every pixel because there is no graphics card.</summary>
    public static bool UsesSoftwareRenderer()
    {
        var getString = (delegate* unmanaged<uint, IntPtr>)PlainGl.FindFunction("glGetString");
        var name = getString == null ? null : Marshal.PtrToStringUTF8(getString(Renderer));
        return name != null && softwareNames.Any(part => name.Contains(part, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Waits until everything is drawn, but not until it is displayed.</summary>
    public static void WaitUntilDrawn()
    {
        if (finish != null) finish();
    }
}
