/*
 * Plays the guided levels with a scripted player and checks that their lessons end, both when the
 * hand is followed and when the player does something else. A test enters a level with Begin,
 * closes the opening card with Confirm, and then draws lines between towers by dragging. A card
 * that appears again, or a guide window that is gone, marks the end of a lesson. Tower and Level
 * read the running game through LevelControl.I, so they reflect the state at the moment of the
 * call. Confirm has to come before the drags, because an open card blocks them.
 */
using System.Numerics;
using Proj_rivo;
using Proj_rivo.Guide;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest.Windows.Guide;

/// <summary>Plays the lessons like somebody who tries everything else first, and only then does what the hand demonstrates.</summary>
public sealed class LessonTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    static LevelControl Level => LevelControl.I;
    static Tower Tower(int index) => Level.towerDic[index];
    bool IsCardShown => player.Find("Proj_peloGuideUI/mainbg").IsActive;
    SceneObject Hand => player.Find("Proj_peloGuideUI/guideHand");

    public void Dispose() => player.Dispose();

    void Begin(int level)
    {
        player.Enter(level);
        player.WaitUntil(player.IsOpen<Proj_peloGuideUI>);
    }

    void Confirm() => player.Tap("Proj_peloGuideUI/OKBtn");

    /// <summary>
    /// Pauses and continues without ending the lesson. The half second gives the pause window time
    /// to open, and also lets a card arrive in between, in which case there is nothing left to
    /// continue.
    /// </summary>
    void Pause()
    {
        player.Tap("Proj_peloPlayUI/PauseBtn");
        player.RunSeconds(0.5f);
        // The pause window closes by itself if the next card has appeared in the meantime.
        if (!IsCardShown) player.Tap("Proj_peloPauseUI/RunBtn");
    }

    /// <summary>Presses where the hand presses, or drags from the beginning to the end of its way.</summary>
    void FollowHand()
    {
        // The trail decides between the two gestures: without an active trail the hand's position
        // is simply tapped, otherwise the trail marks where the drag begins.
        var trail = player.Find("Proj_peloGuideUI/trail");
        var (from, to) = (OnScreen(trail), OnScreen(Hand));
        if (!trail.IsActive)
        {
            player.Tap(to);
            return;
        }
        // The hand is moving, so its position at one moment needn't be the end of its way. The
        // loop watches 120 steps and keeps the point farthest from the start: with distances of
        // 40, 200 and 10, the drag ends at the one with 200.
        for (var i = 0; i < 120; i++)
        {
            player.RunFrames();
            if (Vector2.Distance(from, OnScreen(Hand)) > Vector2.Distance(from, to)) to = OnScreen(Hand);
        }
        player.Drag(from, to);

        static Vector2 OnScreen(SceneObject target)
        {
            var point = GameModule.UI.UICamera.WorldToScreen(target.Position);
            return new(point.X, point.Y);
        }
    }

    /// <summary>
    /// Performs one random action that may help, disturb or do nothing. Both picks can hit the same
    /// tower, which leaves a drag without length.
    /// </summary>
    void DoSomethingElse(Random dice)
    {
        // Towers are numbered from 1, so with four towers Next gives 0 to 3 and the sum 1 to 4.
        Vector2 PickTower() => StarBattle.OnScreen(Tower(dice.Next(Level.towerDic.Count) + 1));
        var (from, to) = (PickTower(), PickTower());
        // A short stroke across the middle of the way cuts a line.
        var (middle, across) = ((from + to) / 2, new Vector2(to.Y - from.Y, from.X - to.X) / 6);
        // Half of the rolls (0 to 2) draw a line, 3 cuts, 4 pauses, and 5 waits for 0 to 7
        // seconds. For a way from (0, 0) to (60, 0), across is (0, -10), so the cut runs from (30,
        // 10) to (30, -10), at a right angle to the line.
        switch (dice.Next(6))
        {
            case < 3: player.Drag(from, to); break;
            case 3: player.Drag(middle - across, middle + across); break;
            case 4: Pause(); break;
            default: player.RunSeconds(dice.Next(8)); break;
        }
        player.RunFrames(2);
    }

    [Theory, InlineData(0, 2, 1), InlineData(0, 2, 2), InlineData(2, 1, 1), InlineData(2, 1, 2)]
    [InlineData(6, 1, 1), InlineData(14, 1, 1), InlineData(21, 1, 1), InlineData(28, 1, 1), InlineData(35, 1, 1)]
    public void Players_who_first_try_everything_else_still_complete_the_lessons(int level, int lessons, int seed)
    {
        // The fixed seed repeats the same choices in each run, so a failing case can be played
        // again.
        var dice = new Random(seed);
        Begin(level);
        for (var lesson = 0; lesson < lessons; lesson++)
        {
            Confirm();
            // The random actions may complete the lesson by accident, so they stop as soon as it
            // is over.
            for (var i = 0; i < 10 && !IsOver(); i++) DoSomethingElse(dice);
            // The player gets five demonstrations, i from 0 to 4, and the assertion fails on the
            // sixth round. The hand can be hidden between two demonstrations, so it is checked
            // before it is followed.
            for (var i = 0; !IsOver(); i++)
            {
                Assert.True(i < 5, "The lesson doesn't end, although the player follows the hand.");
                if (Hand.IsActive) FollowHand();
                player.WaitUntil(() => IsOver() || Hand.IsActive, 60, "the next card or demonstration");
            }
        }

        // The last lesson closes the guide window instead of showing another card. The window is
        // checked first, because the card is looked up inside it.
        bool IsOver() => GameModule.UI.GetUI<Proj_peloGuideUI>() == null || IsCardShown;
    }

    [Fact]
    public void Lines_cannot_be_drawn_behind_an_open_card()
    {
        // Confirm is left out on purpose, so the first card is still open during the drag.
        Begin(0);
        player.Program.Drag(StarBattle.OnScreen(Tower(1)), StarBattle.OnScreen(Tower(2)));
        Assert.Equal(0, Tower(1).LineNum);
    }

    [Theory, InlineData(1, 2), InlineData(2, 1)]
    public void Each_of_the_two_towers_can_reinforce_the_other_one(int from, int to)
    {
        Begin(2);
        Confirm();
        player.Drag(Tower(from).StartPos, Tower(to).StartPos);
        // Checked directly after the drag: the line counts at once and the demonstration has
        // already stopped, long before the reinforced tower is full.
        Assert.Equal((1, false), (Tower(from).LineNum, Hand.IsActive));
        player.WaitUntil(() => IsCardShown, 30);
        Assert.True(Tower(to).IsMaxScore);
    }

    [Fact]
    public void A_player_who_attacks_instead_of_reinforcing_also_wins_the_level()
    {
        Begin(2);
        Confirm();
        player.Drag(Tower(1).StartPos, Tower(4).StartPos);
        player.Drag(Tower(2).StartPos, Tower(4).StartPos);
        player.WaitUntil(static () => Tower(4).IsPlayers, 60, "the fall of the enemy");
        player.WaitUntil(() => IsCardShown, 3, "the next card");
        Confirm();
        player.WaitUntil(() => player.Find("Proj_peloPlayUI/Hint").IsActive, 8, "the hint about the last tower");
        player.Drag(Tower(1).StartPos, Tower(3).StartPos);
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.Victory, 60, "the victory");
    }

    [Fact]
    public void The_reinforcing_lesson_ends_if_an_enemy_takes_one_of_its_towers()
    {
        Begin(2);
        Confirm();
        // Hits tower 2 directly instead of waiting for an enemy line, so the lesson loses its
        // tower at a known moment.
        Tower(2).Attack(2, 10);
        player.WaitUntil(() => IsCardShown, 3);
        Confirm();
        player.Drag(Tower(1).StartPos, Tower(3).StartPos);
        Assert.Equal((1, true), (Tower(1).LineNum, Tower(1).IsAutoAddScore));
    }

    [Fact]
    public void A_tower_that_appears_after_a_lesson_ends_the_lines_that_it_blocks()
    {
        Begin(2);
        Confirm();
        player.Drag(Tower(1).StartPos, Tower(4).StartPos);
        player.Drag(Tower(1).StartPos, Tower(2).StartPos);
        // Two lines leave tower 1 before the card. Once the card has been confirmed, one of them
        // is gone because tower 3 now stands in its way, and the last drag shows that the new
        // tower can be reached and taken.
        Assert.Equal((2, 0), (Tower(1).LineNum, Tower(3).LineNum));
        player.WaitUntil(() => IsCardShown, 60);
        Confirm();
        Assert.Equal(1, Tower(1).LineNum);
        player.Drag(Tower(1).StartPos, Tower(3).StartPos);
        player.WaitUntil(static () => Tower(3).IsPlayers, 60);
    }
}
