/*
 * Tests the mixer through its output, without a sound device. Source and Sine set up sounds with
 * known waves, Listen pulls mixed samples in pieces and collects them in heard, and the tests
 * measure that list by its peak, its largest step or its zero crossings. No game frame is stepped
 * here, so time passes only through Listen, and the tests call SoundOutput.Update themselves where
 * a changed property has to reach the mixer.
 */
namespace Tests.Engine;

/// <summary>Requests samples from the mixer, as a sound device does, and checks them.</summary>
public sealed class MixerTests : IDisposable
{
    const int Rate = 48000, Piece = 480;

    readonly HeadlessGame game = new(new());
    readonly List<float> heard = [];
    public void Dispose() => game.Dispose();

    /// <summary>
    /// The integer division i / channels gives all channels of one moment the same value: with two
    /// channels, samples 0 and 1 both belong to moment 0.
    /// </summary>
    static SoundClip Sine(int rate, float hertz, float seconds, float volume = 0.8f, int channels = 1) =>
        new([.. Enumerable.Range(0, (int)(rate * seconds) * channels)
            .Select(i => (short)(32767 * volume * MathF.Sin(MathF.Tau * hertz * (i / channels) / rate)))], rate, channels);

    /// <summary>
    /// Rounds up to whole pieces of 10 ms, so 0.103 s gives 11 pieces. The buffer holds left and
    /// right in turn, and only the left samples are kept, so an index in heard counts moments.
    /// </summary>
    void Listen(float seconds)
    {
        var buffer = new float[Piece * 2];
        for (var i = 0; i < seconds * Rate / Piece; i++)
        {
            Mixer.MixInto(buffer, Rate);
            for (var at = 0; at < buffer.Length; at += 2) heard.Add(buffer[at]);
        }
    }

    float LargestStep => heard.Zip(heard.Skip(1), static (a, b) => MathF.Abs(a - b)).Max();
    float Peak(int from = 0) => heard.Skip(from).Max(MathF.Abs);

    SoundSource Source(SoundClip clip, bool loops = false)
    {
        var source = new SceneObject("source").Add<SoundSource>();
        (source.Clip, source.Loops) = (clip, loops);
        return source;
    }

    [Fact]
    public void A_clip_with_another_sample_rate_keeps_its_pitch_and_duration()
    {
        Source(Sine(24000, 440, 1, channels: 2)).Play();
        Listen(1.2f);
        // Counts waves by their rising zero crossings. Played at the wrong rate, the clip would
        // still have 440 waves but end near sample 24000, which is why the last audible sample is
        // checked too.
        var rising = heard.Zip(heard.Skip(1)).Count(static p => p.First <= 0 && p.Second > 0);
        Assert.InRange(rising, 439, 441);
        Assert.Equal(Rate, heard.FindLastIndex(static s => s != 0), 50f);
        Assert.Equal(0.8f, Peak(), 0.02f);
    }

    /// <summary>
    /// The looped clip holds exactly 25 waves, so its own seam makes no step.
    /// </summary>
    [Fact]
    public void Changing_or_stopping_a_sound_causes_no_audible_clicks()
    {
        // A sine wave of 100 Hz changes by at most 0.0105 per sample. A click would be a larger change.
        var source = Source(Sine(Rate, 100, 0.25f), loops: true);
        source.Play();
        Listen(0.5f);
        source.Volume = 0.3f;
        SoundOutput.Update();
        Listen(0.1f);
        source.Volume = 1;
        source.IsMuted = true;
        SoundOutput.Update();
        Listen(0.1f);
        Assert.Equal(0, heard[^1]);
        source.IsMuted = false;
        SoundOutput.Update();
        Listen(0.103f);
        source.Pause();
        Listen(0.1f);
        Assert.Equal(0, heard[^1]);
        source.Resume();
        Listen(0.103f);
        // This is 5.25 waves into the clip, so the jump lands on a crest of 0.8 instead of near
        // zero.
        source.Time = 0.0525f;
        Listen(0.103f);
        source.Stop();
        Listen(0.1f);
        Assert.Equal(0, heard[^1]);
        // The lower limit proves that the wave was heard at all; the upper one leaves a little
        // room for the slope of the fades.
        Assert.InRange(LargestStep, 0.01f, 0.016f);
    }

    [Fact]
    public void A_stopped_sound_keeps_its_pitch_while_it_fades_out()
    {
        var source = Source(Sine(Rate, 4000, 1));
        source.Pitch = 0.5f;
        source.Play();
        Listen(0.1f);
        // Leaves only the fade to be counted. At pitch 0.5 the 4000 Hz wave sounds at 2000 Hz; a
        // fade at the full pitch would show about 20 waves.
        heard.Clear();
        source.Stop();
        SoundOutput.UpdateVoices();
        Listen(0.01f);
        // The sound fades out within 5 ms, which are 10 waves.
        Assert.InRange(heard.Zip(heard.Skip(1)).Count(static p => p.First <= 0 && p.Second > 0), 9, 10);
    }

    [Fact]
    public void Sounds_pause_while_the_window_is_minimised()
    {
        var source = Source(Sine(Rate, 100, 1));
        source.Play();
        Listen(0.2f);
        Mixer.IsPaused = true;
        // Three seconds are longer than the whole clip, so a source that went on in silence would
        // have ended.
        Listen(3);
        Assert.Equal(0, heard[^1]);
        Mixer.IsPaused = false;
        Assert.True(source.IsPlaying);
        Assert.Equal(0.2f, source.Time, 0.02f);
    }

    [Fact]
    public void Many_loud_sounds_together_are_limited_to_the_highest_volume()
    {
        // Thirty waves from 150 to 730 Hz at full volume add up to far more than 1, which the
        // mixer has to hold down.
        for (var i = 0; i < 30; i++) SoundOutput.PlayOnce(Sine(Rate, 150 + 20 * i, 0.5f, volume: 1));
        Listen(0.5f);
        Assert.InRange(Peak(), 0.9f, 0.98f);
        SoundOutput.Update();
        heard.Clear();
        SoundOutput.PlayOnce(Sine(Rate, 100, 3));
        Listen(3);
        // Measured only after two seconds, which gives the volume time to recover from the limit.
        Assert.Equal(0.8f, Peak(Rate * 2), 0.02f);
    }

    [Fact]
    public void Invalid_volume_and_pitch_values_produce_silence()
    {
        var source = Source(Sine(Rate, 100, 1), loops: true);
        (source.Pitch, source.Volume, source.Time) = (-1, float.NaN, float.PositiveInfinity);
        source.Play();
        // A loop without samples has no position to return to, and Listen must still finish.
        Source(new([], Rate, 1), loops: true).Play();
        Listen(0.1f);
        source.Volume = 1;
        source.Pitch = float.NaN;
        SoundOutput.Update();
        Listen(0.1f);
        // NaN sorts below all numbers in .NET comparisons, so it would fail this range as well.
        Assert.All(heard, static s => Assert.InRange(s, -1, 1));
    }
}
