using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Locks the data folder, because two programs in one folder would overwrite each other's saves. The system releases the lock when the
/// program ends, even after a crash. A second program that is started brings the window of the first one to the front.
/// </summary>
sealed partial class DataFolderLock(string folder) : IDisposable
{
    /// <summary>Together 5 seconds: a program that the player has just closed may continue without its window for 2 seconds.</summary>
    const int Tries = 100, MillisecondsBetweenTries = 50;
    const int AnyProcess = -1;
    /// <summary>Error codes of Linux and macOS for a file that another program has locked.</summary>
    const int LinuxLocked = 11, MacLocked = 35;

    /// <summary>The second program creates this file. The first one deletes it and shows its window.</summary>
    readonly string request = Path.Combine(folder, "Running.show");
    FileStream? file;

    /// <summary>
    /// Locks the folder. If another program has locked it, waits until that program has shown its window or ended. Returns false if the
    /// folder is still locked then.
    /// </summary>
    public bool TryLock(string title)
    {
        if (TryOpenFile()) return true;
        var problem = $"{title} is already running.";
        // On Windows, only the program that the player has just started may bring a window to the front, or allow it to others.
        if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(AnyProcess);
        var isRequested = SafeFile.TryRunSilently(() => SafeFile.Write(request, []));
        for (var tries = 0; tries < Tries; tries++)
        {
            Thread.Sleep(MillisecondsBetweenTries);
            if (TryOpenFile()) return true;
            if (!isRequested || File.Exists(request)) continue;
            // The other program has shown its window, so the player needs no message.
            Log.Warning(problem);
            return false;
        }
        StartError.Report(problem);
        return false;
    }

    /// <summary>Returns false if another program has locked the file. If no lock is possible, as in a read-only folder, the game starts without it.</summary>
    bool TryOpenFile()
    {
        try
        {
            Directory.CreateDirectory(folder);
            file = new(Path.Combine(folder, "Running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException failure) when (failure.HResult is LinuxLocked or MacLocked or SafeFile.FileIsInUse) { return false; }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { }
        return true;
    }

    /// <summary>Returns true if another program has requested the window since the last call.</summary>
    public bool TryConsumeRequest() => File.Exists(request) && SafeFile.TryRunSilently(() => File.Delete(request));

    public void Dispose() => file?.Dispose();

    [LibraryImport("user32")]
    private static partial int AllowSetForegroundWindow(int process);
}
