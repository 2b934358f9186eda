/*
 * Covers the three ways in which sounds are combined: in parallel, in sequence, and as a single
 * sound that replaces the previous one. Tests define a small sound table, start sounds by id, and
 * advance time with Run. Heard then tells what is playing, while `events` holds the starts and
 * ends so far. Some tests also compare the number of message handlers before and after, to find
 * sounds that end without removing theirs.
 */
namespace Tests.Framework.Ui.Audio;

/// <summary>Tests how several sounds are combined.</summary>
public sealed class PlayerTests : SoundStage
{
    /// <summary>
    /// Fits Sequence and Single, for which Play returns null. Parallel returns guids and would fail
    /// the assertion.
    /// </summary>
    void PlayAll(AudioCompositeType type, params int[] ids) => Assert.Null(Sounds.Play(type, ids));

    [Fact]
    public void Parallel_sounds_can_be_stopped_individually_or_by_type()
    {
        DefineSounds(Row(1, AudioActionType.Loop, Long, VoiceType.Music), Row(2, AudioActionType.Loop, Short), Row(3, AudioActionType.Loop, Short));
        var guids = Sounds.Play(AudioCompositeType.Parallel, [1, 2, 3])!;
        // A sound can't be stopped before its clip is loaded.
        Sounds.StopParallelAudioByGUID(guids[0]);
        Run(0.1f);
        Assert.Equal(3, Heard.Length);
        Assert.Equal("AudioRoot", Heard[0].Object.Parent!.Parent!.Name);
        Sounds.StopParallelAudioByGUID(guids[1]);
        // Stopping the same guid again must not hit sound 3, which plays the same clip.
        Sounds.StopParallelAudioByGUID(guids[1]);
        Assert.Equal(["FiveSeconds", "OneSecond"], HeardClips);
        // Rows without a voice type are of type Sound, so this stops the five-second loop and
        // leaves sound 3.
        Sounds.StopParallelNode((int)VoiceType.Music);
        Assert.Equal(["OneSecond"], HeardClips);
        Sounds.StopParallelNode(0);
        Assert.Empty(Heard);
    }

    [Fact]
    public void A_sequence_plays_sounds_one_after_another_and_loops_only_once()
    {
        DefineSounds(Row(1, AudioActionType.Loop, Short), Row(2, AudioActionType.Once, Long), Row(3, AudioActionType.Once, Short));
        PlayAll(AudioCompositeType.Sequence, 1, 2, 3);
        var order = new List<string>();
        // 80 steps of 0.1 s make 8 s, enough for clips of 1 + 5 + 1 s. If the loop repeated, the
        // sequence would never get to the second sound.
        for (var i = 0; i < 80; i++)
        {
            Run(0.1f);
            Assert.InRange(Heard.Length, 0, 1);
            // A clip is noted when it differs from the last one noted. Two equal clips in a row
            // would count as one, so the long clip is placed between the short ones.
            if (HeardClips is [var clip] && clip != order.LastOrDefault()) order.Add(clip);
        }
        Assert.Equal(["OneSecond", "FiveSeconds", "OneSecond"], order);
        Assert.Equal(6, events.Count);
    }

    [Fact]
    public void A_stopped_sequence_discards_waiting_sounds()
    {
        DefineSounds(Row(1, AudioActionType.Once, Short), Row(2, AudioActionType.Fade, Short));
        var handlers = MsgDispatcher.HandlerCount;
        foreach (var first in (int[])[1, 2])
        {
            // The waiting list includes a repeated id and 7, which has no row.
            PlayAll(AudioCompositeType.Sequence, first, 1, 2, 7);
            Run(0.1f);
            Sounds.StopAll();
            Run(2);
            Assert.Empty(Heard);
        }
        // One start for each round: the sounds behind the first never began.
        Assert.Equal(2, events.Count(line => line.StartsWith("start")));
        Assert.Equal(handlers, MsgDispatcher.HandlerCount);
    }

