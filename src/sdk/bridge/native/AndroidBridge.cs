using System.Text;

namespace KVNSDK;

/// <summary>
/// Base of the bridges to the native SDK: every operation is one call, with one line in the log after it.
/// An argument without a name is kept out of the log.
/// </summary>
public abstract class AndroidBridge(LogTAG tag) : ISDK
{
    protected void Call(NativeClass target, string method, params ReadOnlySpan<(string? Name, object? Value)> args)
    {
        target.Call(method, Values(args));
        if (CLog.IsShowLog) CLog.Log(tag, Line(method, ": ", args).ToString());
    }

    protected T? Call<T>(NativeClass target, string method, params ReadOnlySpan<(string? Name, object? Value)> args)
    {
        var answer = target.Call<T>(method, Values(args));
        if (CLog.IsShowLog) CLog.Log(tag, Line(method, ":: ", args).Append(" 返回值为：[").Append(answer).Append(']').ToString());
        return answer;
    }

    static object?[] Values(ReadOnlySpan<(string? Name, object? Value)> args)
    {
        var values = new object?[args.Length];
        for (var i = 0; i < args.Length; i++) values[i] = args[i].Value;
        return values;
    }

    static StringBuilder Line(string method, string mark, ReadOnlySpan<(string? Name, object? Value)> args)
    {
        var line = new StringBuilder("调用安卓").Append(method).Append(mark);
        foreach (var (name, value) in args)
            if (name != null) line.Append(name).Append('[').Append(value).Append(']');
        return line;
    }
}
