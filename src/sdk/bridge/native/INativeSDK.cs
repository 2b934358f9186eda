namespace KVNSDK;

/// <summary>The native SDK of a phone or of the desktop. Its static methods are called by the names of class and method.</summary>
public interface INativeSDK
{
    /// <summary>
    /// Calls a method and returns a bool, int, long, float, string or null. Results that take longer arrive through
    /// <see cref="NativeMessages"/>.
    /// </summary>
    object? Call(string className, string method, object?[] args);
}
