using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>
/// For tests that need the real window: each runs in a process of its own, on a virtual display that this
/// class starts. The test process itself never opens a window.
/// </summary>
static class Display
{
    static readonly Lazy<string> name = new(Start);

    /// <summary>Why there can't be a window here; none when there can.</summary>
    public static string? Missing { get; } =
        !OperatingSystem.IsLinux() ? "Virtual displays are started on Linux only."
        : FindXvfb() == null ? "There is no Xvfb (Debian and Ubuntu: apt-get install xvfb)."
        : null;

    /// <summary>Runs a test's body in a new process that sees the display. It may not use the test's fields or locals.</summary>
    public static void Run(Action body)
    {
        var start = ProgramOf(body);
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

    /// <summary>A process that does nothing but run a method of the tests.</summary>
    public static ProcessStartInfo ProgramOf(Action body) => new(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
    {
        RedirectStandardOutput = true, RedirectStandardError = true,
        ArgumentList = { typeof(Display).Assembly.Location, body.Method.MetadataToken.ToString() },
    };

    /// <summary>The other end of <see cref="ProgramOf"/>.</summary>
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

    static string Start()
    {
        // Servers that look for a free number themselves take one from another that is just starting or ending.
        var name = $":{1000 + Environment.ProcessId % 30_000}";
        var server = Process.Start(new ProcessStartInfo(FindXvfb()!)
        {
            ArgumentList = { name, "-displayfd", "1", "-noreset", "-screen", "0", "1000x1400x24" }, RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => server.Kill();
        server.ErrorDataReceived += static (_, _) => { };
        server.BeginErrorReadLine();
        // It tells the number once it is ready.
        server.StandardOutput.ReadLine();
        return name;
    }

    static string? FindXvfb() => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':')
        .Select(folder => Path.Combine(folder, "Xvfb")).FirstOrDefault(File.Exists);
}

/// <summary>A test that opens the real window, skipped where there can be none.</summary>
sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute() => Skip = Display.Missing;
}
