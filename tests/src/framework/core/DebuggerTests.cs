/*
 * Checks how DebuggerManager registers, selects, updates and shuts down windows. The Window stub
 * notes its calls in a list shared with the test, so one comparison covers both the calls and
 * their order.
 */
namespace Tests.Framework.Core;

public class DebuggerTests
{
    readonly DebuggerManager manager = new() { ActiveWindow = true };
    readonly List<string> calls = [];

    sealed class Window(string name, List<string> calls) : IDebuggerWindow
    {
        public void Initialize(params object?[] args) => calls.Add($"{name} with {args.Length}");
        public void Shutdown() => calls.Add(name + " down");
        public void OnEnter() { }
        public void OnLeave() { }
        public void OnUpdate(float elapse, float realElapse) => calls.Add(name + " updated");
        public void OnDraw() { }
    }

    /// <summary>
    /// The path doubles as the window's name in the recorded calls.
    /// </summary>
    void Register(string path) => manager.RegisterDebuggerWindow(path, new Window(path, calls), 1, 2);

    [Fact]
    public void Only_the_selected_window_is_updated()
    {
        Register("Info/System");
        Register("Info/Memory");
        Register("Log");
        Assert.Equal(["Info", "Log"], manager.DebuggerWindowRoot.GetDebuggerWindowNames());
        // Drops the entries made by Initialize during registration.
        calls.Clear();

        Assert.True(manager.SelectDebuggerWindow("Info/Memory"));
        // "Log" is a window and not a group, so nothing can be found below it. The failed call
        // must leave "Info/Memory" selected.
        Assert.False(manager.SelectDebuggerWindow("Log/Memory"));
        manager.Update(1, 1);
        // Of the three updates only the one before this line may reach a window.
        Assert.True(manager.UnregisterDebuggerWindow("Info/Memory"));
        manager.Update(1, 1);
        manager.Shutdown();
        manager.Update(1, 1);
        Assert.Equal(["Info/Memory updated", "Info/Memory down", "Info/System down", "Log down"], calls);
    }

    [Fact]
    public void A_duplicate_path_is_rejected_without_changes()
    {
        Register("Info");
        calls.Clear();
        Assert.Equal("Debugger window has been registered.", Assert.Throws<GameFrameworkException>(() => Register("Info")).Message);
        // "Info" is already a window, so it cannot become the group that "Info/System" needs.
        Assert.Equal("Debugger window has been registered, can not create debugger window group.",
            Assert.Throws<GameFrameworkException>(() => Register("Info/System")).Message);
        Assert.Empty(calls);
        Assert.Equal(1, manager.DebuggerWindowRoot.DebuggerWindowCount);
    }
}
