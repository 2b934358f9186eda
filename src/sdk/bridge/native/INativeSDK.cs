namespace KVNSDK;

/// <summary>The SDK of phone or desktop: static methods, asked for by the names of class and method.</summary>
public interface INativeSDK
{
    /// <summary>Answers at once with a bool, int, long, float or text, or with none. Results that take longer come through
    /// <see cref="NativeMessages"/>.</summary>
    object? Call(string className, string method, object?[] args);
}
