using System.Text;

namespace KVNSDK;

/// <summary>
/// Base class of the bridges to the phone's SDK, whose calls <see cref="DesktopSDK"/> answers on the desktop. Every operation is forwarded as one call and
/// then logged as one line. Arguments without a name, such as passwords, are not logged.
/// </summary>
public abstract class AndroidBridge(LogTAG tag) : ISDK
{
    protected void Call(NativeClass target, string method, params ReadOnlySpan<(string? Name, object? Value)> args)
    {
        target.Call(method, GetArgumentValues(args));
        if (CLog.IsShowLog) CLog.Log(tag, FormatLogLine(method, ": ", args).ToString());
    }

    protected T? Call<T>(NativeClass target, string method, params ReadOnlySpan<(string? Name, object? Value)> args)
    {
        var answer = target.Call<T>(method, GetArgumentValues(args));
        if (CLog.IsShowLog) CLog.Log(tag, FormatLogLine(method, ":: ", args).Append(" 返回值为：[").Append(answer).Append(']').ToString());
        return answer;
    }

    static object?[] GetArgumentValues(ReadOnlySpan<(string? Name, object? Value)> args)
    {
        var values = new object?[args.Length];
        for (var i = 0; i < args.Length; i++) values[i] = args[i].Value;
        return values;
    }

    static StringBuilder FormatLogLine(string method, string mark, ReadOnlySpan<(string? Name, object? Value)> args)
    {
        var line = new StringBuilder("调用安卓").Append(method).Append(mark);
        foreach (var (name, value) in args)
            if (name != null) line.Append(name).Append('[').Append(value).Append(']');
        return line;
    }
}
