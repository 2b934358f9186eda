/*
 * Holds the values that travel with the events of a web request, on two levels. The helper's
 * arguments carry only the bytes or the error to the agent, and the arguments derived from the
 * base class add the request's ID, address and user data for the callback. Instances are filled by
 * their Create methods, and Clear empties them after use.
 */
namespace GameFramework;

/// <summary>Describes a request to its callback. Cleared as soon as the callback returns, so it must not be kept.</summary>
public abstract class WebRequestBaseEventArgs : GameFrameworkEventArgs
{
    public int SerialId { get; private protected set; }
    public string? WebRequestUri { get; private protected set; }
    public object? UserData { get; private protected set; }

    public override void Clear() => (SerialId, WebRequestUri, UserData) = (0, null, null);
}

public sealed class WebRequestStartEventArgs : WebRequestBaseEventArgs
{
    public static WebRequestStartEventArgs Create(int serialId, string? uri, object? userData) =>
        new() { SerialId = serialId, WebRequestUri = uri, UserData = userData };
}

public sealed class WebRequestSuccessEventArgs : WebRequestBaseEventArgs
{
    byte[]? bytes;

    /// <summary>
    /// Returns the array itself. Clear only drops the reference to it, so an array that a callback
    /// has taken out keeps its contents.
    /// </summary>
    public byte[]? GetWebResponseBytes() => bytes;

    public static WebRequestSuccessEventArgs Create(int serialId, string? uri, byte[] bytes, object? userData) =>
        new() { SerialId = serialId, WebRequestUri = uri, UserData = userData, bytes = bytes };

    /// <summary>
    /// A subclass with its own data must extend Clear like this, or that data stays referenced
    /// after the callback.
    /// </summary>
    public override void Clear()
    {
        base.Clear();
        bytes = null;
    }
}

public sealed class WebRequestFailureEventArgs : WebRequestBaseEventArgs
{
    public string? ErrorMessage { get; private set; }

    public static WebRequestFailureEventArgs Create(int serialId, string? uri, string errorMessage, object? userData) =>
        new() { SerialId = serialId, WebRequestUri = uri, UserData = userData, ErrorMessage = errorMessage };

    public override void Clear()
    {
        base.Clear();
        ErrorMessage = null;
    }
}

/// <summary>
/// Has no serial ID, since a helper serves one agent, which knows its current task.
/// </summary>
public sealed class WebRequestAgentHelperCompleteEventArgs : GameFrameworkEventArgs
{
    byte[]? bytes;

    public byte[]? GetWebResponseBytes() => bytes;
    public static WebRequestAgentHelperCompleteEventArgs Create(byte[] bytes) => new() { bytes = bytes };
    public override void Clear() => bytes = null;
}

public sealed class WebRequestAgentHelperErrorEventArgs : GameFrameworkEventArgs
{
    public string? ErrorMessage { get; private set; }

    public static WebRequestAgentHelperErrorEventArgs Create(string errorMessage) => new() { ErrorMessage = errorMessage };
    /// <summary>
    /// Only this object lets go of the text; a string read earlier stays valid.
    /// </summary>
    public override void Clear() => ErrorMessage = null;
}
