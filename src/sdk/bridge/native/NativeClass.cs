namespace KVNSDK;

/// <summary>The handle of a class of the native SDK.</summary>
public sealed class NativeClass(string name)
{
    static INativeSDK? sdk;

    static NativeClass() => App.Exited += () => sdk = null;

    /// <summary>Who answers all classes: the desktop's stand-in unless another one was set.</summary>
    public static INativeSDK SDK { get => sdk ??= new DesktopSDK(); set => sdk = value; }

    public string Name { get; } = name;

    public void Call(string method, params object?[] args) => SDK.Call(Name, method, args);

    public T? Call<T>(string method, params object?[] args) => SDK.Call(Name, method, args) is { } answer ? (T)answer : default;
}
