/*
 * Checks what the paused game and the intermission's own objects notice while an intermission
 * runs. Player writes the hooks it receives as words into Events, so one string shows both which
 * came and in which order. The field player belongs to the game, and actor to the stage that
 * BuildStage creates when an intermission begins. Destroying the stage's object ends the
 * intermission.
 */
using System.Collections;
using System.Numerics;

namespace Tests.Engine.Scenes;

public sealed class IntermissionTests : IDisposable
{
    sealed class Player : Component
    {
        public string Events = "";
        public int Frames;
        public float GameTime;

        protected override void OnStart() => StartRoutine(CountSeconds());
        protected override void OnFocus(bool focused) => Events += focused ? "back " : "gone ";
        protected override void OnKey(Key key, bool repeated) => Events += key + " ";
        protected override void OnQuit() => Events += "quit ";

        protected override void OnFrame()
        {
            Frames++;
            GameTime += Clock.Delta;
            // A resting finger is skipped, as it would add a word in every frame.
            foreach (var touch in Input.Touches)
                if (touch.Phase != TouchPhase.Still) Events += touch.Phase + " ";
        }

        IEnumerator CountSeconds()
        {
            while (true)
            {
                yield return Wait.UnscaledSeconds(0.5);
                Events += "tick ";
            }
        }
    }

    readonly HeadlessGame game = new(new());
    readonly Player player = new SceneObject("player").Add<Player>();
    /// <summary>
    /// Replaced with each stage that is built, so a test that needs an earlier one must keep its
    /// own reference.
    /// </summary>
    Player? actor;

    public void Dispose() => game.Dispose();

    SceneObject BuildStage() => (actor = new SceneObject("stage").Add<Player>()).Object;

    [Fact]
    public void The_game_is_paused_during_an_intermission_and_only_notices_focus_changes()
    {
        var source = new SceneObject("source").Add<SoundSource>();
        // 80,000 samples at 8000 per second last ten seconds, so the sound can't end during the
        // test.
        source.Clip = new(new short[80000], 8000, 1);
        source.Play();
        // Takes one second and ignores the time scale, so it would end within the two seconds
        // below if the intermission didn't hold it.
        var tween = player.Object.TweenPosition(Vector3.One, 1).IgnoreTimeScale();
        game.Step(3);
        var (frames, sound) = (player.Frames, source.Time);

        Intermission.Enqueue(BuildStage);
        game.Step(60);
        game.Touch.PressAndReleaseKey(Key.A);
        game.Step(60);
        Assert.Equal("gone ", player.Events);
        Assert.Equal("tick A tick tick ", actor!.Events);
        // The stage's GameTime stays 0 because Clock.Delta is 0 during the intermission, though
        // its unscaled waits go on.
        Assert.Equal((frames, sound, 0, true), (player.Frames, source.Time, actor.GameTime, tween.IsPlaying));

        actor.Object.Destroy();
        game.Step(2);
        // The wait of half a second ran out during the pause, but gives just one tick, after the
        // focus is back.
        Assert.Equal("gone back tick ", player.Events);
        // Three frames before the pause and two after it make 5/60 seconds.
        Assert.InRange(player.GameTime, 4.9f / 60, 5.1f / 60);
        Assert.True(source.Time > sound);
    }

    [Fact]
    public void Touches_are_cancelled_before_the_game_is_paused()
    {
        game.Touch.Press(new(100, 100));
        game.Step();
        Intermission.Enqueue(BuildStage);
        game.Step(2);
        Assert.Equal("Began Cancelled gone ", player.Events);
        // The press was already cancelled for the game, so its release must not reach the stage.
        game.Touch.Release(new(100, 100));
        game.Step();
        Assert.Equal("", actor!.Events);
    }

    [Fact]
    public void The_game_loses_the_focus_before_the_program_ends()
    {
        // The class disposes the game again after the test, so a second call must do no harm.
        game.Dispose();
        Assert.Equal("gone quit ", player.Events);
    }

    [Fact]
    public void Intermissions_follow_each_other_and_the_paused_game_still_notices_the_end_of_the_program()
    {
        Intermission.Enqueue(BuildStage);
        Intermission.Enqueue(BuildStage);
        game.Step();
        var first = actor!;
        first.Object.Destroy();
        game.Step();
        Assert.NotSame(first, actor);
        // There is no "back " between two queued intermissions, since the game stays paused.
        Assert.Equal("gone ", player.Events);
        game.Dispose();
        Assert.Equal("gone quit ", player.Events);
    }
}
