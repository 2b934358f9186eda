using System.Diagnostics.CodeAnalysis;

namespace KVNSDK;

/// <summary>
/// The SDK on the desktop. It handles all calls that a phone's SDK handles, so that games need no special cases. The other
/// Desktop… classes register the handlers. A method without a handler is logged once and returns the default value.
/// </summary>
public sealed class DesktopSDK : INativeSDK
{
    readonly Dictionary<string, Func<object?[], object?>> handlers = [];
    readonly HashSet<string> missing = [];

    public DesktopSDK()
    {
        DesktopApp.AddHandlers(this);
        DesktopAds.AddHandlers(this);
        DesktopScreens.AddHandlers(this);
        DesktopEvents.AddHandlers(this);
        DesktopUser.AddHandlers(this);
        DesktopTools.AddHandlers(this);
        DesktopRequests.AddHandlers(this);
        DesktopSounds.AddHandlers(this);
        DesktopNotifications.AddHandlers(this);
    }

    /// <summary>The SDK in use, or null if a test has replaced it with another one.</summary>
    [KnownOutside] public static DesktopSDK? Current => NativeClass.SDK as DesktopSDK;

    /// <summary>Settings for developers, from the file SDK/Settings.json.</summary>
    public DesktopSettings Settings { get; } = DesktopSettings.LoadFile();
    /// <summary>The data that the SDK keeps between runs of the program.</summary>
    internal DesktopMemory Memory { get; } = DesktopMemory.LoadFile();
    /// <summary>The file that contains the analytics events.</summary>
    internal EventFile Events { get; } = new();

    /// <summary>The folder of the SDK's own files.</summary>
    internal static string Folder => Path.Combine(App.DataFolder, "SDK");

    /// <summary>Reads a JSON file. Returns false if it is damaged or can't be opened, so that the program starts all the same.</summary>
    internal static bool TryReadJsonFile<T>(string path, [NotNullWhen(true)] out T? record)
    {
        try { return PlainJson.TryRead(FileManager.Instance.ReadFileText(path), out record); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            record = default;
            return false;
        }
    }

    /// <summary>Registers the handler of a method. Overloads share one handler, which can check the number of arguments.</summary>
    internal void AddHandler(string method, Func<object?[], object?> answer) => handlers[method] = answer;

    internal void AddHandler(string method, Action<object?[]> act) => handlers[method] = args =>
    {
        act(args);
        return null;
    };

    /// <summary>Registers a method that always returns the same value.</summary>
    internal void AddHandler(string method, object? answer) => handlers[method] = _ => answer;

    public object? Call(string className, string method, object?[] args)
    {
        if (handlers.TryGetValue(method, out var answer)) return answer(args);
        if (missing.Add(method)) CLog.SDKLog($"桌面SDK未实现[{method}]，返回默认值");
        return null;
    }
}
