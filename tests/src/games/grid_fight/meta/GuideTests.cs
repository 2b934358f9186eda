/*
 * Plays the guide from outside, by looking at the visible controls and reacting to them.
 * FollowCurrentStep does one deed for whatever is on the screen, and FollowTheGuide repeats it and
 * records how GuideManager's step changes. The tests interfere between two deeds, with a lost
 * fight, a restart, a supply or a different step in the save, and then check that the guide still
 * reaches its end or shows the right hint.
 */
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

/// <summary>Plays the first minutes like somebody who can't read: presses the buttons that are visible and follows the hand.</summary>
public sealed class GuideTests
{
    /// <summary>
    /// Limits the deeds, so that a guide that is stuck returns an incomplete list and fails an
    /// assertion instead of running forever.
    /// </summary>
    const int MostDeeds = 400;

    static GuideStep Step => GuideManager.Instance.CurrentGuideStep;

    [Fact]
    public void The_guide_leads_from_the_first_fight_to_the_first_merge()
    {
        using var player = StartGame();
        Assert.False(player.Find("GameUI/imgGuideFinger").IsActive);
        Assert.False(player.Find("GameUI/btnAddMove_Gold").IsActive);
        // The whole list is compared, so a step that is skipped, repeated or out of order fails as
        // well as a missing end.
        Assert.Equal(
            [GuideStep.Start, GuideStep.Purchase_UnMoveCharacter, GuideStep.Move_MoveCharacter, GuideStep.Purchase_MoveCharacter,
                GuideStep.Compound_MoveCharacter, GuideStep.End],
            FollowTheGuide(player));
        // Proves that the merge has produced the higher fighter and that the guide didn't merely
        // count its steps.
        Assert.Contains(FightManager.Instance.CharacterGridDatas, static data => data.characterId == 102);
        Assert.True(player.Find("GameUI/btnBag").IsActive);
    }

    [Fact]
    public void The_guide_continues_after_a_lost_first_fight()
    {
        using var player = StartGame();
        // Fifteen cells, where 0 means empty. The single enemy becomes a 103, who is too strong
        // for the first fighter. The table must change before the restart that builds the level
        // from it.
        ConfigMgr.Instance.dicLevel[1].enemyConfig = "0;0;0;0;0;0;0;0;0;0;0;0;103;0;0";
        LevelControl.I.Relax_ReStart();
        player.RunSeconds(1);
        player.WaitFor<GameUI>();
        FollowCurrentStep(player);
        player.WaitFor<FailUI>(60);
        // Restores a beatable enemy while the defeat window is still open, because the next deed
        // taps "Next" and the level is set up again.
        ConfigMgr.Instance.dicLevel[1].enemyConfig = "0;0;0;0;0;0;0;0;0;0;0;0;101;0;0";
        Assert.Equal(GuideStep.End, FollowTheGuide(player)[^1]);
    }

    [Fact]
    public void The_guide_continues_at_the_same_step_after_a_crash()
    {
        using var player = StartGame();
        while (Step != GuideStep.Move_MoveCharacter) FollowCurrentStep(player);
        // The program is killed in the middle of the guide, so the step can only come from what
        // was saved while playing.
        player.KillAndRestartProgram();
        player.Start("Proj_serka");
        player.WaitFor<GameUI>();
        Assert.Equal(GuideStep.Move_MoveCharacter, Step);
        Assert.Equal(GuideStep.End, FollowTheGuide(player)[^1]);
    }

    [Fact]
    public void The_guide_continues_when_a_supply_makes_its_purchase_affordable()
    {
        using var player = StartGame();
        (GuideManager.Instance.guideData.guideStep, LevelManager.Instance.saveData.levelId) = ((int)GuideStep.Purchase_MoveCharacter, 2);
        LevelControl.I.Relax_ReStart();
        player.WaitUntil(static () => Scenes.FindAllComponents<SupplyControl>().Count > 0);
        player.RunSeconds(2);
        // The step wants a purchase that the gold doesn't cover yet, so there is no button to
        // press until the supply has been collected.
        Assert.False(player.Find("GameUI/btnAddMove_Gold").IsActive);
        player.Tap(Scenes.FindAllComponents<SupplyControl>()[0]);
        player.Tap("SupplyUI/btnGet");
        player.RunSeconds(1);
        // The gold has made the purchase possible, so the hand must return. The fight button must
        // stay away, or the player could leave the guide's path.
        Assert.True(player.Find("GameUI/imgGuideFinger").IsActive);
        Assert.False(player.Find("GameUI/btnStart").IsActive);
        player.Tap("GameUI/btnAddMove_Gold");
        Assert.Equal(GuideStep.Compound_MoveCharacter, Step);
        // The new fighter lands, although the hand already shows that he can be dragged.
        player.RunSeconds(1);
        Assert.All(FightControl.I.GetCharactersByCamp(CampType.Player, true), static fighter => Assert.Equal(0, fighter.VisualOffset.Y));
    }

