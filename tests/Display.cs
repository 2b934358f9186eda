using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>
/// Runs tests that need a real window. Each runs in a process of its own, on a virtual display that this class starts. The test process
/// itself never opens a window.
/// </summary>
static class Display
{
    static readonly Lazy<string> name = new(StartXvfb);

    /// <summary>The reason why tests can't open windows on this machine, or null if they can.</summary>
    public static string? Missing { get; } =
        !OperatingSystem.IsLinux() ? "Virtual displays are started on Linux only."
        : FindXvfb() == null ? "Xvfb isn't installed (Debian and Ubuntu: apt-get install xvfb)."
        : null;

    /// <summary>Runs the body of a test in a new process with a display. The body can't use fields or local variables of the test.</summary>
    public static void RunInWindow(Action body)
    {
        var start = CreateStartInfo(body);
        start.Environment["DISPLAY"] = name.Value;
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        var output = process.StandardOutput.ReadToEndAsync();
        if (!process.WaitForExit(60_000))
        {
            process.Kill(entireProcessTree: true);
            Assert.Fail("The window was still open after a minute. " + output.Result + errors.Result);
        }
        Assert.True(process.ExitCode == 0, output.Result + errors.Result);
    }

    /// <summary>Returns the start information for a process that only runs one method of the tests.</summary>
    public static ProcessStartInfo CreateStartInfo(Action body) => new(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
    {
        RedirectStandardOutput = true, RedirectStandardError = true,
        ArgumentList = { typeof(Display).Assembly.Location, body.Method.MetadataToken.ToString() },
    };

    /// <summary>Entry point of the processes that <see cref="CreateStartInfo"/> describes. Runs the method with the given metadata token.</summary>
    static int Main(string[] arguments)
    {
        if (arguments.Length == 0) return 0;
        var body = typeof(Display).Module.ResolveMethod(int.Parse(arguments[0]))!;
        var owner = body.IsStatic ? null : RuntimeHelpers.GetUninitializedObject(body.DeclaringType!);
        try { body.Invoke(owner, null); }
        catch (TargetInvocationException failure)
        {
            Console.Error.WriteLine(failure.InnerException);
            return 1;
        }
        return 0;
    }

    static string StartXvfb()
    {
        // Choose the display number here. Xvfb's own search for a free number can return that of a server that is just starting or ending.
        var name = $":{1000 + Environment.ProcessId % 30_000}";
        var server = Process.Start(new ProcessStartInfo(FindXvfb()!)
        {
            ArgumentList = { name, "-displayfd", "1", "-noreset", "-screen", "0", "1000x1400x24" }, RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => server.Kill();
        server.ErrorDataReceived += static (_, _) => { };
        server.BeginErrorReadLine();
        // Xvfb prints its display number when it is ready, so wait for the line.
        server.StandardOutput.ReadLine();
        return name;
    }

    static string? FindXvfb() => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':')
        .Select(folder => Path.Combine(folder, "Xvfb")).FirstOrDefault(File.Exists);
}

/// <summary>Marks a test that opens a real window. It is skipped on machines where that isn't possible.</summary>
sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute() => Skip = Display.Missing;
}
