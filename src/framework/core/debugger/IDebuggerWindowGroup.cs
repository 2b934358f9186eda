namespace GameFramework;

[KnownOutside("For games that add debugger windows for their testers.")]
public interface IDebuggerWindowGroup : IDebuggerWindow
{
    int DebuggerWindowCount { get; }
    /// <summary>The index of the selected window. If it is out of range, no window is selected.</summary>
    int SelectedIndex { get; set; }
    IDebuggerWindow? SelectedWindow { get; }
    string[] GetDebuggerWindowNames();
    IDebuggerWindow? GetDebuggerWindow(string path);
    void RegisterDebuggerWindow(string path, IDebuggerWindow window);
}
