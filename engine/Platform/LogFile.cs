using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>Writes the log to a file in the data folder, and keeps the log of the previous start beside it. Can be used from any thread.</summary>
static class LogFile
{
    public const string Name = "Log.txt", NameBefore = "Log.before.txt";
    /// <summary>Maximum size of the log file in bytes. An error that repeats in every frame must not fill the player's disk.</summary>
    const long MaxLength = 16 << 20;

    static readonly Lock gate = new();
    static StreamWriter? writer;

    // Log unhandled exceptions. The runtime prints them to the console, which players usually don't have.
    static LogFile() => AppDomain.CurrentDomain.UnhandledException += static (_, crash) =>
        Write(Log.ApplyFilter("Unhandled exception: " + crash.ExceptionObject));

    public static bool IsOpen => writer != null;

    /// <summary>Starts a new log file. If the folder can't be written to, there is none.</summary>
    public static void Open(string folder)
    {
        Close();
        var path = Path.Combine(folder, Name);
        try
        {
            Directory.CreateDirectory(folder);
            if (File.Exists(path)) File.Move(path, Path.Combine(folder, NameBefore), overwrite: true);
            lock (gate) writer = new(path, append: false, new UTF8Encoding(false)) { AutoFlush = true };
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return; }
        var now = Clock.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        Write($"{App.ProductName}, {now}, {RuntimeInformation.OSDescription}, {RuntimeInformation.FrameworkDescription}");
    }

    public static void Write(string line)
    {
        lock (gate)
        {
            if (writer == null) return;
            try
            {
                writer.WriteLine(line);
                if (writer.BaseStream.Length < MaxLength) return;
                writer.WriteLine("The log is full. Later lines are missing.");
            }
            catch (IOException) { } // The disk is full.
            Close();
        }
    }

    public static void Close()
    {
        lock (gate)
        {
            var closed = writer;
            writer = null;
            try { closed?.Dispose(); }
            catch (IOException) { }
        }
    }
}
