/*
 * Checks when waits and routines resume, and what ends them. The tests start them, advance a
 * HeadlessGame frame by frame, and compare the names that the resumed code has added to the shared
 * list of calls, so the order of resumption is tested too. A step without a length counts as a
 * sixtieth of a second.
 */
using System.Collections;

namespace Tests.Engine.Timing;

public sealed class WaitTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    sealed class Host : Component;

    [Fact]
    public void Awaited_waits_resume_at_the_right_time_unless_their_owner_is_destroyed()
    {
        var owner = new SceneObject("owner");
        game.Step();
        Run("frame", Wait.Frame());
        Run("end", Wait.EndOfFrame());
        Run("until", Wait.Until(() => Clock.FrameCount >= 4));
        // The owner is destroyed after two frames, about 0.03 seconds, before this wait is due, so
        // the code behind its await never runs.
        Run("gone", Wait.Seconds(0.1, owner));
        Run("back", Wait.For(new Ready()));
        game.Step();
        Assert.Equal(["frame", "back", "end"], calls);
        game.Step();
        owner.Destroy();
        game.Step(30);
        Assert.Equal(["frame", "back", "end", "until"], calls);

        // Returns to the test at the await, so all five waits are pending together before the next
        // step.
        async void Run(string name, Wait wait)
        {
            await wait;
            calls.Add(name);
        }
    }

    /// <summary>
    /// Done from the start. That "back" still comes after "frame" shows that even such a wait
    /// doesn't resume at once, but in the next step.
    /// </summary>
    sealed class Ready : IOperation { public bool IsDone => true; }

    [Fact]
    public void A_paused_game_delays_only_scaled_waits()
    {
        Clock.TimeScale = 0;
        var (scaled, unscaled) = (Wait.Seconds(0.1), Wait.UnscaledSeconds(0.1));
        game.Step(20);
        Assert.Equal((false, true), (scaled.IsDone, unscaled.IsDone));
    }

    [Fact]
    public void A_routine_that_waits_for_another_continues_when_that_one_is_stopped()
    {
        var host = new SceneObject("host").Add<Host>();
        var inner = host.StartRoutine(Endless());
        // Started without a host, so destroying the host ends only the inner routine. Its finally
        // block runs first, and then the outer one goes on.
        Routine.Start(Outer());
        game.Step(5);
        Assert.Empty(calls);
        host.Object.Destroy();
        game.Step(2);
        Assert.Equal(["closed", "outer went on"], calls);

        IEnumerator Endless()
        {
            try { while (true) yield return null; }
            finally { calls.Add("closed"); }
        }

        IEnumerator Outer()
        {
            yield return inner;
            calls.Add("outer went on");
        }
    }

    [Fact]
    public void A_routine_that_stops_itself_still_runs_its_finally_blocks()
    {
        // Steps and Inner capture this variable, so it must exist before the routine. Inner reads
        // it only after its first yield, when the assignment below is done.
        Routine routine = null!;
        routine = Routine.Start(Steps());
        game.Step(3);
        Assert.True(routine.IsDone);
        Assert.Equal(["inner closed", "outer closed"], calls);

        IEnumerator Steps()
        {
            try { yield return Inner(); }
            finally { calls.Add("outer closed"); }
            calls.Add("never");
        }

        IEnumerator Inner()
        {
            try
            {
                yield return null;
                routine.Stop();
                yield return null;
                calls.Add("never");
            }
            finally { calls.Add("inner closed"); }
        }
    }

    [Fact]
    public void An_exception_in_a_routine_ends_only_that_routine()
    {
        var errors = new List<string>();
        void Note(string message, string stack, LogKind kind) => errors.Add(message);
        Log.Written += Note;
        var failing = Routine.Start(Fail());
        Routine.Start(Go());
        // The third source of errors beside the routine that throws in a step and the failed task.
        // Each must be logged once, and Go must continue after its failed task.
        Scheduler.RunInNextFrame(() => throw new InvalidOperationException("in a wait"));
        game.Step(4);
        // The event is static, so the handler would otherwise stay subscribed after the test.
        Log.Written -= Note;
        Assert.True(failing.IsDone);
        Assert.Equal(["one", "two"], calls);
        Assert.Equal(3, errors.Count);

        IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("in a step");
        }

        IEnumerator Go()
        {
            yield return null;
            calls.Add("one");
            yield return Task.FromException(new InvalidOperationException("in a task"));
            calls.Add("two");
        }
    }

    [Fact]
    public void Waits_and_routines_of_destroyed_objects_are_dropped()
    {
        var owners = Enumerable.Range(0, 1000).Select(_ => new SceneObject("o").Add<Host>()).ToList();
        var ran = 0;
        foreach (var owner in owners)
        {
            Scheduler.RunAfter(0.5, () => ran++, owner);
            owner.StartRoutine(Steps());
        }
        game.Step();
        for (var i = 0; i < owners.Count; i += 2) owners[i].Object.Destroy();
        game.Step(60);
        // Each of the 500 remaining owners counts twice, once for its delayed call and once for
        // its routine, which makes 1000 again.
        Assert.Equal(owners.Count, ran);

        IEnumerator Steps()
        {
            yield return Wait.Seconds(0.5);
            ran++;
        }
    }
}
