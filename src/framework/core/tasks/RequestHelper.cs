namespace GameFramework;

/// <summary>Carries one web request at a time for its agent, on an object of its own.</summary>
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

    /// <summary>In the frame in which it ended, well or not, and before the agents look at their time.</summary>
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
