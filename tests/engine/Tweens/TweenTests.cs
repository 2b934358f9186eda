/*
 * Checks single tweens: their easing, timing, loops, reuse, and the ways in which they end. The
 * tests start tweens on a box, advance the game by frames of a sixtieth of a second, and compare
 * the box's properties with values worked out from the elapsed time. Where exact numbers matter
 * they choose linear easing. Frame counts are often one higher than the duration, so that a tween
 * has certainly ended at the check.
 */
using System.Numerics;

namespace Tests.Engine.Tweens;

public sealed class TweenTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    readonly SceneObject box = new("box");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_ease_runs_from_its_start_to_its_end_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.GetProgress(0), 0.001f);
            Assert.Equal(1, ease.GetProgress(1), 0.001f);
            // Compares neighbouring points a thousandth apart. A change of 0.05 in one such step
            // would be a visible jump.
            for (var t = 0f; t < 1; t += 0.001f)
                Assert.True(MathF.Abs(ease.GetProgress(t + 0.001f) - ease.GetProgress(t)) < 0.05f, $"{ease} jumps at {t}");
        }
        // The back eases leave the range from 0 to 1 on purpose, so callers can't rely on progress
        // staying within it.
        Assert.True(Ease.BackOut.GetProgress(0.6f) > 1.05f);
        Assert.True(Ease.BackIn.GetProgress(0.4f) < -0.05f);
        // The first half of this ease is twice the square of the time: 2 * 0.25 * 0.25 = 0.125.
        Assert.Equal(0.125f, Ease.QuadInOut.GetProgress(0.25f));
    }

    [Fact]
    public void A_tween_as_long_as_a_wait_ends_in_the_same_frame()
    {
        foreach (var seconds in new[] { 0.1f, 0.2f, 0.35f, 0.5f, 0.833f })
        {
            // The box ends each round at 1, so the start value puts it back to 0. Some durations
            // aren't whole numbers of frames, such as 0.833 seconds with 49.98, and the tween and
            // the wait must still end in the same one.
            var tween = box.TweenLocalPosition(new(1, 0, 0), seconds).SetAndApplyStart(default);
            var wait = Wait.Seconds(seconds);
            Assert.True(game.StepUntil(() => wait.IsDone, 2));
            Assert.True(tween.IsDone);
            Assert.Equal(1, box.LocalPosition.X);
        }
    }

    [Fact]
    public void The_start_value_is_applied_at_once_and_kept_during_the_delay()
    {
        box.TweenScale(1, 0.5f).SetAndApplyStart(Vector3.Zero).SetDelay(0.5f).SetEase(Ease.Linear);
        Assert.Equal(Vector3.Zero, box.LocalScale);
        // The delay takes 30 frames. After 29 nothing has moved, and after 45 the tween is 0.25
        // seconds into its 0.5, which is half.
        game.Step(29);
        Assert.Equal(Vector3.Zero, box.LocalScale);
        game.Step(16);
        Assert.Equal(0.5f, box.LocalScale.X, 0.001f);
    }

    [Fact]
    public void An_overshooting_tween_ends_exactly_at_its_end_value()
    {
        var most = 0f;
        var tween = box.TweenScale(1, 0.5f).SetAndApplyStart(Vector3.Zero).SetEase(Ease.BackOut);
        // Records the largest scale of all frames, since the overshoot is over by the time the
        // tween is done.
        for (; !tween.IsDone; game.Step()) most = MathF.Max(most, box.LocalScale.X);
        Assert.InRange(most, 1.05f, 1.2f);
        Assert.Equal(Vector3.One, box.LocalScale);
    }

    [Fact]
    public void A_new_tween_leaves_the_older_one_running()
    {
        // Both write the same property. The newer one ends first, without stopping the older one,
        // which then brings the box to its own end value 1 and not 5.
        var older = box.TweenLocalPosition(new(1, 0, 0), 1);
        var newer = box.TweenLocalPosition(new(5, 0, 0), 0.5f);
        game.Step(31);
        Assert.Equal((false, true), (older.IsDone, newer.IsDone));
        game.Step(30);
        Assert.Equal(1, box.LocalPosition.X);
    }

    [Fact]
    public void Loops_repeat_the_tween_or_reverse_it()
    {
        var ended = 0;
        // The callback must run once after both loops, not after each. After 45 frames the box is
        // halfway back, and after 61 at its start.
        box.TweenLocalPosition(new(1, 0, 0), 0.5f).SetLoops(2, Loop.BackAndForth).SetEase(Ease.Linear).AddCompletionCallback(() => ended++);
        game.Step(30 + 15);
        Assert.Equal(0.5f, box.LocalPosition.X, 0.01f);
        game.Step(16);
        Assert.Equal((0, 1), (box.LocalPosition.X, ended));

        var endless = box.TweenLocalPosition(new(1, 0, 0), 0.5f).SetLoops(-1).SetEase(Ease.Linear);
        // Twenty seconds are 40 whole loops, and 15 more frames are half of the next, so small
        // errors of time must not add up.
        game.Step(60 * 20 + 15);
        Assert.Equal(0.5f, box.LocalPosition.X, 0.05f);
        Assert.True(endless.IsPlaying);
    }

    [Fact]
    public void A_time_scale_of_zero_pauses_all_but_unscaled_tweens()
    {
        Clock.TimeScale = 0;
        var other = new SceneObject("other");
        box.TweenLocalPosition(new(1, 0, 0), 0.2f);
        other.TweenLocalPosition(new(1, 0, 0), 0.2f).IgnoreTimeScale();
        game.Step(20);
        Assert.Equal((0, 1), (box.LocalPosition.X, other.LocalPosition.X));
    }

    [Fact]
    public void A_reusable_tween_can_restart_with_another_end_value()
    {
        // Like a line of text that scrolls repeatedly, each time by its own length.
        var tween = box.TweenLocalPosition(default, 0.5f).SetEase(Ease.Linear).SetReusable();
        tween.Pause();
        game.Step(10);
        box.LocalPosition = new(10, 0, 0);
        tween.ChangeEnd(new(-30, 0, 0)).Restart();
        game.Step(31);
        Assert.Equal(-30, box.LocalPosition.X);

        tween.ChangeEnd(new(-10, 0, 0)).Restart();
        // Restarting returns to the start value 10 at once, without a step, and doesn't continue
        // from -30. Halfway from 10 to -10 the box is then near 0.
        Assert.Equal(10, box.LocalPosition.X);
        game.Step(16);
        Assert.Equal(0, box.LocalPosition.X, 1f);
        tween.Kill();
        // Killing is final even for a reusable tween, so this restart changes nothing.
        tween.Restart();
        game.Step(60);
        Assert.Equal(0, box.LocalPosition.X, 1f);
    }

    [Fact]
    public void A_killed_tween_stops_at_its_current_value_or_completes()
    {
        var calls = new List<string>();
        var dropped = box.TweenLocalPosition(new(1, 0, 0), 1).AddCompletionCallback(() => calls.Add("dropped"));
        game.Step(10);
        dropped.Kill();
        var at = box.LocalPosition.X;
        game.Step(10);
        Assert.Equal(at, box.LocalPosition.X);

        // Completing applies the end value and runs the callback within this call, without a step.
        box.TweenLocalPosition(new(1, 0, 0), 1).AddCompletionCallback(() => calls.Add("completed")).Kill(complete: true);
        Assert.Equal(1, box.LocalPosition.X);
        Assert.Equal(["completed"], calls);
    }

    [Fact]
    public void Destroying_the_target_ends_its_tweens_without_their_completion()
    {
        var label = box.Add<Image>();
        var done = 0;
        // One tween belongs to the object and one to its component; destroying the object must end
        // both.
        var tweens = new Tween[] { box.TweenScale(2, 0.3f).AddCompletionCallback(() => done++), label.TweenAlpha(0, 0.3f).AddCompletionCallback(() => done++) };
        game.Step(2);
        box.Destroy();
        game.Step(30);
        Assert.Equal(0, done);
        Assert.True(label.Colour.A > 0.5f);

        var next = new SceneObject("next");
        next.TweenScale(2, 1);
        next.Add<Image>().TweenAlpha(0, 1);
        // Called before any step, so the scale and the opacity must still have their first values.
        // It covers the tween of the object's component too.
        Tween.KillAllOf(next);
        game.Step(10);
        Assert.Equal(Vector3.One, next.LocalScale);
        Assert.Equal(1, next.Get<Image>()!.Colour.A);
    }

    [Fact]
    public void Callbacks_may_start_restart_and_kill_tweens()
    {
        var other = new SceneObject("other");
        var victim = other.TweenLocalPosition(new(1, 0, 0), 1);
        var chained = 0;
        Tween again = null!;
        // Each run takes 6 frames, and the callback restarts its own tween twice. The third run
        // starts another tween, which destroys the box at its end. The callback also kills the
        // victim again in later runs, when it has long ended.
        again = box.TweenLocalPosition(new(1, 0, 0), 0.1f).SetReusable().AddCompletionCallback(() =>
        {
            victim.Kill();
            Tween.KillAllOf(other);
            if (++chained < 3) again.Restart();
            else box.TweenLocalPosition(new(7, 0, 0), 0.1f).AddCompletionCallback(box.Destroy);
        });
        game.Step(20);
        Assert.Equal(3, chained);
        Assert.True(other.LocalPosition.X < 0.5f);
        game.Step(10);
        Assert.False(box.IsAlive);
        Assert.Equal(7, box.LocalPosition.X);
    }

    [Fact]
    public void Completing_all_tweens_of_a_target_also_ends_one_that_always_starts_the_next()
    {
        // Each completion starts a new tween on the same target. Completing those as well would go
        // on forever, so the call below must return and still leave none unfinished.
        void Pulse() => box.TweenScale(2, 1).AddCompletionCallback(Pulse);
        Pulse();
        Tween.KillAllOf(box, complete: true);
        Assert.False(Tween.HasUnfinishedTweensFor(box));
    }

    [Fact]
    public void An_exception_in_a_setter_ends_only_its_own_tween()
    {
        var errors = 0;
        void Count(string message, string stack, LogKind kind) => errors += kind == LogKind.Error ? 1 : 0;
        Log.Written += Count;
        global::Engine.Tweens.TweenValue(box, () => 0, _ => throw new InvalidOperationException("no"), 1, 1);
        box.TweenLocalPosition(new(1, 0, 0), 0.2f);
        game.Step(20);
        Log.Written -= Count;
        // One error in 20 frames shows that the failing tween ended at its first exception and
        // wasn't called again in each frame.
        Assert.Equal((1, 1), (errors, box.LocalPosition.X));
    }

    [Fact]
    public void Rotations_take_the_shorter_direction()
    {
        box.LocalAngles = new(0, 350, 0);
        box.TweenLocalAngles(new(0, 10, 0), 0.5f).SetEase(Ease.Linear);
        game.Step(16);
        // The short way from 350 to 10 leads over 360 and takes 20 degrees. The long way would be
        // near 180 at this time.
        Assert.True(box.LocalAngles.Y is > 350 or < 10);
        game.Step(20);
        Assert.Equal(10, box.LocalAngles.Y, 0.01f);
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        for (var i = 0; i < 200; i++) new SceneObject("o").TweenLocalPosition(new(1, 0, 0), 2).SetLoops(-1, Loop.BackAndForth);
        game.Step(10);
        Assert.Equal(0, Garbage.CountBytes(() => game.Step(100)));
    }
}
