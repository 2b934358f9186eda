/*
 * EnableReports subscribes to the process's unhandled exceptions, and WriteReport appends each
 * with time and version after masking secrets. File errors are swallowed there, so that reporting
 * a crash doesn't raise another exception.
 */
using System.Text;

namespace KVNSDK;

/// <summary>Writes exceptions that ended the program to the file SDK/Crashes.txt, for developers.</summary>
static class CrashReports
{
    static int isEnabled;

    public static void EnableReports()
    {
        // Exchange returns the old value, so repeated or simultaneous calls subscribe once and a
        // crash isn't written twice.
        if (Interlocked.Exchange(ref isEnabled, 1) == 0)
            AppDomain.CurrentDomain.UnhandledException += static (_, failure) => WriteReport($"{failure.ExceptionObject}");
    }

    public static void WriteReport(string report)
    {
        try
        {
            Directory.CreateDirectory(DesktopSDK.Folder);
            File.AppendAllText(Path.Combine(DesktopSDK.Folder, "Crashes.txt"),
                $"{Clock.Now:yyyy-MM-dd HH:mm:ss} {DesktopMemory.Version}\n{Secrets.MaskSecrets(report)}\n\n", Encoding.UTF8);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { }
    }
}
