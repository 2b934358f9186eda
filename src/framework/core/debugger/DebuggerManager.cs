/*
 * Puts a tree of debugger windows behind one object: it passes paths to the root group, which
 * finds or changes the windows. Update reaches only the selected window, and only while
 * ActiveWindow is true, which it isn't at first.
 */
namespace GameFramework;

/// <summary>Manages the debugger windows of a game by their paths. Updates the selected window while <see cref="ActiveWindow"/> is true.</summary>
[KnownOutside("For games that add debugger windows for their testers.")]
public sealed class DebuggerManager
{
    readonly DebuggerWindowGroup root = new();

    public IDebuggerWindowGroup DebuggerWindowRoot => root;
    public bool ActiveWindow { get; set; }

    public void RegisterDebuggerWindow(string path, IDebuggerWindow window, params object?[] args)
    {
        if (string.IsNullOrEmpty(path)) throw new GameFrameworkException("Path is invalid.");
        if (window == null) throw new GameFrameworkException("Debugger window is invalid.");
        // Registration comes first because it throws if the path is taken, and a rejected window
        // must not be initialized. Groups don't call Initialize themselves, so a window registered
        // directly at DebuggerWindowRoot doesn't get this call.
        root.RegisterDebuggerWindow(path, window);
        window.Initialize(args);
    }

    public bool UnregisterDebuggerWindow(string path) => root.UnregisterDebuggerWindow(path);
    public IDebuggerWindow? GetDebuggerWindow(string path) => root.GetDebuggerWindow(path);
    public bool SelectDebuggerWindow(string path) => root.SelectDebuggerWindow(path);

    public void Update(float elapse, float realElapse)
    {
        if (ActiveWindow) root.OnUpdate(elapse, realElapse);
    }

    public void Shutdown()
    {
        // Stops updates until someone sets ActiveWindow again.
        ActiveWindow = false;
        root.Shutdown();
    }
}
