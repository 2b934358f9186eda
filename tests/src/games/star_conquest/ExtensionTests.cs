/*
 * Checks that a hit sound still starts after the clock jumps backwards, by comparing the number of
 * busy mixer voices without a source just before and just after the request.
 */
using Proj_rivo;

namespace Tests.Games.StarConquest;

public sealed class ExtensionTests
{
    [Fact]
    public void Soldiers_can_still_be_heard_after_the_clock_is_set_back()
    {
        using var player = new ScriptedPlayer();
        player.EnterHome();
        // The first call only loads the clip.
        CountPlayedHits();
        player.RunSeconds(2);
        Assert.Equal(1, CountPlayedHits());
        // The clock now lies an hour before the previous hit, so a time difference taken from it
        // would be negative.
        Clock.SetUtcNow(Clock.UtcNow.AddHours(-1));
        player.RunSeconds(2);
        Assert.Equal(1, CountPlayedHits());

        static int CountPlayedHits()
        {
            var before = CountVoices();
            GameModule.Audio.PlayerVoice(AudioCompositeType.Single, AudioDefine.HitStar);
            return CountVoices() - before;
        }

        static int CountVoices() => Mixer.Voices.Count(static voice => voice is { IsFree: false, Source: null });
    }
}
