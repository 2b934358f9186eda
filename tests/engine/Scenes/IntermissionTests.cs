using System.Collections;
using System.Numerics;

namespace Tests.Engine.Scenes;

public sealed class IntermissionTests : IDisposable
{
    sealed class Player : Component
    {
        public string Heard = "";
        public int Frames;
        public float GameTime;

        protected override void OnStart() => StartRoutine(CountSeconds());
        protected override void OnFocus(bool focused) => Heard += focused ? "back " : "gone ";
        protected override void OnKey(Key key, bool repeated) => Heard += key + " ";
        protected override void OnQuit() => Heard += "quit ";

        protected override void OnFrame()
        {
            Frames++;
            GameTime += Clock.Delta;
            foreach (var touch in Input.Touches)
                if (touch.Phase != TouchPhase.Still) Heard += touch.Phase + " ";
        }

        IEnumerator CountSeconds()
        {
            while (true)
            {
                yield return Wait.UnscaledSeconds(0.5);
                Heard += "tick ";
            }
        }
    }

    readonly HeadlessGame game = new(new());
    readonly Player player = new SceneObject("player").Add<Player>();
    Player? actor;

    public void Dispose() => game.Dispose();

    SceneObject BuildStage() => (actor = new SceneObject("stage").Add<Player>()).Object;

    [Fact]
    public void The_game_stands_still_while_the_stage_lives_and_only_hears_that_the_focus_went_and_came()
    {
        var source = new SceneObject("source").Add<SoundSource>();
        source.Clip = new(new short[80000], 8000, 1);
        source.Play();
        var tween = player.Object.TweenPosition(Vector3.One, 1).SetUnscaled();
        game.Step(3);
        var (frames, sound) = (player.Frames, source.Time);

        Intermission.Begin(BuildStage);
        game.Step(60);
        game.Touch.PressKey(Key.A);
        game.Step(60);
        Assert.Equal("gone ", player.Heard);
        Assert.Equal("tick A tick tick ", actor!.Heard);
        Assert.Equal((frames, sound, 0, true), (player.Frames, source.Time, actor.GameTime, tween.IsPlaying));

        actor.Object.Destroy();
        game.Step(2);
        Assert.Equal("gone back tick ", player.Heard);
        Assert.InRange(player.GameTime, 4.9f / 60, 5.1f / 60);
        Assert.True(source.Time > sound);
    }

    [Fact]
    public void A_finger_that_is_down_is_taken_from_the_game_before_it_stands_still()
    {
        game.Touch.Press(new(100, 100));
        game.Step();
        Intermission.Begin(BuildStage);
        game.Step(2);
        Assert.Equal("Began Cancelled gone ", player.Heard);
        game.Touch.Release(new(100, 100));
        game.Step();
        Assert.Equal("", actor!.Heard);
    }

    [Fact]
    public void The_end_of_the_program_is_a_lost_focus_first()
    {
        game.Dispose();
        Assert.Equal("gone quit ", player.Heard);
    }

    [Fact]
    public void They_come_one_after_the_other_and_the_end_of_the_program_reaches_everybody()
    {
        Intermission.Begin(BuildStage);
        Intermission.Begin(BuildStage);
        game.Step();
        var first = actor!;
        first.Object.Destroy();
        game.Step();
        Assert.NotSame(first, actor);
        Assert.Equal("gone ", player.Heard);
        game.Dispose();
        Assert.Equal("gone quit ", player.Heard);
    }
}
