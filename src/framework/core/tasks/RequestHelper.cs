namespace GameFramework;

/// <summary>Sends web requests for a task agent, one at a time. Each helper has a scene object of its own.</summary>
public abstract class RequestHelper : Component, IDisposable
{
    WebRequest? request;

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected void Send(WebRequest next)
    {
        request = next;
        next.Done += OnEnded;
        next.Send();
    }

    /// <summary>Called when the request has ended, successfully or not, before the agents check their time-outs in the same frame.</summary>
    protected abstract void OnEnded(WebRequest request);

    public virtual void Reset()
    {
        request?.Abort();
        request = null;
    }

    public void Dispose() => Reset();

    public virtual void Shutdown()
    {
        Dispose();
        Object.Destroy();
    }
}