    [Fact]
    public void A_sound_added_at_the_end_of_a_sequence_starts_once()
    {
        DefineSounds(Row(1, AudioActionType.Once, Short), Row(2, AudioActionType.Once, Long));
        PlayAll(AudioCompositeType.Sequence, 1);
        var isAsked = false;
        // The new sound is requested from inside the end event of the last one, just when the
        // sequence runs out. The flag limits this to one request.
        MsgDispatcher.AddEventListener(GlobalEventType.AudioPlayEnd, _ =>
        {
            if (!isAsked) PlayAll(AudioCompositeType.Sequence, 2);
            isAsked = true;
        });
        Run(1.5f);
        // A sound that started twice would be listed twice here.
        Assert.Equal(["FiveSeconds"], HeardClips);
    }

    [Fact]
    public void Sounds_that_cannot_play_leave_no_handlers()
    {
        DefineSounds(Row(1, AudioActionType.Loop, Missing), Row(2, AudioActionType.Loop, Short));
        var handlers = MsgDispatcher.HandlerCount;
        // Sound 1 has a row but no clip, and 7 has no row at all. Neither may leave a handler
        // behind.
        Sounds.Play(AudioCompositeType.Parallel, [1, 7]);
        Run(0.2f);
        Assert.Equal(handlers, MsgDispatcher.HandlerCount);
        Play(2);
        // End the game while the clip is still loading.
        Manager.Destroy();
        Run(0.2f);
        Assert.Equal(handlers, MsgDispatcher.HandlerCount);
    }

    [Fact]
    public void The_latest_single_sound_starts_when_the_previous_one_has_faded_out()
    {
        DefineSounds(Row(1, AudioActionType.Fade, Long), Row(2, AudioActionType.Loop, Long), Row(3, AudioActionType.Loop, Short));
        PlayAll(AudioCompositeType.Single, 1);
        Run(1.5f);
        PlayAll(AudioCompositeType.Single, 2);
        Run(0.3f);
        // Sound 3 takes the place of sound 2, which is still waiting for the fade of sound 1. That
        // fade is audible after 0.6 s and over after 1.2 s.
        PlayAll(AudioCompositeType.Single, 3);
        Run(0.3f);
        Assert.Equal(["FiveSeconds"], HeardClips);
        Run(0.6f);
        Assert.Equal(["OneSecond"], HeardClips);
        // Start and end of sound 1 and the start of sound 3; the replaced sound 2 raises no event.
        Assert.Equal(3, events.Count);
    }

    [Theory]
    [InlineData(AudioActionType.Once)]
    [InlineData(AudioActionType.Loop)]
    [InlineData(AudioActionType.Fade)]
    [InlineData(AudioActionType.LoopFade)]
    public void The_next_single_sound_plays_after_one_with_a_missing_clip(AudioActionType type)
    {
        DefineSounds(Row(1, type, Missing), Row(2, AudioActionType.Once, Short));
        PlayAll(AudioCompositeType.Single, 1);
        Run(0.2f);
        // A sound whose clip is missing must give up its place as the current one, or this sound
        // would wait forever.
        PlayAll(AudioCompositeType.Single, 2);
        Run(0.2f);
        Assert.Equal(["OneSecond"], HeardClips);
    }

    [Fact]
    public void Destroy_stops_all_sounds_and_the_next_game_loads_its_own()
    {
        Play(1001);
        PlayAll(AudioCompositeType.Sequence, 2001, 2002);
        Run(0.1f);
        Manager.Destroy();
        Assert.Empty(Scenes.FindAllComponents<SoundSource>(inactiveToo: true));
        Assert.Null(Scenes.Find("AudioRoot"));
        Assert.Null(Manager.GetAudioData(2001));
        // Destroy has also emptied the sound table, so it must be loaded again before an id can be
        // played.
        Manager.InitAudioManager();
        Play(2001);
        Run(0.05f);
        Assert.Equal(["Click"], HeardClips);
        Assert.Equal("UICamera", SoundOutput.Listener!.Parent!.Name);
    }
}
