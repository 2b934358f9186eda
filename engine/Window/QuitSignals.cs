using System.Runtime.InteropServices;

namespace Engine;

/// <summary>When the system or a terminal ends the program, the game still gets to save.</summary>
sealed class QuitSignals : IDisposable
{
    readonly List<PosixSignalRegistration> registrations =
        [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, Quit))];

    static void Quit(PosixSignalContext context)
    {
        context.Cancel = true;
        App.Quit();
    }

    public void Dispose() => registrations.ForEach(registration => registration.Dispose());
}
