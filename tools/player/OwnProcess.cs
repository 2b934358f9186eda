using System.Diagnostics;
using System.Reflection;

namespace Playing;

/// <summary>Starts this program again with other arguments, because a process can only run one engine.</summary>
public static class OwnProcess
{
    public static Process Start(string[] arguments, bool readsOutput = false, bool writesInput = false)
    {
        var program = Environment.ProcessPath!;
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") arguments = [Assembly.GetEntryAssembly()!.Location, .. arguments];
        return Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = readsOutput, RedirectStandardInput = writesInput })!;
    }
}
