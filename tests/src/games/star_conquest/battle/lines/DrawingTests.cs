/*
 * Plays levels through simulated touches and then checks lines, towers and hints. xUnit creates
 * the class anew for each test case, so each one has its own ScriptedPlayer and disposes it at the
 * end. A test starts a level, drags between the feet of towers, and asks Sends or LineNum what
 * came of it. The helpers look towers up in LevelControl.I at each call, so they work only after a
 * level has been started, and they see changes of camp and score at once.
 */
using System.Numerics;
using Proj_rivo;

namespace Tests.Games.StarConquest;

/// <summary>Draws and cuts lines by touch on the map of a level.</summary>
public sealed class DrawingTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    static StarEntity Star(int index) => LevelControl.I.GetStarEntity(index)!;
    /// <summary>
    /// The direction counts: Sends(1, 2) says nothing about Sends(2, 1), and both are true while
    /// enemies fight on a shared line.
    /// </summary>
    static bool Sends(int from, int to) => WayLineControl.I.GetAllStartStarEntity(Star(from)).Contains(Star(to));
    static Vector3 Foot(int index) => Star(index).StartPos;

    void Draw(int from, int to) => player.Drag(Foot(from), Foot(to));

    [Fact]
    public void A_line_captures_a_tower_and_a_swipe_cuts_it()
    {
        player.Play(3);
        Draw(1, 2);
        Assert.True(Sends(1, 2));
        player.WaitUntil(static () => Star(2).CampID == 1, 40, "the fall of the second tower");
        // The capture itself must not end the line; only the swipe below does.
        Assert.True(Sends(1, 2));

        var middle = (Foot(1) + Foot(2)) / 2;
        // A swipe that begins and ends within one frame.
        player.Drag(middle + new Vector3(0, 0, 0.25f), middle - new Vector3(0, 0, 0.25f), frames: 0);
        Assert.False(Sends(1, 2));
        Assert.Equal(0, Star(1).LineNum);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.06f)]
    [InlineData(0.14f)]
    public void A_swipe_from_a_line_or_beside_it_cuts_the_line_but_a_tap_does_not(float beside)
    {
        player.Play(3);
        Draw(1, 2);
        // Turns the direction by 90 degrees on the ground: (1, 0, 0) becomes (0, 0, 1). The swipe
        // thus crosses the line at a right angle, whatever way the towers lie.
        var (middle, along) = ((Foot(1) + Foot(2)) / 2, Vector3.Normalize(Foot(2) - Foot(1)));
        var across = new Vector3(-along.Z, 0, along.X);
        // A drag that ends where it began is a tap, and even right on the line it must cut
        // nothing.
        player.Drag(middle, middle);
        Assert.True(Sends(1, 2));
        // The swipe begins 0, 0.06 or 0.14 beside the line and ends 0.25 beyond it on the other
        // side. With 0 the finger goes down on the line itself, so it never passes from one side
        // to the other.
        player.Drag(middle + across * beside, middle - across * 0.25f, frames: 6);
        Assert.False(Sends(1, 2));
    }

    [Fact]
    public void One_fast_swipe_cuts_every_line_that_it_crosses()
    {
        player.Play(3);
        // The second argument is a difference, so this adds 40 troops. LineMaxNum is read
        // afterwards, and the test needs a tower that can hold at least two lines.
        Star(1).ChangeScore(1, 40, false, false);
        int[] targets = [.. ((int[])[2, 3, 5]).Take(Star(1).LineMaxNum)];
        foreach (var target in targets) Draw(1, target);
        Assert.True(Star(1).LineNum > 1);
        // Ordered from the greatest X to the smallest, so that the first and last middles are the
        // outer ones and the swipe between them passes the others.
        var sides = targets.Select(static target => (Foot(1) + Foot(target)) / 2).OrderByDescending(static place => place.X).ToList();
        // Lengthens the swipe by 0.15 at both ends. Without this it would begin and end exactly on
        // the outer lines instead of crossing them.
        var beyond = Vector3.Normalize(sides[^1] - sides[0]) * 0.15f;
        player.Drag(sides[0] - beyond, sides[^1] + beyond, frames: 0);
        Assert.Equal(0, Star(1).LineNum);
    }

    [Fact]
    public void Lines_start_only_at_the_players_towers_up_to_their_maximum()
    {
        player.Play(3);
        // Towers 2 and 5 don't belong to the player at the start of this level, so drags from them
        // must have no effect.
        Draw(2, 1);
        Draw(5, 1);
        Assert.False(Sends(2, 1) || Sends(5, 1));

        var allowed = Star(1).LineMaxNum;
        // Three targets are offered, so the count can equal the maximum only if that is three or
        // less. Drags beyond the maximum must be ignored.
        foreach (var target in (int[])[2, 3, 5]) Draw(1, target);
        Assert.Equal(allowed, Star(1).LineNum);

        // A drag to empty ground creates no line.
        player.Drag(Foot(1), Foot(1) + new Vector3(0.3f, 0, -0.2f));
        Assert.Equal(allowed, Star(1).LineNum);
    }

    [Fact]
    public void A_line_between_own_towers_is_reversed_and_enemies_fight_on_a_shared_line()
    {
        player.Play(3);
        ((Tower)Star(2)).ChangeCamp(1);
        Star(2).ChangeScore(1, 10, false, false);
        Draw(1, 2);
        // Drawing back along a line between two own towers turns it round, so afterwards only one
        // direction sends.
        Draw(2, 1);
        Assert.True(Sends(2, 1) && !Sends(1, 2));

        // Let enemies send soldiers as fast as the player.
        GameModule.Config.dicAILevelFactor[1].LevelFactor = 1;
        // Has to follow the change of the table, so that the new factor is taken into account
        // before the fight.
        UpgradeControl.I.RefreshLevelFactor();
        ((Tower)Star(2)).ChangeCamp(2);
        Draw(1, 2);
        // Tower 2 is now an enemy, so its line towards tower 1 doesn't replace the player's: both
        // directions send at the same time.
        Assert.True(WayLineControl.I.AITryConnectLine(Star(2), Star(1)));
        Assert.True(Sends(1, 2) && Sends(2, 1));
        var (mine, theirs) = (Star(1).ScoreNum, Star(2).ScoreNum);
        player.RunSeconds(8);
        // Equal soldiers meet half way and defeat each other, so none of them arrives.
        Assert.Equal((mine, theirs), (Star(1).ScoreNum, Star(2).ScoreNum));
    }

    /// <summary>
    /// Touches need screen coordinates, whereas Foot gives a place in the world.
    /// </summary>
    static Vector2 OnScreen(int index) => StarBattle.OnScreen(Star(index));

    [Fact]
    public void Losing_the_focus_during_a_drag_draws_no_line()
    {
        player.Play(3);
        // The focus goes while the finger is over the second tower, where lifting it would
        // otherwise have drawn a line.
        player.DragAndLoseFocus(OnScreen(1), OnScreen(2));
        Assert.Equal(0, Star(1).LineNum);
    }

    [Theory, InlineData(0), InlineData(3)]
    public void A_line_leads_to_the_tower_under_its_finger_even_if_another_finger_touches_the_screen(int later)
    {
        player.Play(3);
        // The second finger touches tower 3, at once or later in the drag. The count of one below
        // rules out an additional line to that tower.
        player.DragWithSecondFinger(OnScreen(1), OnScreen(2), OnScreen(3), later);
        Assert.True(Sends(1, 2));
        Assert.Equal(1, Star(1).LineNum);
    }

    [Fact]
    public void A_blocked_line_is_drawn_above_towers_and_the_obstacle_shakes_without_its_collider()
    {
        const int rocksId = 201;
        player.Play(3);
        var rocks = LoadPrefabControl.I.GetEntityObject(rocksId)!;
        // Puts the obstacle exactly half way between the towers, so that the line from 1 to 2 is
        // blocked.
        rocks.Position = (Foot(1) + Foot(2)) / 2;
        player.RunFrames();
        // Press, move and release are separate calls here, because the drawn line and the shaking
        // can be seen only while the finger is down.
        player.Program.Touch.Press(OnScreen(1));
        player.RunFrames();
        player.Program.Touch.Move(OnScreen(2));
        player.RunFrames(5);
        Assert.Contains(Scenes.FindAllComponents<LineRenderer>(), static line => line.SortingLayer == Constant.SortingLayers.Top);
        // Only the child "Shape" turns. The object itself keeps its rotation, so that the shaking
        // doesn't move what blocks the line.
        Assert.NotEqual(Quaternion.Identity, rocks.Find("Shape")!.LocalRotation);
        Assert.Equal(Quaternion.Identity, rocks.LocalRotation);

        player.Program.Touch.Release(OnScreen(2));
        player.RunFrames(2);
        Assert.False(Sends(1, 2));
        // The release must also remove the line that was drawn above the towers, even though no
        // real line came of it.
        Assert.DoesNotContain(Scenes.FindAllComponents<LineRenderer>(), static line => line.SortingLayer == Constant.SortingLayers.Top);
    }

    [Fact]
    public void The_line_markers_of_a_tower_without_a_free_line_grow_at_the_press_and_again_while_the_player_drags()
    {
        player.Play(3);
        // Uses up all lines of the tower, since the signal is for a tower that has none free.
        foreach (var target in ((int[])[2, 3, 5]).Take(Star(1).LineMaxNum)) Draw(1, target);
        var circles = ((Tower)Star(1)).StarCanva!.CanvaUI!.Find("LinePress")!;
        var marker = circles.Find("Line1")!.Get<Image>()!;
        // Taken before the press, as the resting colour to which the marker has to return.
        var colour = marker.Colour;
        player.Program.Touch.Press(OnScreen(1));
        AssertSignalAndItsEnd();
        player.Program.Touch.Move(OnScreen(2));
        AssertSignalAndItsEnd();
        player.Program.Touch.Release(OnScreen(2));

        // After four frames the markers are enlarged and recoloured; a second later both values
        // must be back exactly. The finger stays down between the two calls, so the second signal
        // can come only from the movement.
        void AssertSignalAndItsEnd()
        {
            player.RunFrames(4);
            Assert.True(circles.LocalScale.X > 1);
            Assert.NotEqual(colour, marker.Colour);
            player.RunSeconds(1);
            Assert.Equal((Vector3.One, colour), (circles.LocalScale, marker.Colour));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_on_a_tower_without_a_free_line_shows_a_hint_which_replaces_that_about_the_boss_only_for_a_moment(bool isBossHit)
    {
        player.Play(11);
        var hint = player.Find("Proj_peloPlayUI/Hint");
        Assert.Equal((true, GameModule.Lang.Get("Battle.Boss")), (hint.IsActive, hint.Get<Label>()!.Text));
        var own = LevelControl.I.GetPlayerTower()[0];
        // Tries each tower and ignores the results, as some can't be connected. What matters is
        // that no line is free afterwards, which the next check ensures.
        foreach (var other in LevelControl.I.Stars) WayLineControl.I.AITryConnectLine(own, other);
        Assert.False(own.IsAddLine);
        player.Drag(own.StartPos, own.StartPos);
        Assert.Equal(GameModule.Lang.Get("Battle.LinesUsed"), hint.Get<Label>()!.Text);
        // The boss is hit while the hint about lines is showing. That hint still runs its time,
        // but then the one about the boss must not return: after 3.1 seconds nothing is shown,
        // whereas without the hit the old text is back.
        if (isBossHit) LevelControl.I.curBoss!.Hurt(1);
        Assert.True(hint.IsActive);
        player.RunSeconds(3.1f);
        Assert.Equal(!isBossHit, hint.IsActive);
        if (!isBossHit) Assert.Equal(GameModule.Lang.Get("Battle.Boss"), hint.Get<Label>()!.Text);
    }

    [Fact]
    public void A_player_who_forgets_the_neutral_towers_is_reminded_until_he_attacks_them()
    {
        player.Play(10);
        var hint = player.Find("Proj_peloPlayUI/Hint");
        AICampController.I.Clear();
        player.RunSeconds(8);
        Assert.False(hint.IsActive);
        // Strikes every computer's tower with 1000 from the player's camp, which leaves neutral
        // towers as the remaining targets.
        foreach (var enemy in LevelControl.I.Stars.Where(static star => star.IsComputers)) enemy.Attack(1, 1000);
        // The reminder isn't immediate: it is still hidden after two seconds and has to come
        // during the wait that follows.
        player.RunSeconds(2);
        Assert.False(hint.IsActive);
        player.WaitUntil(() => hint.IsActive, 8, "the hint");
        Assert.Equal(GameModule.Lang.Get("Battle.NeutralLeft"), hint.Get<Label>()!.Text);

        var own = LevelControl.I.GetPlayerTower()[0];
        own.Reinforce(1000);
        // Takes a neutral tower that shares a line with the player's, because a drag to any other
        // could not connect them.
        var neutral = WayLineControl.I.GetStarAllLine(own.IndexID).Select(line => line.GetOtherStarEntity(own)!).First(static star => star.CampID == 0);
        Draw(own.IndexID, neutral.IndexID);
        player.RunSeconds(1.5f);
        Assert.Equal((true, false), (Sends(own.IndexID, neutral.IndexID), hint.IsActive));
    }

    [Fact]
    public void A_small_level_is_won_by_drawing_lines_alone()
    {
        player.Play(3);
        for (var seconds = 0; LevelControl.I.PlaySate == Constant.PlayStateEnum.Running && seconds < 300; seconds += 2)
        {
            // Towers with a free line each draw at most one new line per round, to a neighbour
            // that isn't the player's and that they don't attack yet. Find gives null if there is
            // none, and the tower is passed over.
            var strong = LevelControl.I.GetCampAllStar(1).FindAll(static star => star.IsAddLine);
            foreach (var star in strong)
                if (WayLineControl.I.GetStarAllLine(star.IndexID).Find(line =>
                    line.GetOtherStarEntity(star) is { } other && other.CampID != 1 && !Sends(star.IndexID, other.IndexID)) is { } line)
                    Draw(star.IndexID, line.GetOtherStarEntity(star)!.IndexID);
            player.RunSeconds(2);
        }
        // If the 300 seconds run out, the state is still Running and the test fails here.
        Assert.Equal(Constant.PlayStateEnum.Victory, LevelControl.I.PlaySate);
    }
}
