namespace GameFramework;

/// <summary>A window with information for developers, which is shown inside the running game.</summary>
[KnownOutside("For tools that watch the game at work.")]
public interface IDebuggerWindow
{
    void Initialize(params object?[] args);
    void Shutdown();
    void OnEnter();
    void OnLeave();
    /// <summary>Called every frame while the window is selected and <see cref="DebuggerManager.ActiveWindow"/> is true.</summary>
    void OnUpdate(float elapse, float realElapse);
    void OnDraw();
}
