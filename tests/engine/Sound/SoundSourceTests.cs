using System.Numerics;

namespace Tests.Engine;

public sealed class SoundSourceTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    readonly SoundSource source = new SceneObject("source").Add<SoundSource>();
    public void Dispose() => game.Dispose();

    static SoundClip Silence(float seconds) => new(new short[(int)(seconds * 8000) * 2], 8000, 2);

    [Fact]
    public void A_clip_ends_by_itself_after_its_length_even_while_the_game_stands_still()
    {
        Clock.TimeScale = 0;
        source.Clip = Silence(1);
        source.Play();
        game.Step(57);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.95f, source.Time, 0.01f);
        game.Step(5);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Time);
    }

    [Fact]
    public void Pitch_start_and_pause_count()
    {
        source.Clip = Silence(10);
        (source.Time, source.Pitch) = (4, 2);
        source.Play();
        game.Step(60);
        Assert.Equal(6, source.Time, 0.05f);
        source.Pause();
        game.Step(60);
        Assert.False(source.IsPlaying);
        Assert.Equal(6, source.Time, 0.05f);
        source.Resume();
        source.Time = 9;
        Assert.True(source.IsPlaying);
        game.Step(60);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_loop_plays_until_it_is_stopped_or_its_object_sleeps()
    {
        (source.Clip, source.Loops) = (Silence(0.5f), true);
        source.Play();
        game.Step(200);
        Assert.True(source.IsPlaying);
        Assert.InRange(source.Time, 0, 0.5f);
        source.Object.SetActive(false);
        Assert.False(source.IsPlaying);
        source.Object.SetActive(true);
        Assert.False(source.IsPlaying);
        source.Play();
        source.Stop();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void What_stands_far_away_is_softer()
    {
        SoundOutput.Listener = new SceneObject("ear") { Position = new(0, 0, 4) };
        Assert.Equal(1, SoundOutput.Nearness(source));
        source.Spatial = 1;
        Assert.Equal(0.25f, SoundOutput.Nearness(source));
        source.Object.Position = new(0, 0, 3.5f);
        Assert.Equal(1, SoundOutput.Nearness(source));
    }

    [Fact]
    public void Hundreds_of_sounds_leave_no_garbage_and_room_for_the_next()
    {
        var clip = Silence(0.1f);
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 500; i++) SoundOutput.PlayOnce(clip);
            SoundOutput.Update();
        }));
        game.Step(10);
        source.Clip = clip;
        source.Play();
        Assert.True(source.IsPlaying);
    }
}
