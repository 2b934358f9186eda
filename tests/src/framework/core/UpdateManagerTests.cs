/*
 * Checks in which order UpdateManager calls its handlers in a frame and when adding, removing,
 * pausing and destroying take effect. The handlers A and B write their names to calls, and
 * RunFrame clears this list, steps one frame and returns what was called in it. Handlers can be
 * removed by ID or by delegate, and the tests show how both treat a delegate that was added twice.
 */
namespace Tests.Framework.Core;

public sealed class UpdateManagerTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    void A() => calls.Add("A");
    void B() => calls.Add("B");

    List<string> RunFrame()
    {
        calls.Clear();
        game.Step();
        // Returns a copy, because the next call clears the list.
        return [.. calls];
    }

    [Fact]
    public void Forced_handlers_run_first_and_removals_take_effect_in_the_next_frame()
    {
        // Declared before the assignment so that the handler can read its own ID when it runs.
        var own = 0;
        own = UpdateManager.AddHandle(() => { calls.Add("once more"); UpdateManager.RemoveHandleById(own); });
        UpdateManager.AddHandle(A);
        UpdateManager.AddForceHandle(B);
        // B comes first although it was added last. The handler that removes itself doesn't keep A
        // from running in the same frame.
        Assert.Equal(["B", "once more", "A"], RunFrame());
        Assert.Equal(["B", "A"], RunFrame());
    }

    [Fact]
    public void Removing_by_ID_removes_only_this_handler()
    {
        var first = UpdateManager.AddHandle(A);
        var second = UpdateManager.AddHandle(A);
        UpdateManager.AddFixedHandle(A);
        Assert.Equal([1, 2], [first, second]);
        UpdateManager.RemoveHandleById(second);
        UpdateManager.RemoveHandleById(first);
        RunFrame();
        game.Step(10);
        Assert.Equal(["A"], calls.Distinct());
        // The fixed handler follows its own time step, so 11 frames give 7 to 9 calls and not 11.
        Assert.InRange(calls.Count, 7, 9);
    }

    [Fact]
    public void Removing_a_handler_that_was_added_twice_removes_it_once()
    {
        UpdateManager.AddHandle(A);
        UpdateManager.AddHandle(A);
        UpdateManager.RemoveHandle(A);
        Assert.Equal(["A"], RunFrame());
    }

    [Fact]
    public void During_a_pause_no_handler_runs_and_removals_are_delayed()
    {
        var id = UpdateManager.AddHandle(A);
        UpdateManager.AddHandle(B);
        UpdateManager.Instance.isPause = true;
        // Requested during the pause, when no handler runs; it has to be applied before the first
        // frame after the pause calls A.
        UpdateManager.RemoveHandleById(id);
        Assert.Empty(RunFrame());
        UpdateManager.Instance.isPause = false;
        Assert.Equal(["B"], RunFrame());
    }

    [Fact]
    public void Destroying_the_object_removes_all_handlers()
    {
        UpdateManager.AddHandle(A);
        UpdateManager.AddHandle(() => UpdateManager.Instance.Object.Destroy());
        UpdateManager.AddHandle(B);
        // B was added after the destroying handler, so it no longer runs, even in this frame.
        Assert.Equal(["A"], RunFrame());
        // The ID is 1 again, so the next use starts with an empty set of handlers.
        Assert.Equal(1, UpdateManager.AddHandle(B));
        Assert.Equal(["B"], RunFrame());
    }
}
