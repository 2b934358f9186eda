namespace GameFramework;

[KnownOutside("Games hang windows for their testers into it.")]
public interface IDebuggerWindowGroup : IDebuggerWindow
{
    int DebuggerWindowCount { get; }
    /// <summary>May lie outside the group; nothing is selected then.</summary>
    int SelectedIndex { get; set; }
    IDebuggerWindow? SelectedWindow { get; }
    string[] GetDebuggerWindowNames();
    IDebuggerWindow? GetDebuggerWindow(string path);
    void RegisterDebuggerWindow(string path, IDebuggerWindow window);
}
