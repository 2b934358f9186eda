/*
 * Stores windows by name in a list and nests further groups in it, as a group is itself a window.
 * The methods that take a path split off its first name and hand the rest to the group of that
 * name, until one name is left. The calls for entering, leaving and updating go to the selected
 * window, and so pass down through selected groups to a single window.
 */
namespace GameFramework;

/// <summary>A group of debugger windows, which can contain further groups. The path "Info/Memory" is the window "Memory" in the group "Info".</summary>
[KnownOutside("For tools that watch the game at work.")]
public sealed class DebuggerWindowGroup : IDebuggerWindowGroup
{
    /// <summary>
    /// In order of registration, which SelectedIndex refers to. Names are unique because
    /// RegisterDebuggerWindow rejects a second window with the same name.
    /// </summary>
    readonly List<(string Name, IDebuggerWindow Window)> windows = [];
    /// <summary>
    /// Must be rebuilt after each change of the list. Rebuilding creates a new array, so one that a
    /// caller got earlier keeps the old names.
    /// </summary>
    string[] names = [];

    public int DebuggerWindowCount => windows.Count;
    public int SelectedIndex { get; set; }
    /// <summary>
    /// Null in an empty group, even though SelectedIndex starts at 0.
    /// </summary>
    public IDebuggerWindow? SelectedWindow => SelectedIndex >= 0 && SelectedIndex < windows.Count ? windows[SelectedIndex].Window : null;
    public string[] GetDebuggerWindowNames() => names;

    public void Initialize(params object?[] args) { }

    public void Shutdown()
    {
        // For a nested group this call shuts down its own windows in turn, so the whole tree is
        // reached.
        foreach (var (_, window) in windows) window.Shutdown();
        windows.Clear();
        RebuildWindowNames();
    }

    public void OnEnter() => SelectedWindow?.OnEnter();
    public void OnLeave() => SelectedWindow?.OnLeave();
    public void OnUpdate(float elapse, float realElapse) => SelectedWindow?.OnUpdate(elapse, realElapse);
    public void OnDraw() { }

    public void RegisterDebuggerWindow(string path, IDebuggerWindow window)
    {
        if (string.IsNullOrEmpty(path)) throw new GameFrameworkException("Path is invalid.");
        if (TrySplitPath(path, out var head, out var rest))
        {
            // Creates missing groups on the way. For "Info/Memory/Heap" this group adds "Info",
            // which then adds "Memory", which finally stores the window as "Heap".
            if (FindWindow(head) is not { } found) AddNamedWindow(head, found = new DebuggerWindowGroup());
            // A name stands for either a plain window or a group, so nothing can be registered
            // below a plain window.
            if (found is not DebuggerWindowGroup group)
                throw new GameFrameworkException("Debugger window has been registered, can not create debugger window group.");
            group.RegisterDebuggerWindow(rest, window);
            return;
        }
        if (FindWindow(path) != null) throw new GameFrameworkException("Debugger window has been registered.");
        AddNamedWindow(path, window);
    }

    /// <summary>
    /// Returns null if a name is missing or if a name before the last one belongs to a plain
    /// window.
    /// </summary>
    public IDebuggerWindow? GetDebuggerWindow(string path) =>
        TrySplitPath(path, out var head, out var rest) ? (FindWindow(head) as DebuggerWindowGroup)?.GetDebuggerWindow(rest) : FindWindow(path);

    /// <summary>Selects the window with this path and all groups that contain it. Returns false if it doesn't exist.</summary>
    public bool SelectDebuggerWindow(string path) =>
        TrySplitPath(path, out var head, out var rest)
            ? FindWindow(head) is DebuggerWindowGroup group && SelectByName(head) && group.SelectDebuggerWindow(rest)
            : SelectByName(path);

    public bool UnregisterDebuggerWindow(string path)
    {
        // Only the last name of the path is removed. Groups that become empty stay, but a path
        // that names a group removes it with all its windows.
        if (TrySplitPath(path, out var head, out var rest)) return FindWindow(head) is DebuggerWindowGroup group && group.UnregisterDebuggerWindow(rest);
        var index = IndexOf(path);
        if (index < 0) return false;
        var window = windows[index].Window;
        // The window has left the list before its Shutdown runs, so a lookup from there no longer
        // finds it.
        windows.RemoveAt(index);
        window.Shutdown();
        RebuildWindowNames();
        return true;
    }

    void AddNamedWindow(string name, IDebuggerWindow window)
    {
        windows.Add((name, window));
        RebuildWindowNames();
    }

    bool SelectByName(string name)
    {
        var index = IndexOf(name);
        // An unknown name leaves the selection as it was.
        if (index >= 0) SelectedIndex = index;
        return index >= 0;
    }

    int IndexOf(string name) => windows.FindIndex(entry => entry.Name == name);
    /// <summary>
    /// FindIndex gives -1 for an unknown name, which fails the pattern and becomes null.
    /// </summary>
    IDebuggerWindow? FindWindow(string name) => IndexOf(name) is >= 0 and var index ? windows[index].Window : null;
    void RebuildWindowNames() => names = [.. windows.Select(entry => entry.Name)];

    /// <summary>
    /// Splits a path at its first slash. Returns false if the path has no slash or ends with its first one, which then belongs to the
    /// window's name.
    /// </summary>
    static bool TrySplitPath(string path, out string head, out string rest)
    {
        var slash = path.IndexOf('/');
        // "Info/Memory" has its slash at 4 of 11 characters and splits into "Info" and "Memory".
        // In "Info/" the slash at 4 is the last character, so the whole text stays one name.
        var splits = slash >= 0 && slash < path.Length - 1;
        (head, rest) = splits ? (path[..slash], path[(slash + 1)..]) : ("", path);
        return splits;
    }
}
