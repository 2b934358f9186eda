using System.Globalization;
using System.Text;

namespace GameFramework;

/// <summary>
/// The log of the framework and the games. Adds the time, the frame and a topic to each line. Everything except errors can be switched off. The arguments of a
/// suppressed line aren't converted to text, but an interpolated string is built before the call: check <see cref="IsShowLog"/> first if that takes long. Use
/// <see cref="Engine.Log"/> only for lines that must always be written, and for exceptions, because it adds their stack traces. Both logs mask
/// <see cref="Secrets"/>. Can be called on any thread.
/// </summary>
public static class CLog
{
    const int AllButDetails = 0xffffff;

    public static bool IsShowLog { get; private set; } = true;
    /// <summary>The active tags. A line is only written if all its tags are active.</summary>
    public static int ActiveTagMask { get; private set; } = AllButDetails;

    static CLog() => App.Exited += () => (IsShowLog, ActiveTagMask) = (true, AllButDetails);

    public static void SetIsShowLog(bool show)
    {
        Engine.Log.Info(show ? "开启日志" : "关闭日志");
        IsShowLog = show;
    }

    [KnownOutside] public static void ActiveLogTag(int mask) => ActiveTagMask = mask;

    /// <summary>Writes an error, even if the log is switched off.</summary>
    public static void Error(params ReadOnlySpan<object?> args) => Engine.Log.Error(BuildTimePrefix() + ObjectsToString(args));

    public static void Warning(params ReadOnlySpan<object?> args)
    {
        if (IsShowLog) Engine.Log.Warning(BuildTimePrefix() + ObjectsToString(args));
    }

    public static void Log(params ReadOnlySpan<object?> args) => Log(LogTAG.GameTAG1, args);

    public static void Log(LogTAG tag, params ReadOnlySpan<object?> args)
    {
        if (IsShown(tag)) Engine.Log.Info($"{BuildTimePrefix()}<color=#F1EB0C>[{tag}:] </color>{ObjectsToString(args)}");
    }

    /// <summary>Writes a line in a colour, given as six hexadecimal digits. Writes a normal line if <paramref name="colour"/> is empty.</summary>
    public static void LogByColor(LogTAG tag, string? colour, params ReadOnlySpan<object?> args)
    {
        if (string.IsNullOrEmpty(colour)) Log(tag, args);
        else if (IsShown(tag)) Engine.Log.Info($"{BuildTimePrefix()}<color=#{colour}>[{tag}:]{ObjectsToString(args)}</color>");
    }

    /// <summary>Writes a line in a colour, given as numbers from 0 to 1. <paramref name="alpha"/> has no effect.</summary>
    public static void LogByColor(LogTAG tag, float red, float green, float blue, float alpha, params ReadOnlySpan<object?> args)
    {
        if (IsShown(tag)) LogByColor(tag, FormatColourPartAsHex(red) + FormatColourPartAsHex(green) + FormatColourPartAsHex(blue), args);
    }

    public static void LogByColor(float red, float green, float blue, float alpha, params ReadOnlySpan<object?> args) =>
        LogByColor(LogTAG.GameTAG1, red, green, blue, alpha, args);

    public static void LogGreen(params ReadOnlySpan<object?> args) => LogByColor(0, 1, 0, 1, args);

    public static void NetLog(params ReadOnlySpan<object?> args) => LogByColor(LogTAG.NetWork, "D95BA5", args);
    public static void LangLog(params ReadOnlySpan<object?> args) => Log(LogTAG.Lang, args);
    public static void UILog(params ReadOnlySpan<object?> args) => Log(LogTAG.UI, args);
    public static void IAPLog(params ReadOnlySpan<object?> args) => Log(LogTAG.IAP, args);
    public static void DefaultLog(params ReadOnlySpan<object?> args) => Log(LogTAG.GFDefault, args);
    public static void SDKLog(params ReadOnlySpan<object?> args) => Log(LogTAG.SDK, args);
    public static void AdsLog(params ReadOnlySpan<object?> args) => Log(LogTAG.Ads, args);
    public static void AssetBundlesLog(params ReadOnlySpan<object?> args) => Log(LogTAG.AssetBundles, args);
    [KnownOutside] public static void ConfigLog(params ReadOnlySpan<object?> args) => Log(LogTAG.Config, args);
    [KnownOutside] public static void DownloadLog(params ReadOnlySpan<object?> args) => Log(LogTAG.Download, args);
    public static void EffectLog(params ReadOnlySpan<object?> args) => Log(LogTAG.Effect, args);
    public static void AudioLog(params ReadOnlySpan<object?> args) => Log(LogTAG.Audio, args);
    public static void GameModelLog(params ReadOnlySpan<object?> args) => Log(LogTAG.GameModel, args);
    public static void ReportLog(params ReadOnlySpan<object?> args) => LogByColor(LogTAG.Report, "00FF00", args);

    public static void LogProcedure(params ReadOnlySpan<object?> args)
    {
        if (IsShowLog) Engine.Log.Info($"<color=#4688BC>[Fsm:]{ObjectsToString(args)}</color>");
    }

    [KnownOutside] public static void Sys(params ReadOnlySpan<object?> args)
    {
        if (IsShowLog) Engine.Log.Info($"<color=#FF8000>[SYS:]{ObjectsToString(args)}</color>");
    }

    public static string ObjectsToString(ReadOnlySpan<object?> args, string? prefix = null)
    {
        if (args.Length == 1 && prefix == null) return args[0]?.ToString() ?? "null";
        var text = new StringBuilder(prefix);
        for (var i = 0; i < args.Length; i++) text.Append(i > 0 ? ", " : "").Append(args[i]?.ToString() ?? "null");
        return text.ToString();
    }

    static bool IsShown(LogTAG tag) => IsShowLog && ((int)tag & ~ActiveTagMask) == 0;

    /// <summary>Returns the time and the frame number for the beginning of a line. Other threads than the main thread have no frame number.</summary>
    static string BuildTimePrefix()
    {
        var time = Clock.Now.ToString("HH:mm:ss:fff", CultureInfo.InvariantCulture);
        return Environment.CurrentManagedThreadId == GameFrameWorkMono.MainThreadId ? $"[{time}-{Clock.FrameCount}]" : $"[{time}-]";
    }

    static string FormatColourPartAsHex(float part) =>
        ((int)MathF.Round(Math.Clamp(part, 0, 1) * 255)).ToString("X2", CultureInfo.InvariantCulture);
}
