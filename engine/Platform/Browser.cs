/*
 * Hands a page to the Windows shell, open or xdg-open, and reports only whether that start worked,
 * not whether the page appeared.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

static class Browser
{
    public static bool TryOpenPage(Uri page)
    {
        try
        {
            // May be null if the shell reuses a running process. Disposing frees the handle
            // without ending the browser.
            using var started = Process.Start(CreateStartInfo(page.AbsoluteUri));
            return true;
        }
        catch (Exception failure) when (failure is Win32Exception or IOException)
        {
            // Reached, for example, when xdg-open isn't installed.
            Log.Warning($"No browser could be started for '{page.AbsoluteUri}': {failure.Message}");
            return false;
        }
    }

    // Pass the address as a single argument, so that no shell interprets it.
    static ProcessStartInfo CreateStartInfo(string address) => OperatingSystem.IsWindows()
        ? new(address) { UseShellExecute = true }
        : new(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address]) { RedirectStandardError = true };
}
