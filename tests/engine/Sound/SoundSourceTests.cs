/*
 * Tests the state of a SoundSource as game code sees it: whether it is playing, where it is in its
 * clip and how distance changes its volume. The clips are silent, because only time and state
 * matter here. Playback advances with game.Step, where 60 steps make about one second.
 */
using System.Numerics;

namespace Tests.Engine;

public sealed class SoundSourceTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    /// <summary>
    /// Must stay below game: field initialisers run from top to bottom, and the object needs the
    /// game's scene.
    /// </summary>
    readonly SoundSource source = new SceneObject("source").Add<SoundSource>();
    public void Dispose() => game.Dispose();

    /// <summary>
    /// The cast comes before the doubling, so both channels get the same number of samples.
    /// </summary>
    static SoundClip Silence(float seconds) => new(new short[(int)(seconds * 8000) * 2], 8000, 2);

    [Fact]
    public void A_clip_plays_to_its_end_even_while_the_game_is_paused()
    {
        Clock.TimeScale = 0;
        source.Clip = Silence(1);
        source.Play();
        // 57 steps are 0.95 s. The five further steps pass the end of the clip, which stops the
        // source and sets its time back to 0.
        game.Step(57);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.95f, source.Time, 0.01f);
        game.Step(5);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Time);
    }

    [Fact]
    public void Pitch_start_position_and_pause_affect_the_playback_time()
    {
        source.Clip = Silence(10);
        (source.Time, source.Pitch) = (4, 2);
        source.Play();
        game.Step(60);
        // One second at pitch 2 moves the position from 4 to 6.
        Assert.Equal(6, source.Time, 0.05f);
        source.Pause();
        game.Step(60);
        Assert.False(source.IsPlaying);
        Assert.Equal(6, source.Time, 0.05f);
        source.Resume();
        // At pitch 2, the last second of the clip takes half a second, so 60 steps pass its end.
        source.Time = 9;
        Assert.True(source.IsPlaying);
        game.Step(60);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_loop_plays_until_it_is_stopped_or_its_object_is_hidden()
    {
        (source.Clip, source.Loops) = (Silence(0.5f), true);
        source.Play();
        // About 3.3 s, which is more than six rounds of the clip.
        game.Step(200);
        Assert.True(source.IsPlaying);
        Assert.InRange(source.Time, 0, 0.5f);
        source.Object.SetActive(false);
        Assert.False(source.IsPlaying);
        // Showing the object again must not restart the sound.
        source.Object.SetActive(true);
        Assert.False(source.IsPlaying);
        source.Play();
        source.Stop();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Spatial_sounds_get_softer_with_distance()
    {
        SoundOutput.Listener = new SceneObject("ear") { Position = new(0, 0, 4) };
        Assert.Equal(1, SoundOutput.GetDistanceVolume(source));
        source.Spatial = 1;
        // At distance 4 the volume is a quarter. At 0.5 below it is 1 and not 2, so being near
        // never amplifies a sound.
        Assert.Equal(0.25f, SoundOutput.GetDistanceVolume(source));
        source.Object.Position = new(0, 0, 3.5f);
        Assert.Equal(1, SoundOutput.GetDistanceVolume(source));
    }

    [Fact]
    public void Playing_hundreds_of_sounds_allocates_no_memory_and_frees_their_voices()
    {
        var clip = Silence(0.1f);
        Assert.Equal(0, Garbage.CountBytes(() =>
        {
            for (var i = 0; i < 500; i++) SoundOutput.PlayOnce(clip);
            SoundOutput.Update();
        }));
        // Ten steps last longer than the clip of 0.1 s, so all 500 sounds are over and the source
        // can get a voice.
        game.Step(10);
        source.Clip = clip;
        source.Play();
        Assert.True(source.IsPlaying);
    }
}
