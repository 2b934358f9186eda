using System.Diagnostics.CodeAnalysis;

namespace KVNSDK;

/// <summary>
/// The SDK of the desktop: answers in this process what a phone's SDK answers, so that games can't tell.
/// The classes beside it add the answers. What they leave out is logged once and answered with the default.
/// </summary>
public sealed class DesktopSDK : INativeSDK
{
    readonly Dictionary<string, Func<object?[], object?>> answers = [];
    readonly HashSet<string> missing = [];

    public DesktopSDK()
    {
        DesktopApp.Add(this);
        DesktopAds.Add(this);
        DesktopScreens.Add(this);
        DesktopEvents.Add(this);
        DesktopUser.Add(this);
        DesktopTools.Add(this);
        DesktopRequests.Add(this);
        DesktopSounds.Add(this);
        DesktopNotifications.Add(this);
    }

    /// <summary>The running one, unless a test put another SDK in its place.</summary>
    [KnownOutside] public static DesktopSDK? Current => NativeClass.SDK as DesktopSDK;

    /// <summary>What a developer chose.</summary>
    public DesktopSettings Settings { get; } = DesktopSettings.Read();
    /// <summary>What the SDK knows from run to run.</summary>
    internal DesktopMemory Memory { get; } = DesktopMemory.Open();
    /// <summary>What the publisher reads.</summary>
    internal EventFile Events { get; } = new();

    /// <summary>Where the SDK keeps its own files.</summary>
    internal static string Folder => Path.Combine(App.DataFolder, "SDK");

    /// <summary>The program starts whatever became of the SDK's files.</summary>
    internal static bool TryRead<T>(string path, [NotNullWhen(true)] out T? record)
    {
        try { return PlainJson.TryRead(FileManager.Instance.ReadFileText(path), out record); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            record = default;
            return false;
        }
    }

    /// <summary>Methods of one name share an answer, which may look at the number of the arguments.</summary>
    internal void On(string method, Func<object?[], object?> answer) => answers[method] = answer;

    internal void On(string method, Action<object?[]> act) => answers[method] = args =>
    {
        act(args);
        return null;
    };

    /// <summary>Always the same answer.</summary>
    internal void On(string method, object? answer) => answers[method] = _ => answer;

    public object? Call(string className, string method, object?[] args)
    {
        if (answers.TryGetValue(method, out var answer)) return answer(args);
        if (missing.Add(method)) CLog.SDKLog($"桌面SDK未实现[{method}]，返回默认值");
        return null;
    }
}
