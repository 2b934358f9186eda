namespace Engine;

public enum LogKind { Info, Warning, Error }

/// <summary>The console of the engine. Any thread may write.</summary>
public static partial class Log
{
    /// <summary>Message, stack and kind of every line, on the thread that wrote it.</summary>
    public static event Action<string, string, LogKind>? Written;

    public static void Info(string message) => Write(message, "", LogKind.Info);
    public static void Warning(string message) => Write(message, "", LogKind.Warning);
    public static void Error(string message) => Write(message, "", LogKind.Error);
    public static void Error(Exception failure) => Write(failure.GetType().Name + ": " + failure.Message, failure.StackTrace ?? "", LogKind.Error);

    static void Write(string message, string stack, LogKind kind)
    {
        var target = kind == LogKind.Error ? Console.Error : Console.Out;
        var text = ConsoleMarkup.Plain(message);
        target.WriteLine(kind switch { LogKind.Error => "error: " + text, LogKind.Warning => "warning: " + text, _ => text });
        if (stack.Length > 0) target.WriteLine(stack);
        Written?.Invoke(message, stack, kind);
    }
}
