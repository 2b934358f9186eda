namespace GameFramework;

/// <summary>A window for developers inside the running game.</summary>
[KnownOutside("For tools that watch the game at work.")]
public interface IDebuggerWindow
{
    void Initialize(params object?[] args);
    void Shutdown();
    void OnEnter();
    void OnLeave();
    /// <summary>Every frame while the window is selected and the manager is active.</summary>
    void OnUpdate(float elapse, float realElapse);
    void OnDraw();
}
