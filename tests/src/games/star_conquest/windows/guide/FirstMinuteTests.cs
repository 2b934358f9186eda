/*
 * Plays the first levels as a new player would, by taps and drags, and checks the lessons along
 * the way. Begin enters a level and waits for the guide window, Confirm closes its card and Draw
 * drags a line between two towers. The lessons depend on the battle: conquering tower 4 opens the
 * next card, which pauses the game until it is confirmed. The tests therefore wait for towers,
 * states and windows instead of fixed times.
 */
using System.Numerics;
using Proj_rivo;
using Proj_rivo.Battle;
using Proj_rivo.Guide;
using Proj_rivo.Home;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest.Windows.Guide;

public sealed class FirstMinuteTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    static LevelControl Level => LevelControl.I;
    static Tower Tower(int index) => Level.towerDic[index];

    public void Dispose() => player.Dispose();

    void Begin(int level)
    {
        player.Enter(level);
        player.WaitUntil(player.IsOpen<Proj_peloGuideUI>);
    }

    void Confirm() => player.Tap("Proj_peloGuideUI/OKBtn");
    /// <summary>
    /// Uses the towers' positions in the world, as the cuts below do, so both refer to the same
    /// line.
    /// </summary>
    void Draw(Tower from, Tower to) => player.Drag(from.StartPos, to.StartPos);

    [Fact]
    public void The_lessons_lead_through_the_first_battle_to_its_gold()
    {
        Begin(0);
        // The battle doesn't run yet while the first card is open.
        Assert.Equal(PlayStateEnum.StartPlay, Level.PlaySate);
        Confirm();
        var (home, target) = (Tower(1), Tower(4));
        // The hand shows that the lesson now expects the line.
        player.WaitUntil(() => player.Find("Proj_peloGuideUI/guideHand").IsActive);
        Draw(home, target);
        // The soldiers need time to travel and fight, so up to 60 seconds are allowed.
        player.WaitUntil(() => target.CampID == Level.PlayerCampID, 60);

        // The battle is paused while the next card is open.
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.Pause);
        Confirm();
        var middle = (home.StartPos + target.StartPos) / 2;
        // Cut the line as the hand demonstrates it.
        player.Drag(middle - new Vector3(0.6f, 0, 0), middle + new Vector3(0.6f, 0, 0));
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.Pause, 5);
        // Tower 2 was hidden by the first lessons and must be visible before the player is told to
        // conquer it.
        Assert.True(Tower(2).StarObj!.IsActive);
        Confirm();

        // Lines may be drawn freely only after the guide window is gone.
        player.WaitUntil(static () => GameModule.UI.GetUI<Proj_peloGuideUI>() == null);
        Draw(home, Tower(2));
        Draw(home, Tower(3));
        player.WaitUntil(player.IsOpen<Proj_peloOverUI>, 60);
        // The level already counts as won when the window opens, not when the gold is taken.
        Assert.Equal(1, Level.CurLevel);
        var (before, reward) = (GameModule.LocalData.goldNum, GameModule.LocalData.OwedGold);
        Assert.InRange(reward, 65, 75);
        player.Tap("Proj_peloOverUI/btn_normalGold");
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.StartUI, 10);
        // Taking the gold moves it from OwedGold to goldNum, so nothing is left to be paid a
        // second time.
        Assert.Equal((before + reward, 0), (GameModule.LocalData.goldNum, GameModule.LocalData.OwedGold));
    }

    [Fact]
    public void Cutting_the_line_of_the_first_lesson_repeats_its_demonstration()
    {
        Begin(0);
        Confirm();
        var (home, target) = (Tower(1), Tower(4));
        Draw(home, target);
        // After a pause, lines can be drawn and cut again.
        player.Tap("Proj_peloPlayUI/PauseBtn");
        player.Tap("Proj_peloPauseUI/RunBtn");
        var middle = (home.StartPos + target.StartPos) / 2;
        player.Drag(middle - new Vector3(0.6f, 0, 0), middle + new Vector3(0.6f, 0, 0));
        // The cut must remove the line although the battle was paused in between, and the hand has
        // to return so that the lesson can go on.
        Assert.Equal(0, home.LineNum);
        Assert.True(player.Find("Proj_peloGuideUI/guideHand").IsActive);
    }

    [Fact]
    public void The_player_never_sees_the_towers_that_a_lesson_hides()
    {
        player.Enter(0);
        AssertHiddenUntil(player.IsOpen<Proj_peloGuideUI>);
        Confirm();
        player.Tap("Proj_peloPlayUI/btn_again");
        // The restart is checked in two steps, first until the screen is fully dark and then until
        // it is clear again with the guide open. With one step, the check could end before the
        // transition had begun.
        AssertHiddenUntil(static () => TransitionAnima.Darkness == 1);
        AssertHiddenUntil(() => TransitionAnima.Darkness == 0 && player.IsOpen<Proj_peloGuideUI>());

        // The assertion sits inside the condition, so it runs at each check of the wait and not
        // only at the end. Above a darkness of 0.7 the towers may be active, because the player
        // can't see them.
        void AssertHiddenUntil(Func<bool> isOver) => player.WaitUntil(() =>
        {
            Assert.True(TransitionAnima.Darkness > 0.7f || !Tower(2).StarObj!.IsActive && !Tower(2).StarCanva!.CanvaUI!.IsActive);
            return isOver();
        }, 5);
    }

    [Fact]
    public void The_next_card_waits_until_the_pause_has_ended()
    {
        Begin(0);
        Confirm();
        var target = Tower(4);
        Draw(Tower(1), target);
        player.WaitUntil(() => target.CampID == Level.PlayerCampID, 60);
        // The conquest has just made the next card due, and the pause comes before it can open.
        player.Tap("Proj_peloPlayUI/PauseBtn");
        player.RunSeconds(2);
        player.Tap("Proj_peloPauseUI/RunBtn");
        player.WaitUntil(() => player.Find("Proj_peloGuideUI/mainbg").IsActive);
        // The player ended the pause, so this one must come from the card.
        Assert.Equal(PlayStateEnum.Pause, Level.PlaySate);
    }

    [Fact]
    public void Gold_that_was_not_taken_after_a_victory_is_paid_at_the_next_start()
    {
        Begin(1);
        Confirm();
        // The victory is set only once the battle runs, as in a real game.
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.Running);
        var before = GameModule.LocalData.goldNum;
        Level.SetPlaySate(PlayStateEnum.Victory, false);
        player.WaitUntil(player.IsOpen<Proj_peloOverUI>);
        var reward = GameModule.LocalData.OwedGold;
        // Killed with the window open and no reward button tapped, so the gold is still owed.
        player.KillAndRestartProgram();
        player.EnterHome();
        // The next start must pay the reward in full and keep the progress to level 2.
        Assert.Equal((2, before + reward), (Level.CurLevel, GameModule.LocalData.goldNum));
    }
}
