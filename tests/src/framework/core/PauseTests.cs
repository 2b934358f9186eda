/*
 * Checks how the focus, the system and the game itself share a single pause. Every pause has a
 * source, and the sources rank from AppFocus through AppPause to ActiveTriggerPause. The
 * constructor records focus and pause messages in one list, so the tests see their order and also
 * which calls stay silent.
 */
using static GameFramework.PauseSource;

namespace Tests.Framework.Core;

public sealed class PauseTests : IDisposable
{
    /// <summary>
    /// Fields are initialized in their order, so the game, whose start runs GameFrameWorkMono.Init,
    /// exists before the field host asks for the instance.
    /// </summary>
    readonly HeadlessGame game = new(new() { BeforeFirstScene = GameFrameWorkMono.Init });
    readonly List<string> heard = [];
    readonly GameFrameWorkMono host = GameFrameWorkMono.GetInstance();

    public PauseTests()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.GameFocus, args => heard.Add("focus " + args![0]));
        MsgDispatcher.AddEventListener(GlobalEventType.NewGamePause, args => heard.Add($"{args![0]} {args[1]}"));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Losing_the_focus_pauses_and_getting_it_back_resumes()
    {
        HookList.RunFocusHooks(false);
        // The repeated loss changes nothing and sends no message.
        HookList.RunFocusHooks(false);
        HookList.RunFocusHooks(true);
        Assert.Equal(["focus False", "True AppFocus", "focus True", "False AppFocus"], heard);
    }

    [Fact]
    public void A_games_own_pause_is_not_ended_by_focus_or_system()
    {
        GameFrameEntry.PauseGame(true, true);
        Assert.Equal(0, Clock.TimeScale);
        HookList.RunFocusHooks(false);
        HookList.RunPauseHooks(true);
        HookList.RunPauseHooks(false);
        HookList.RunFocusHooks(true);
        Assert.True(GameFrameEntry.IsPauseGame());
        GameFrameEntry.PauseGame(false, true);
        Assert.Equal(1, Clock.TimeScale);
        Assert.Equal(["True ActiveTriggerPause", "focus False", "focus True", "False ActiveTriggerPause"], heard);
    }

    [Fact]
    public void A_stronger_source_replaces_and_ends_a_weaker_pause()
    {
        host.SetPause(true, AppFocus);
        host.SetPause(true, AppPause);
        // The pause now belongs to AppPause, so the weaker AppFocus cannot end it. Taking over the
        // pause sent no message.
        host.SetPause(false, AppFocus);
        Assert.True(GameFrameEntry.IsPauseGame());
        // The stronger source ends the pause, and the message names AppPause, the source that held
        // it. The second call finds no pause and stays silent.
        host.SetPause(false, ActiveTriggerPause);
        host.SetPause(false, ActiveTriggerPause);
        Assert.Equal(["True AppFocus", "False AppPause"], heard);
    }
}
