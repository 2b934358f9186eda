namespace GameFramework;

/// <summary>Sends the requests of one <see cref="WebRequestAgent"/>, one at a time.</summary>
public interface IWebRequestAgentHelper
{
    event EventHandler<WebRequestAgentHelperCompleteEventArgs>? WebRequestAgentHelperComplete;
    event EventHandler<WebRequestAgentHelperErrorEventArgs>? WebRequestAgentHelperError;

    void Request(string uri, Dictionary<string, string>? headers);
    void Request(string uri, byte[] postData, Dictionary<string, string>? headers);
    /// <summary>Cancels the current request and prepares the helper for the next one.</summary>
    void Reset();
    void Shutdown();
}

public abstract class WebRequestAgentHelperBase : RequestHelper, IWebRequestAgentHelper
{
    public abstract event EventHandler<WebRequestAgentHelperCompleteEventArgs>? WebRequestAgentHelperComplete;
    public abstract event EventHandler<WebRequestAgentHelperErrorEventArgs>? WebRequestAgentHelperError;

    public abstract void Request(string uri, Dictionary<string, string>? headers);
    public abstract void Request(string uri, byte[] postData, Dictionary<string, string>? headers);
}
