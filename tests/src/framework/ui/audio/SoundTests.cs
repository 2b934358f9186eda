/*
 * Follows single sounds through loading, playing, fading, pausing and ending. Most tests replace
 * the sound table with rows for clips of one or five seconds, so the seconds passed to Run place
 * each check before or after a known moment. A start and an end event frame a normal sound, and
 * the number of recorded events shows how far it has come. Short sounds take another path: they
 * use mixer voices directly, without a source in the scene.
 */
using AssetBundles;

namespace Tests.Framework.Ui.Audio;

/// <summary>Tests single sounds from start to end.</summary>
public sealed class SoundTests : SoundStage
{
    [Fact]
    public void The_game_table_defines_its_sounds()
    {
        Assert.Equal(("Sound/Coin.wav", 0.5f), (Manager.GetAudioData(2002)!.ResPath, Manager.GetAudioData(2002)!.Vol));
        foreach (var id in (int[])[1001, 2001, 2002]) Assert.NotEqual(0, Play(id));
        Run(0.1f);
        Assert.Equal(["Click", "Coin", "MusicHills"], HeardClips.Order());
        using var log = new LogLines();
        // Id 0 is skipped silently, while the unknown id 7 is logged, hence exactly one line.
        foreach (var id in (int[])[0, 7]) Play(id);
        Assert.EndsWith("The table AudioConfig has no sound 7.", Assert.Single(log));
        Assert.Equal(0, Sounds.Play(AudioCompositeType.Parallel, [])?.Length ?? 0);
    }

    [Fact]
    public void A_sound_that_plays_once_releases_its_source_and_clip()
    {
        DefineSounds(Row(1, AudioActionType.Once, Short));
        var handlers = MsgDispatcher.HandlerCount;
        var guid = Play(1);
        Run(0.1f);
        Assert.Equal($"once_{guid}", Heard.Single().Object.Name);
        Run(1);
        Assert.Equal([$"start {guid}", $"end {guid}"], events);
        Assert.Empty(Scenes.FindAllComponents<SoundSource>());
        Assert.Equal(handlers, MsgDispatcher.HandlerCount);
        // A reference count of 0 means that the ended sound has given its clip back to the bundle
        // manager.
        Assert.Equal(0, AssetBundleManager.GetDebugReport().ProviderInfos.Find(info => info.BundleName == "sound/onesecond.wav.unity3d")!.RefCount);
    }

    [Fact]
    public void Short_sounds_play_without_scene_objects()
    {
        DefineSounds(Row(1, AudioActionType.Once, Short), Row(2, AudioActionType.Once, Missing));
        // Two requests have a clip, one has a missing clip and one has no row, which leaves two
        // voices. The four steps take 0.8 s, so the first one-second voice is still busy when they
        // are counted.
        foreach (var id in (int[])[1, 1, 2, 7])
        {
            Sounds.PlayShort(id);
            Run(0.2f);
        }
        Assert.Equal(2, Mixer.Voices.Count(voice => !voice.IsFree));
        Assert.Empty(Scenes.FindAllComponents<SoundSource>());
    }

    [Fact]
    public void Equal_short_sounds_start_apart_and_at_different_pitches()
    {
        DefineSounds(Row(1, AudioActionType.Once, Long), Row(2, AudioActionType.Once, Long));
        for (var round = 0; round < 10; round++)
        {
            // The 30 requests must leave 20 busy voices, two for each round. The clip lasts five
            // seconds, so none has ended when they are counted after one second.
            foreach (var id in (int[])[1, 1, 2]) Sounds.PlayShort(id);
            Run(0.1f);
        }
        var pitches = Mixer.Voices.Where(static voice => !voice.IsFree).Select(static voice => voice.OwnPitch).ToArray();
        Assert.Equal(20, pitches.Length);
        Assert.All(pitches, static pitch => Assert.InRange(pitch, 0.94f, 1.06f));
        // The pitches vary, but some may coincide, so the test asks for more than 10 different
        // values and not for 20.
        Assert.True(pitches.Distinct().Count() > 10);
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(2, 2)]
    [InlineData(9, 5)]
    public void A_sound_ends_at_the_time_in_the_table_or_at_the_end_of_its_clip(int end, float seconds)
    {
        // An end of 0 means the end of the clip, 2 cuts the sound off after 2 s, and 9 lies beyond
        // the five-second clip and changes nothing.
        DefineSounds(Row(1, AudioActionType.Once, Long, end: end));
        Play(1);
        // The sound is checked 0.1 s before its expected end and 0.2 s after it.
        Run(seconds - 0.1f);
        Assert.Single(Heard);
        Run(0.3f);
        Assert.Empty(Heard);
    }

    [Fact]
    public void A_paused_sound_continues_later()
    {
        DefineSounds(Row(1, AudioActionType.Once, Short));
        Play(1);
        Run(0.5f);
        Sounds.PauseAll(true);
        Run(3);
        Assert.Single(events);
        Sounds.PauseAll(false);
        // The 3 s of pause don't count: 0.5 + 0.3 = 0.8 s of the one-second clip have been played
        // here, and 1.2 s would have passed after the next step.
        Run(0.3f);
        Assert.Single(Heard);
        Run(0.4f);
        Assert.Equal(2, events.Count);
    }

