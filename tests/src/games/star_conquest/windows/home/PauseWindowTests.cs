/*
 * Checks that a battle stops and continues properly through the pause menu and through the
 * question that Escape brings up. The tests start a level with Play and then compare the play
 * state, the time scale and the position of the music.
 */
using Proj_rivo;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest.Windows.Home;

public sealed class PauseWindowTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    void PressEscape()
    {
        player.Program.Touch.PressAndReleaseKey(Key.Escape);
        player.RunSeconds(1);
    }

    [Fact]
    public void Staying_in_the_game_continues_the_battle()
    {
        player.Play(3);
        PressEscape();
        player.Program.Tap(Scenes.Find("BtnStay")!);
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.Running && GameModule.UI.GetUI("Proj_peloPauseUI") == null);
        Assert.Equal(1, Clock.TimeScale);
    }

    [Fact]
    public void The_music_continues_after_the_pause()
    {
        player.Play(3);
        // Eight seconds take the music well past its beginning. If it restarted after the pause,
        // its time would lie below the range checked at the end.
        player.RunSeconds(8);
        var before = Music!.Time;
        player.Tap("Proj_peloPlayUI/PauseBtn");
        player.WaitUntil(() => player.IsOpen("Proj_peloPauseUI"));
        Assert.Null(Music);
        PressEscape();
        Assert.InRange(Music!.Time, before, before + 3);
    }

    /// <summary>
    /// Gives null while no such music is playing, which is how the test recognises the pause, and
    /// throws if two sources play it at once.
    /// </summary>
    static SoundSource? Music =>
        Scenes.FindAllComponents<SoundSource>().SingleOrDefault(static source => source is { IsPlaying: true, Clip.Name: "MusicMeadow" });

    [Fact]
    public void Escape_closes_the_pause_menu_and_asks_whether_to_quit_in_the_battle()
    {
        player.Play(3);
        player.Tap("Proj_peloPlayUI/PauseBtn");
        player.WaitUntil(() => player.IsOpen("Proj_peloPauseUI"));
        PressEscape();
        Assert.Equal((PlayStateEnum.Running, false), (LevelControl.I.PlaySate, Intermission.IsOn));
        PressEscape();
        Assert.True(Intermission.IsOn);
    }
}
