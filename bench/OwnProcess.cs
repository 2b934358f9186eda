using System.Diagnostics;

namespace Bench;

/// <summary>Starts this program again for a single benchmark, because a process can only run one engine.</summary>
static class OwnProcess
{
    public static ProcessStartInfo CreateStartInfo(string figure, bool isRead = false)
    {
        var host = Environment.ProcessPath!;
        string[] arguments = Path.GetFileNameWithoutExtension(host) == "dotnet" ? [typeof(OwnProcess).Assembly.Location, figure] : [figure];
        return new(host, arguments) { RedirectStandardOutput = isRead };
    }
}