    [Fact]
    public void A_supply_does_not_move_the_hand_while_it_shows_a_drag()
    {
        using var player = StartGame();
        while (Step != GuideStep.Move_MoveCharacter) FollowCurrentStep(player);
        // Without gold the runner appears after the restart, at the very step where the hand shows
        // a drag.
        LevelManager.Instance.saveData.gold = 0;
        player.RestartProgram();
        player.Start("Proj_serka");
        player.WaitUntil(static () => Scenes.FindAllComponents<SupplyControl>().Count > 0);
        player.RunSeconds(0.5f);
        // The hand repeats its way along the arrow, so both times it must start at the same place.
        Assert.Equal(Farthest(), Farthest(), 10f);

        // Returns the leftmost position of the hand, which is the start of its way along the arrow.
        float Farthest()
        {
            var farthest = float.MaxValue;
            // Samples every 0.05 seconds for the length of one animation, so the start of the way
            // is seen no matter where the hand is at the first sample. Two calls in a row cover
            // two rounds. Results of -120 and -60 would mean that the hand had been moved in
            // between.
            for (var left = GuideConst.GuideAnimaTime; left > 0; left -= 0.05f)
            {
                player.RunSeconds(0.05f);
                farthest = MathF.Min(farthest, player.Find("GameUI/imgGuideFinger").RectTransform!.AnchoredPosition.X);
            }
            return farthest;
        }
    }

    [Fact]
    public void A_fighter_who_hops_to_show_a_drag_is_lifted_from_where_he_is()
    {
        using var player = StartGame();
        while (Step != GuideStep.Move_MoveCharacter) FollowCurrentStep(player);
        var fighter = FightControl.I.GetCharactersByCamp(CampType.Player, true).First(static fighter => fighter.CharacterConfig.id == 101);
        // Waits for the middle of a hop, where a lift that starts from the ground would be
        // noticed.
        player.WaitUntil(() => GetHeight() > 0.5f);
        player.Program.Touch.Press(ScriptedInput.GetScreenPosition(fighter.CharacterObject));
        for (var frame = 0; frame < 15; frame++)
        {
            player.RunFrames();
            // The figure may neither drop to the ground nor jump higher while the finger holds
            // him, so his height must stay near the 0.5 at which he was caught.
            Assert.InRange(GetHeight(), 0.35f, 0.65f);
        }

        // The height of the figure above his own object, which leaves out any movement of the
        // object itself.
        float GetHeight() => fighter.Figure.Position.Y - fighter.CharacterObject.Position.Y;
    }

    [Fact]
    public void The_fight_button_stays_hidden_until_the_guide_has_started()
    {
        using var player = StartGame();
        (GuideManager.Instance.guideData.guideStep, LevelManager.Instance.saveData.gold) = ((int)GuideStep.Purchase_UnMoveCharacter, 1000);
        // With 1000 gold at a purchase step, the fight button would be easy to show by mistake for
        // a few frames. This is watched after a restart of the level and again after a restart of
        // the program.
        LevelControl.I.Relax_ReStart();
        Watch();
        player.RestartProgram();
        player.Start("Proj_serka");
        Watch();

        void Watch()
        {
            var seen = 0;
            // 300 frames of 1/30 second are ten seconds. Each frame is checked, because a button
            // that flashes up briefly is a failure too.
            for (var frame = 0; frame < 300; frame++)
            {
                player.RunFrames();
                if (!player.IsOpen<GameUI>() || Proj_serka.GameState.GameStateControl.I.gameState != Proj_serka.GameState.GameState.Ready) continue;
                seen++;
                Assert.False(player.Find("GameUI/btnStart").IsActive, $"In frame {frame}, the {seen}. of the window.");
            }
            // Fails if no frame qualified, since the loop would then have checked nothing.
            Assert.True(seen > 0);
        }
    }

    /// <summary>
    /// Starts with a longer frame time to get through the fights with fewer frames. The caller owns
    /// the player and must dispose of it.
    /// </summary>
    static ScriptedPlayer StartGame()
    {
        var player = new ScriptedPlayer { FrameTime = 1 / 30f };
        player.Start("Proj_serka");
        player.WaitFor<GameUI>();
        return player;
    }

    /// <summary>Follows the guide to its end. Returns the steps in the order in which they appeared.</summary>
    static List<GuideStep> FollowTheGuide(ScriptedPlayer player)
    {
        // Begins with the current step, so the list is never empty and [^1] can be used on the
        // result. A step is added only when it differs from the last one, however many deeds it
        // takes.
        List<GuideStep> steps = [Step];
        for (var i = 0; i < MostDeeds && Step != GuideStep.End; i++)
        {
            FollowCurrentStep(player);
            if (Step != steps[^1]) steps.Add(Step);
        }
        return steps;
    }

    /// <summary>
    /// Does at most one deed and then waits a second. Result windows come first, then the window of
    /// a new character, then the game itself, so that a control is never tapped beneath a window.
    /// If nothing suitable is visible, it only waits, and the caller tries again.
    /// </summary>
    static void FollowCurrentStep(ScriptedPlayer player)
    {
        if (player.IsOpen<VictoryUI>() || player.IsOpen<FailUI>())
        {
            // The name has no window in front of it, so it fits the victory and the defeat alike.
            player.Tap("btnNext");
            player.WaitUntil(() => !player.IsOpen<VictoryUI>() && !player.IsOpen<FailUI>());
        }
        else if (player.IsOpen("NewCharacterUI")) player.Tap("NewCharacterUI/btnClose");
        else if (player.IsOpen<GameUI>())
        {
            // An arrow takes precedence over the buttons. The drag goes from the middle of its
            // lower edge to the middle of its upper edge, in the arrow's own coordinates, so
            // ToScreen also takes its rotation and place into account.
            if (player.Find("GameUI/imgArrow") is { IsActive: true, RectTransform: { } arrow })
                player.Drag(arrow.ToScreen(new(0, arrow.Min.Y)), arrow.ToScreen(new(0, arrow.Max.Y)));
            else if (new[] { "btnAddUnMove_Gold", "btnAddMove_Gold", "btnStart" }
                .FirstOrDefault(button => player.Find("GameUI/" + button).IsActive) is { } shown)
                player.Tap("GameUI/" + shown);
        }
        player.RunSeconds(1);
    }
}
