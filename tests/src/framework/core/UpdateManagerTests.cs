namespace Tests.Framework.Core;

public sealed class UpdateManagerTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    void A() => calls.Add("A");
    void B() => calls.Add("B");

    List<string> Frame()
    {
        calls.Clear();
        game.Step();
        return [.. calls];
    }

    [Fact]
    public void Forced_handlers_run_first_and_who_leaves_does_so_from_the_next_frame()
    {
        var own = 0;
        own = UpdateManager.AddHandle(() => { calls.Add("once more"); UpdateManager.RemoveHandleById(own); });
        UpdateManager.AddHandle(A);
        UpdateManager.AddForceHandle(B);
        Assert.Equal(["B", "once more", "A"], Frame());
        Assert.Equal(["B", "A"], Frame());
    }

    [Fact]
    public void An_id_takes_out_its_own_entry_only()
    {
        var first = UpdateManager.AddHandle(A);
        var second = UpdateManager.AddHandle(A);
        UpdateManager.AddFixedHandle(A);
        Assert.Equal([1, 2], [first, second]);
        UpdateManager.RemoveHandleById(second);
        UpdateManager.RemoveHandleById(first);
        Frame();
        game.Step(10);
        Assert.Equal(["A"], calls.Distinct());
        Assert.InRange(calls.Count, 7, 9);
    }

    [Fact]
    public void A_handler_takes_out_one_equal_entry()
    {
        UpdateManager.AddHandle(A);
        UpdateManager.AddHandle(A);
        UpdateManager.RemoveHandle(A);
        Assert.Equal(["A"], Frame());
    }

    [Fact]
    public void While_paused_nothing_runs_and_removals_wait()
    {
        var id = UpdateManager.AddHandle(A);
        UpdateManager.AddHandle(B);
        UpdateManager.Instance.isPause = true;
        UpdateManager.RemoveHandleById(id);
        Assert.Empty(Frame());
        UpdateManager.Instance.isPause = false;
        Assert.Equal(["B"], Frame());
    }

    [Fact]
    public void Destroying_its_object_forgets_everybody()
    {
        UpdateManager.AddHandle(A);
        UpdateManager.AddHandle(() => UpdateManager.Instance.Object.Destroy());
        UpdateManager.AddHandle(B);
        Assert.Equal(["A"], Frame());
        Assert.Equal(1, UpdateManager.AddHandle(B));
        Assert.Equal(["B"], Frame());
    }
}