    [Fact]
    public void Playing_sounds_follow_the_volume_setting_of_their_type()
    {
        DefineSounds(Row(1, AudioActionType.Loop, Short, VoiceType.Music, volume: 0.8f), Row(2, AudioActionType.Loop, Short, volume: 0));
        Play(1);
        Play(2);
        Run(2);
        Manager.SetMusicGameVolume(VoiceType.Music, 0.5f);
        // Music plays at 0.8 * 0.5 = 0.4. A volume of 0 in the table counts as full volume, so the
        // other sound plays at 1.
        Assert.Equal([0.4f, 1], Heard.Select(source => source.Volume));
        Assert.Equal((0.5f, 1f), (GlobalData.MusicGameVolume, GlobalData.SoundGameVolume));
        // The third sound's clip is still loading when the volume changes.
        Play(2);
        // This sets the volume of both types. Unlike a 0 in the table, a 0 here does silence the
        // sounds, including the one that is still loading.
        Manager.SetGameVolume(0);
        Run(0.1f);
        Assert.Equal([0, 0, 0], Heard.Select(source => source.Volume));
    }

    [Fact]
    public void A_fading_sound_fades_in_and_out()
    {
        DefineSounds(Row(1, AudioActionType.Fade, Long, volume: 0.8f));
        Play(1);
        Run(0.05f);
        // Keep the source, because Heard no longer finds it once the sound has ended.
        var source = Heard.Single();
        Run(0.5f);
        // About half a second into the fade the volume is near half of 0.8; one second later it
        // has reached 0.8. The same happens in reverse during the last second of the clip.
        Assert.InRange(source.Volume, 0.35f, 0.5f);
        Run(1);
        Assert.Equal(0.8f, source.Volume);
        Run(3);
        Assert.InRange(source.Volume, 0.3f, 0.5f);
        Assert.Single(events);
        Run(0.6f);
        Assert.Equal(2, events.Count);
        Assert.False(source.IsAlive);
    }

    [Fact]
    public void A_fading_sound_fades_out_on_the_first_stop_and_ends_on_the_second()
    {
        DefineSounds(Row(1, AudioActionType.Fade, Long), Row(2, AudioActionType.LoopFade, Long));
        foreach (var id in (int[])[1, 2])
        {
            var guid = Play(id);
            Run(2);
            var source = Heard.Single();
            Sounds.StopParallelAudioByGUID(guid);
            Run(0.5f);
            // The first stop only begins a fade of about one second, and the end event follows
            // when it is over.
            Assert.InRange(source.Volume, 0.4f, 0.6f);
            Run(0.6f);
            Assert.Equal($"end {guid}", events[^1]);

            guid = Play(id);
            Run(2);
            Sounds.StopParallelAudioByGUID(guid);
            // The second stop cuts the fade short and silences the sound at once. No end event
            // follows, so the start remains the last event.
            Sounds.StopParallelAudioByGUID(guid);
            Assert.Empty(Heard);
            Run(2);
            Assert.Equal($"start {guid}", events[^1]);
        }
    }

    [Fact]
    public void A_fading_loop_fades_at_each_repetition_and_restarts_at_its_start_time()
    {
        // The sound repeats the part from 1 s to 4 s, so a turn takes 3 s, the sum of the three
        // Run calls in the loop. After 1.5 s the clip is at 1 + 1.5 = 2.5 s and at full volume; 1
        // s later, half a second before the end of the part, the volume is around half.
        DefineSounds(Row(1, AudioActionType.LoopFade, Long, start: 1, end: 4));
        Play(1);
        Run(0.05f);
        var source = Heard.Single();
        for (var turn = 0; turn < 3; turn++)
        {
            Run(1.5f);
            Assert.Equal((1, 2.5f), (source.Volume, MathF.Round(source.Time, 1)));
            Run(1);
            Assert.InRange(source.Volume, 0.3f, 0.7f);
            Run(0.5f);
        }
        // Repetitions raise no events; only the first start is recorded.
        Assert.Single(events);
    }

    [Fact]
    public void A_sound_stopped_while_loading_is_never_played()
    {
        DefineSounds(Row(1, AudioActionType.Loop, Short), Row(2, AudioActionType.Fade, Short), Row(3, AudioActionType.Once, Short));
        // In Single mode each request replaces the one before, and no frame runs in between, so
        // all three are stopped before their clips arrive.
        foreach (var id in (int[])[1, 2, 3]) Sounds.Play(AudioCompositeType.Single, [id]);
        Sounds.StopAll();
        Run(1);
        Assert.Empty(Scenes.FindAllComponents<SoundSource>());
        Assert.DoesNotContain(events, line => line.StartsWith("start"));
    }

    [Fact]
    public void Sounds_with_missing_clips_end_silently()
    {
        using var log = new LogLines();
        DefineSounds(Row(1, AudioActionType.Once, Missing), Row(2, AudioActionType.Loop, Missing));
        var guid = Play(1);
        Play(2);
        Play(3);
        Run(0.2f);
        // A sound that should play once still reports its end when its clip is missing, so that
        // whoever waits for it can go on. The loop and the unknown id 3 report nothing.
        Assert.Equal([$"end {guid}"], events);
        Assert.Contains(log, line => line.EndsWith("Android平台加载Clip为空 Path==" + Missing));
    }

    [Fact]
    public void A_sound_ends_when_its_object_is_destroyed()
    {
        DefineSounds(Row(1, AudioActionType.Loop, Short));
        var tower = new SceneObject("tower");
        // The source becomes a child of the tower, so it disappears with it, and the loop still
        // has to report its end.
        SceneAudioManager.Instance.Play(AudioCompositeType.Parallel, tower, [1]);
        Run(0.1f);
        Assert.Equal("tower", Heard.Single().Object.Parent!.Name);
        tower.Destroy();
        Run(0.1f);
        Assert.Equal(2, events.Count);
    }
}
