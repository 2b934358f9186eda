/*
 * Checks the countdowns, periodic timers, loop timers and engine timers of TimeModule on a
 * simulated clock. The constructor calls Init and then Start, and time only passes in Run, which
 * steps the game and hands the deltas of each frame to the module. Callbacks write to calls, whose
 * order or number the tests compare. Some tests also move the clock or send pause and focus
 * messages, to show which timers follow the clock and which follow the frames.
 */
using GameFramework;

namespace Tests.Framework.Core;

public sealed class TimeModuleTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    readonly TimeModule time = new();
    readonly List<string> calls = [];

    public TimeModuleTests()
    {
        time.Init([]);
        time.Start();
    }

    public void Dispose()
    {
        time.Shutdown();
        game.Dispose();
    }

    void Run(float seconds, float frame = 0.1f)
    {
        // Subtracting 0.1 repeatedly leaves a tiny rounding error; without the tolerance it could
        // add a frame.
        for (var left = seconds; left > 0.0001f; left -= frame)
        {
            // The game steps first, because that sets the deltas which the module then receives.
            game.Step(1, frame);
            time.Update(Clock.Delta, Clock.UnscaledDelta);
        }
    }

    [Fact]
    public void A_countdown_reports_every_second_and_ends_once()
    {
        Run(0.5f);
        var id = time.SetCountDown(3, done => calls.Add("done " + done), (_, remain) => calls.Add(remain.ToString()));
        // Runs twice as long as the countdown, so a second end or a report below 0 would show up.
        Run(6);
        Assert.Equal(["2", "1", "0", "done " + id], calls);
    }

    [Fact]
    public void A_countdown_ends_on_time_even_if_the_clock_is_set_back()
    {
        time.SetCountDown(3, _ => calls.Add("done"));
        // Comes after the start of the countdown, so an end that was compared with the server time
        // would lie far from the new time.
        time.SetServerTime(1000);
        Run(4);
        Assert.Equal(["done"], calls);
    }

    [Fact]
    public void A_callback_that_throws_runs_once_and_a_callback_can_cancel_later_ones()
    {
        var second = 0;
        // The lambda captures the variable and not its value, so it sees the ID that the next line
        // assigns. Both countdowns are due at the same time, and the first one cancels the second.
        time.SetCountDownByMillisecond(100, _ => time.RemoveTime(second));
        second = time.SetCountDownByMillisecond(100, _ => calls.Add("second"));
        Run(0.3f);
        time.SetCountDownByMillisecond(100, _ =>
        {
            calls.Add("fails");
            throw new InvalidOperationException();
        });
        // The exception leaves Run in the frame of the callback. The next Run continues with the
        // same module and must not call it again.
        Assert.Throws<InvalidOperationException>(() => Run(0.3f));
        Run(1);
        Assert.Equal(["fails"], calls);
    }

    [Fact]
    public void Minutes_count_from_the_first_timer_and_a_long_gap_calls_back_once()
    {
        Run(1);
        time.SetEveryMinute((_, _) => calls.Add("minute"), 3);
        time.SetEverySecond((_, _) => calls.Add("second"), 3);
        // 180 seconds have now passed since the module started, but only 179 since the timer was
        // set, so three minutes aren't over. The next two seconds complete them.
        Run(179, 0.25f);
        Assert.DoesNotContain("minute", calls);
        Run(2, 0.25f);
        Assert.Single(calls, "minute");

        calls.Clear();
        // The jump of 20 seconds spans six whole periods of 3 seconds, yet only one call follows.
        Clock.SetUtcNow(Clock.UtcNow.AddSeconds(20));
        Run(0.1f);
        Assert.Equal(["second"], calls);
    }

    [Fact]
    public void Periodic_timers_continue_after_the_clock_is_set_back()
    {
        time.SetEverySecond((_, _) => calls.Add("second"), 1);
        time.SetEveryMilliSecond((_, _) => calls.Add("fade"), 50);
        Run(1.1f);
        Clock.SetUtcNow(Clock.UtcNow.AddHours(-1));
        calls.Clear();
        Run(3);
        Assert.InRange(calls.Count(call => call == "second"), 2, 3);
        // A frame lasts 100 ms, so a timer of 50 ms is called at most once per frame: 30 times in
        // 3 seconds.
        Assert.InRange(calls.Count(call => call == "fade"), 28, 30);
    }

    [Fact]
    public void The_remaining_time_of_a_long_countdown_is_correct()
    {
        // In milliseconds this is 5,184,000,000, more than an int can hold, so the module has to
        // calculate with a wider type.
        const int sixtyDays = 60 * 86400;
        time.SetCountDown(sixtyDays, _ => { }, (_, remain) => calls.Add(remain.ToString()));
        Run(1.1f);
        Assert.InRange(int.Parse(calls[^1]), sixtyDays - 2, sixtyDays - 1);
    }

    [Fact]
    public void Server_time_changes_only_the_module_time()
    {
        var local = time.GetNowTimeInt();
        time.SetServerTime(5_000_000);
        // The server time is set in seconds and read in milliseconds, here with a tolerance of 1
        // ms.
        Assert.Equal(5_000_000_000, time.GetNowTime(), 1.0);
        Assert.Equal(local, time.GetNowTimeInt());
        // The result lies 1 to 86,400 seconds ahead, so it is the coming midnight and not the past
        // one.
        Assert.InRange(TimeModule.GetToDayZeroTime() - local, 1, 86400);
    }

    [Fact]
    public void Loop_timers_discard_excess_time_and_engine_timers_keep_it()
    {
        time.AddLoopTimer(1, false, _ => calls.Add("loop"), true, false);
        time.AddEngineEverySecondTimer(false, () => calls.Add("engine"));
        // 21 frames of 0.24 s are 5.04 s. The loop timer needs five frames, or 1.2 s, for each
        // second and drops the rest, so it runs 21 / 5 = 4 times. The engine timer carries the
        // rest over and runs 5 times.
        Run(0.24f * 21, 0.24f);
        Assert.Equal((4, 5), (calls.Count(call => call == "loop"), calls.Count(call => call == "engine")));
    }

    [Fact]
    public void A_timer_removed_in_its_first_frame_never_runs()
    {
        time.RemoveLoopTimer(time.AddLoopTimer(0.1f, false, false, true, _ => calls.Add("loop")));
        time.RemoveEngineTimer(time.AddEngineTimer(0.1f, false, () => calls.Add("engine"), null, () => calls.Add("second")));
        Run(3);
        Assert.Empty(calls);
    }

    [Fact]
    public void Timers_run_if_the_focus_returned_between_two_games()
    {
        GameFrameWorkMono.Init();
        // The focus is lost while the module runs and returns while it is shut down. If the module
        // kept the old state, its timers would stand still after the restart.
        HookList.RunFocusHooks(false);
        time.Shutdown();
        HookList.RunFocusHooks(true);
        time.Init([]);
        time.Start();
        time.AddLoopTimer(1, false, _ => calls.Add("loop"), true, false);
        time.AddEngineTimer(1, false, () => calls.Add("engine"));
        Run(1.5f);
        Assert.Equal(["loop", "engine"], calls);
    }

    [Fact]
    public void An_engine_timer_whose_callback_throws_ends_too()
    {
        time.AddEngineTimer(0.1f, false, () =>
        {
            calls.Add("fails");
            throw new InvalidOperationException();
        });
        Assert.Throws<InvalidOperationException>(() => Run(0.3f));
        Run(1);
        Assert.Equal(["fails"], calls);
    }

    [Fact]
    public void A_pause_ends_the_step_early_and_losing_the_focus_stops_only_frame_timers()
    {
        var id = time.AddLoopTimer(30, true, seconds => calls.Add("flushed " + seconds), true, false);
        Run(2.55f, 0.05f);
        // About 2.55 of the 30 seconds have passed. The message makes the timer report its 2 whole
        // seconds at once, without another frame.
        MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, true, PauseSource.AppPause);
        Assert.Equal(["flushed 2"], calls);
        Assert.Equal(2, time.GetLoopTimerValue(id));

        MsgDispatcher.SendMessage(GlobalEventType.GameFocus, false);
        time.SetCountDown(1, _ => calls.Add("deadline"));
        Run(5);
        // The loop timer stays at 2 during these five seconds, while the countdown reaches its
        // end.
        Assert.Equal(2, time.GetLoopTimerValue(id));
        Assert.Contains("deadline", calls);
    }
}
