using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Who draws, and when it is done.</summary>
static unsafe class GpuWork
{
    const uint Renderer = 0x1F01;

    static readonly string[] softwareNames = ["llvmpipe", "softpipe", "SWR", "Software", "Basic Render", "GDI Generic"];
    static readonly delegate* unmanaged<void> finish = (delegate* unmanaged<void>)PlainGl.Find("glFinish");

    /// <summary>There is no graphics card: the processor paints every pixel.</summary>
    public static bool IsSoftware()
    {
        var tell = (delegate* unmanaged<uint, IntPtr>)PlainGl.Find("glGetString");
        var name = tell == null ? null : Marshal.PtrToStringUTF8(tell(Renderer));
        return name != null && softwareNames.Any(part => name.Contains(part, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Waits until all is drawn, but not for the display.</summary>
    public static void Finish()
    {
        if (finish != null) finish();
    }
}
