using System.Text;

namespace Engine;

public enum LogKind { Info, Warning, Error }

/// <summary>
/// Logs messages. If the program has a window, they are written to a <see cref="LogFile"/>. The console shows only warnings and errors. A program can have its
/// own log on top of this one, for example with topics that can be switched off. Can be used from any thread.
/// </summary>
public static partial class Log
{
    /// <summary>Name of the environment variable that makes the console show all messages if its value is "all".</summary>
    const string ConsoleSetting = "TOY_BATTLES_LOG";

    static readonly bool printsAll = Environment.GetEnvironmentVariable(ConsoleSetting) == "all";

    static Log()
    {
        if (!OperatingSystem.IsWindows()) return;
        // The console's usual encoding depends on the language of Windows, and has no Chinese letters in most countries.
        try { Console.OutputEncoding = Encoding.UTF8; }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { } // There is no console.
    }

    /// <summary>Changes the text of each message before it is logged, for example to mask passwords. Called on the thread that logs the message.</summary>
    public static Func<string, string>? Filter { get; set; }

    /// <summary>Raised for every message, with its text, stack trace and kind, on the thread that logged it.</summary>
    public static event Action<string, string, LogKind>? Written;

    public static void Info(string message) => Write(message, "", LogKind.Info);
    public static void Warning(string message) => Write(message, "", LogKind.Warning);
    public static void Error(string message) => Write(message, "", LogKind.Error);
    public static void Error(Exception failure) => Write(failure.GetType().Name + ": " + failure.Message, failure.StackTrace ?? "", LogKind.Error);

    internal static string ApplyFilter(string text) => Filter?.Invoke(text) ?? text;

    static void Write(string message, string stack, LogKind kind)
    {
        message = ApplyFilter(message);
        var isPrinted = kind != LogKind.Info || printsAll;
        if (isPrinted || LogFile.IsOpen)
        {
            var text = ConsoleMarkup.RemoveTags(message);
            text = kind switch { LogKind.Error => "error: " + text, LogKind.Warning => "warning: " + text, _ => text };
            if (stack.Length > 0) text += Environment.NewLine + stack;
            LogFile.Write(text);
            if (isPrinted) (kind == LogKind.Error ? Console.Error : Console.Out).WriteLine(text);
        }
        Written?.Invoke(message, stack, kind);
    }
}
