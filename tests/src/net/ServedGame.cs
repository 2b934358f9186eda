using Serving;

namespace Tests.Net;

/// <summary>Base class of network tests, with a game without a scene and a local game server.</summary>
public abstract class ServedGame : IDisposable
{
    private protected readonly GameServer server = new();
    private protected readonly HeadlessGame game = new(new() { BeforeFirstScene = APPInfo.InitializeApp });

    private protected static WebRequestManager Web => WebRequestManager.Instance;

    public virtual void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    private protected void WaitUntil(Func<bool> condition) => Assert.True(game.StepUntil(condition, 10));

    /// <summary>Waits until all requests have ended.</summary>
    private protected void WaitForRequests() => WaitUntil(static () => Web.WorkingAgentCount + Web.WaitingTaskCount == 0);
}
