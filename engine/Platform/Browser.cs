using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

static class Browser
{
    public static bool Open(Uri page)
    {
        try
        {
            using var started = Process.Start(Opener(page.AbsoluteUri));
            return true;
        }
        catch (Exception failure) when (failure is Win32Exception or IOException)
        {
            Log.Warning($"No browser opens '{page.AbsoluteUri}': {failure.Message}");
            return false;
        }
    }

    // The address goes over as one argument: no shell ever reads it.
    static ProcessStartInfo Opener(string address) => OperatingSystem.IsWindows()
        ? new(address) { UseShellExecute = true }
        : new(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address]) { RedirectStandardError = true };
}
