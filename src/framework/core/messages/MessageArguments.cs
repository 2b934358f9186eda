using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace GameFramework;

/// <summary>
/// Reads the arguments of a message by their types. Arguments that don't fit are logged as errors, with the class and
/// the name of the handler.
/// </summary>
public static class MessageArguments
{
    /// <summary>Reads the argument at <paramref name="index"/>. Returns false if it is missing or has another type.</summary>
    public static bool TryRead<T>(this object?[]? args, [NotNullWhen(true)] out T? value, int index = 0,
        [CallerFilePath] string file = "", [CallerMemberName] string handler = "")
    {
        if (index < args?.Length && args[index] is T found)
        {
            value = found;
            return true;
        }
        value = default;
        var actual = index < args?.Length ? args[index]?.GetType().Name ?? "null" : "missing";
        CLog.Error($"{Path.GetFileNameWithoutExtension(file)}.{handler}: argument {index} should be {typeof(T).Name}, but is {actual}");
        return false;
    }

    /// <summary>Reads the first two arguments. Returns false if one of them is missing or has another type.</summary>
    public static bool TryRead<T1, T2>(this object?[]? args, [NotNullWhen(true)] out T1? first, [NotNullWhen(true)] out T2? second,
        [CallerFilePath] string file = "", [CallerMemberName] string handler = "")
    {
        second = default;
        return args.TryRead(out first, 0, file, handler) && args.TryRead(out second, 1, file, handler);
    }

    /// <summary>Reads the first argument of a message that may be sent without arguments. In that case, returns false and logs nothing.</summary>
    public static bool TryReadIfPresent<T>(this object?[]? args, [NotNullWhen(true)] out T? value,
        [CallerFilePath] string file = "", [CallerMemberName] string handler = "")
    {
        value = default;
        return args is { Length: > 0 } && args.TryRead(out value, 0, file, handler);
    }
}
