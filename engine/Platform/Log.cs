namespace Engine;

public enum LogKind { Info, Warning, Error }

/// <summary>The log of the engine and the games. A program with a window keeps it in a <see cref="LogFile"/>; the console shows
/// warnings and errors. Any thread may write.</summary>
public static partial class Log
{
    /// <summary>The environment setting that prints every line to the console if its value is "all".</summary>
    const string ConsoleSetting = "TOY_BATTLES_LOG";

    static readonly bool printsAll = Environment.GetEnvironmentVariable(ConsoleSetting) == "all";

    /// <summary>Message, stack and kind of every line, on the thread that wrote it.</summary>
    public static event Action<string, string, LogKind>? Written;

    public static void Info(string message) => Write(message, "", LogKind.Info);
    public static void Warning(string message) => Write(message, "", LogKind.Warning);
    public static void Error(string message) => Write(message, "", LogKind.Error);
    public static void Error(Exception failure) => Write(failure.GetType().Name + ": " + failure.Message, failure.StackTrace ?? "", LogKind.Error);

    static void Write(string message, string stack, LogKind kind)
    {
        var isPrinted = kind != LogKind.Info || printsAll;
        if (isPrinted || LogFile.IsOpen)
        {
            var text = ConsoleMarkup.Plain(message);
            text = kind switch { LogKind.Error => "error: " + text, LogKind.Warning => "warning: " + text, _ => text };
            if (stack.Length > 0) text += Environment.NewLine + stack;
            LogFile.Write(text);
            if (isPrinted) (kind == LogKind.Error ? Console.Error : Console.Out).WriteLine(text);
        }
        Written?.Invoke(message, stack, kind);
    }
}
