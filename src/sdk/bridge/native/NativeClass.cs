namespace KVNSDK;

/// <summary>A class of the native SDK, whose static methods are called by name.</summary>
public sealed class NativeClass(string name)
{
    static INativeSDK? sdk;

    static NativeClass() => App.Exited += () => sdk = null;

    /// <summary>The SDK that handles the calls of all classes. The default is <see cref="DesktopSDK"/>.</summary>
    public static INativeSDK SDK { get => sdk ??= new DesktopSDK(); set => sdk = value; }

    public string Name { get; } = name;

    public void Call(string method, params object?[] args) => SDK.Call(Name, method, args);

    public T? Call<T>(string method, params object?[] args) => SDK.Call(Name, method, args) is { } answer ? (T)answer : default;
}
