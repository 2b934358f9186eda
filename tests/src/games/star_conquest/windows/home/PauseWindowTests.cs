using Proj_rivo;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest.Windows.Home;

public sealed class PauseWindowTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    void PressEscape()
    {
        player.Program.Touch.PressKey(Key.Escape);
        player.Run(1);
    }

    [Fact]
    public void Who_answers_that_he_keeps_playing_is_back_in_the_battle()
    {
        player.Play(3);
        PressEscape();
        player.Program.Tap(Scenes.Find("BtnStay")!);
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.Running && GameModule.UI.GetUI("Proj_peloPauseUI") == null);
        Assert.Equal(1, Clock.TimeScale);
    }

    [Fact]
    public void The_tune_continues_after_the_pause()
    {
        player.Play(3);
        player.Run(8);
        var before = Tune!.Time;
        player.Tap("Proj_peloPlayUI/PauseBtn");
        player.WaitUntil(() => player.IsOpen("Proj_peloPauseUI"));
        Assert.Null(Tune);
        PressEscape();
        Assert.InRange(Tune!.Time, before, before + 3);
    }

    static SoundSource? Tune => Scenes.FindAll<SoundSource>().SingleOrDefault(static source => source is { IsPlaying: true, Clip.Name: "MusicMeadow" });

    [Fact]
    public void Escape_closes_the_pause_and_asks_again_in_the_battle()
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
