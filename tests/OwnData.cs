using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>
/// No test touches the player's own files: runs that name no folder share one of the tests, which is emptied
/// with the end of each.
/// </summary>
static class OwnData
{
    static readonly string folder = Directory.CreateTempSubdirectory("toy-battles-tests").FullName;

    [ModuleInitializer]
    internal static void Begin()
    {
        // A process that a test started has been told its folder.
        if (Environment.GetEnvironmentVariable(App.DataFolderSetting) != null) return;
        Environment.SetEnvironmentVariable(App.DataFolderSetting, folder);
        App.Exited += Empty;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
    }

    static void Empty()
    {
        foreach (var part in Directory.GetDirectories(folder)) Directory.Delete(part, recursive: true);
        foreach (var file in Directory.GetFiles(folder)) File.Delete(file);
    }
}
