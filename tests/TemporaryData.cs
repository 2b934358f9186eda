using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>
/// Keeps tests away from the player's real saves. Games that are started without a data folder use a temporary one, which is emptied after
/// each game.
/// </summary>
static class TemporaryData
{
    static readonly string folder = Directory.CreateTempSubdirectory("toy-battles-tests").FullName;

    [ModuleInitializer]
    internal static void UseTemporaryFolder()
    {
        // Processes that a test has started already have the variable, and must use the same folder as the test.
        if (Environment.GetEnvironmentVariable(App.DataFolderSetting) != null) return;
        Environment.SetEnvironmentVariable(App.DataFolderSetting, folder);
        App.Exited += DeleteFiles;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
    }

    static void DeleteFiles()
    {
        foreach (var part in Directory.GetDirectories(folder)) Directory.Delete(part, recursive: true);
        foreach (var file in Directory.GetFiles(folder)) File.Delete(file);
    }
}
