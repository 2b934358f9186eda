using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Quits the game normally when the system or a terminal ends the process, so that it can still save.</summary>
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
