/*
 * Tests the play timer, which reports steps and a running total, and the frame counter.
 */
using Timer = KVNSDK.Timer;

namespace Tests.Sdk.Bridge;

public sealed class TimerTests : BridgeGame
{
    readonly List<(int, int)> steps = [];
    readonly Timer timer;

    public TimerTests()
    {
        timer = new((step, total) => steps.Add((step, total)));
        timer.Start();
    }

    void Play(float seconds)
    {
        // Runs the timer in frames of 0.1 seconds; the margin of 0.001 keeps rounding errors from
        // adding a frame.
        for (var left = seconds; left > 0.001f; left -= 0.1f)
        {
            game.Step(seconds: 0.1f);
            timer.Update();
        }
    }

    [Fact]
    public void Play_time_is_reported_every_30_seconds_and_at_each_pause()
    {
        Play(30.1f);
        Assert.Equal([(30, 30)], steps);
        Play(10);
        timer.Pause();
        // The second pause reports nothing, and the 20 seconds until Continue are not counted: 30
        // + 10 + 5 = 45.
        timer.Pause();
        Play(20);
        timer.Continue();
        Play(5.1f);
        timer.Stop();
        timer.Stop();
        Assert.Equal([(30, 30), (10, 40), (5, 45)], steps);
        Assert.Equal(0, timer.TotalTime);
    }

    [Fact]
    public void The_frame_rate_is_that_of_the_last_complete_interval()
    {
        using var log = new LogLines();
        Assert.Equal(0, new FpsCounter(0).CurrentFps);
        Assert.Single(log);

        var fps = new FpsCounter(1);
        var rates = new List<float>();
        // Four frames of 0.25 fill one second, giving 4. The first frame of 0.5 leaves that rate,
        // and the second completes the next interval with 2.
        foreach (var frame in new[] { 0.25f, 0.25f, 0.25f, 0.25f, 0.5f, 0.5f })
        {
            fps.Update(9, frame);
            rates.Add(fps.CurrentFps);
        }
        Assert.Equal([4, 4, 4, 4, 4, 2], rates);
    }
}
