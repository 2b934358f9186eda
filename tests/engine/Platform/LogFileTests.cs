/*
 * Exercises the log file and the console output of Log. Tests within this process write to a
 * temporary folder, while a crash and the console streams are observed from outside, in a child
 * process that Display.CreateStartInfo sets up to run a static method of this class. The child
 * gets its settings as environment variables, and the test then reads its output streams or its
 * log file.
 */
using System.Diagnostics;

namespace Tests.Engine.Platform;

public sealed class LogFileTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose()
    {
        // The open log is static state, so it must be closed before the folder goes: Windows
        // refuses to delete a file that is open.
        LogFile.Close();
        folder.Dispose();
    }

    [Fact]
    public void The_logs_of_the_last_two_starts_are_kept()
    {
        foreach (var start in (string[])["first", "second", "third"])
        {
            LogFile.Open(folder.Path);
            Log.Info($"<color=#FF0000>{start}</color>");
        }
        LogFile.Close();
        // Of three starts, "third" is in the current file and "second" in the one before, so
        // "first" is gone. The lines also have to arrive without their colour tags.
        Assert.Equal("third", File.ReadLines(Path.Combine(folder.Path, LogFile.Name)).Last());
        Assert.Equal("second", File.ReadLines(Path.Combine(folder.Path, LogFile.NameBefore)).Last());
        Assert.Equal(2, Directory.GetFiles(folder.Path).Length);
    }

    [Fact]
    public void No_log_file_is_written_if_its_folder_cant_be_created()
    {
        var file = Path.Combine(folder.Path, "file");
        File.WriteAllText(file, "");
        LogFile.Open(file);
        Assert.False(LogFile.IsOpen);
        Log.Info("unheard");
    }

    [Fact]
    public void The_log_of_a_crash_contains_no_secrets()
    {
        var start = Display.CreateStartInfo(Crash);
        start.Environment[App.DataFolderSetting] = folder.Path;
        using var process = Process.Start(start)!;
        // Returns only when the child's error stream has ended, so the log isn't read too early.
        process.StandardError.ReadToEnd();
        Assert.Contains("InvalidOperationException: ***", File.ReadAllText(Path.Combine(folder.Path, LogFile.Name)));
    }

    static void Crash()
    {
        Log.Filter = static text => text.Replace("secret", "***");
        LogFile.Open(App.DataFolder);
        // Nothing on this thread catches the exception, so it ends the process as unhandled.
        var thread = new Thread(static () => throw new InvalidOperationException("secret"));
        thread.Start();
        thread.Join();
    }

    [Theory]
    [InlineData("", "warning: careful")]
    [InlineData("all", "by the way\nwarning: careful")]
    public void The_console_shows_only_warnings_and_errors_unless_set_to_all(string setting, string shown)
    {
        var start = Display.CreateStartInfo(Speak);
        start.Environment["TOY_BATTLES_LOG"] = setting;
        using var process = Process.Start(start)!;
        Assert.Equal(shown, process.StandardOutput.ReadToEnd().ReplaceLineEndings("\n").Trim());
        Assert.Equal("error: broken", process.StandardError.ReadToEnd().Trim());
    }

    static void Speak()
    {
        Log.Info("by the way");
        Log.Warning("careful");
        Log.Error("broken");
    }
}
