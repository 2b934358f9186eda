/*
 * Checks sequences, which join tweens, waits and callbacks into one timeline. The tests build a
 * sequence, advance the game by frames of a sixtieth of a second, and compare the properties of
 * the box and the list of calls at chosen moments. Several of them depend on a step reading its
 * start value only when it begins, not when the sequence is built.
 */
using System.Numerics;

namespace Tests.Engine.Tweens;

public sealed class SequenceTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    readonly SceneObject box = new("box");
    readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Steps_run_one_after_another_or_at_the_same_time()
    {
        var text = new SceneObject("text").Add<Image>();
        // In frames, the box grows until 6, rests until 12, shrinks until 18 and rests until 48;
        // then it moves while the text fades until 60. The checks after 10, 40, 55 and 65 frames
        // fall into a rest, the next rest, the shared step and the time after the end.
        var sequence = TweenSequence.Create()
            .Then(box.TweenScale(1.3f, 0.1f)).ThenWait(0.1f).Then(box.TweenScale(1, 0.1f)).ThenWait(0.5f)
            .Then(box.TweenLocalPosition(new(0, 40, 0), 0.2f)).AddAlongside(text.TweenAlpha(0, 0.2f))
            .ThenCall(() => calls.Add("last")).AddCompletionCallback(() => calls.Add("done"));
        game.Step(10);
        Assert.Equal(1.3f, box.LocalScale.X);
        game.Step(30);
        Assert.Equal((1, 0, 1), (box.LocalScale.X, box.LocalPosition.Y, text.Colour.A));
        game.Step(15);
        Assert.InRange(box.LocalPosition.Y, 1, 39);
        Assert.InRange(text.Colour.A, 0.01f, 0.99f);
        game.Step(10);
        Assert.Equal((40, 0, true), (box.LocalPosition.Y, text.Colour.A, sequence.IsDone));
        Assert.Equal(["last", "done"], calls);
    }

    [Fact]
    public void Each_loop_starts_with_the_values_before_the_first()
    {
        var sequence = TweenSequence.Create(box)
            .Then(box.TweenScale(1, 0.5f)).ThenWait(0.25f).Then(box.TweenLocalPosition(new(8, 0, 0), 0.5f).SetEase(Ease.Linear))
            .ThenCall(() => calls.Add("turn"))
            .SetLoops(-1);
        (box.LocalScale, box.LocalPosition) = (new(2), new(4, 0, 0));
        // One turn lasts 1.25 seconds, or 75 frames. After 60 of them the move from 4 to 8 is
        // halfway, at 6. Later turns reach 6 only if the position returns to 4 first.
        for (var turn = 1; turn <= 3; turn++)
        {
            game.Step(60);
            Assert.Equal((1, 6), (box.LocalScale.X, MathF.Round(box.LocalPosition.X)));
            game.Step(15);
            Assert.Equal(turn, calls.Count(c => c == "turn"));
        }
        box.Destroy();
        game.Step(200);
        Assert.True(sequence.IsDone);
        Assert.Equal(3, calls.Count);
    }

    [Fact]
    public void A_back_and_forth_loop_plays_the_steps_backwards()
    {
        TweenSequence.Create().Then(box.TweenLocalPosition(new(1, 0, 0), 0.5f)).Then(box.TweenScale(3, 0.5f)).SetLoops(2, Loop.BackAndForth);
        game.Step(61);
        Assert.Equal(3, box.LocalScale.X, 0.05f);
        game.Step(30);
        // Half a second into the way back, the scale has been undone but the move, the first step,
        // hasn't.
        Assert.Equal((1, 1), (MathF.Round(box.LocalScale.X, 1), MathF.Round(box.LocalPosition.X, 1)));
        game.Step(30);
        Assert.Equal((Vector3.One, Vector3.Zero), (box.LocalScale, box.LocalPosition));
    }

    [Fact]
    public void A_long_frame_runs_every_callback_once_and_in_order()
    {
        TweenSequence.Create().ThenCall(() => calls.Add("a")).ThenWait(0.05f).ThenCall(() => calls.Add("b")).ThenWait(0.05f).ThenCall(() => calls.Add("c"));
        game.Step();
        // The first of these frames, with 0.2 seconds, is already longer than both waits together,
        // so all callbacks fall due at once.
        game.Step(3, 0.2f);
        Assert.Equal(["a", "b", "c"], calls);
    }

    [Fact]
    public void A_sequence_continues_when_a_callback_destroys_its_target_and_ends_when_one_kills_it()
    {
        // The sequence itself has no target, so the destroyed box ends neither the wait nor the
        // last callback.
        TweenSequence.Create().Then(box.TweenScale(2, 0.1f)).ThenCall(box.Destroy).ThenWait(0.1f).ThenCall(() => calls.Add("landed"));
        TweenSequence killed = null!;
        // The callback needs the variable that receives the finished sequence, and reads it only
        // when it runs, after the assignment.
        killed = TweenSequence.Create().ThenWait(0.1f).ThenCall(() => killed.Kill()).ThenCall(() => calls.Add("never"));
        game.Step(30);
        Assert.Equal(["landed"], calls);
    }
}
