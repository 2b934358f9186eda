namespace GameFramework;

/// <summary>Carries one request at a time for its agent.</summary>
public interface IWebRequestAgentHelper
{
    event EventHandler<WebRequestAgentHelperCompleteEventArgs>? WebRequestAgentHelperComplete;
    event EventHandler<WebRequestAgentHelperErrorEventArgs>? WebRequestAgentHelperError;

    void Request(string uri, Dictionary<string, string>? headers);
    void Request(string uri, byte[] postData, Dictionary<string, string>? headers);
    /// <summary>Gives the request up and is ready for the next.</summary>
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
