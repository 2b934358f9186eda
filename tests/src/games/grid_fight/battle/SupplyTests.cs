/*
 * Checks when the runner with the gold appears, how much he offers, and that he doesn't get in the
 * way of the fighters. Each test starts the program, waits for the state Ready, sets the guide's
 * flags where they matter and then calls StartLevel with an amount of gold that does or doesn't
 * bring him out. From then on Runner is polled, since he comes and goes by himself while the game
 * runs.
 */
using System.Numerics;
using Proj_serka;
using Proj_serka.Fight;
using Proj_serka.GameState;
using Proj_serka.Shop;

namespace Tests.Games.GridFight;

/// <summary>The runner who offers gold to players who can't afford a fighter.</summary>
public sealed class SupplyTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Writes level and gold into the save before the restart, which builds the level from them.
    /// The program must already be running. The extra second after Ready gives the runner time to
    /// appear, so that a null from Runner afterwards is meaningful.
    /// </summary>
    void StartLevel(int level, long gold)
    {
        LevelManager.Instance.saveData.levelId = level;
        LevelManager.Instance.saveData.gold = gold;
        LevelControl.I.Relax_ReStart();
        player.WaitUntil(static () => GameStateControl.I.gameState == GameState.Ready);
        player.RunSeconds(1);
    }

    /// <summary>
    /// Searches the scene anew at each access. It is null while he is away, and SingleOrDefault
    /// throws if there are ever two of him.
    /// </summary>
    static SupplyControl? Runner => Scenes.FindAllComponents<SupplyControl>().SingleOrDefault();

    [Fact]
    public void The_runner_appears_only_if_the_player_can_afford_no_fighter_and_a_tap_offers_his_gold()
    {
        player.Start(nameof(Proj_serka));
        player.WaitUntil(static () => GameStateControl.I.gameState == GameState.Ready);
        player.RunSeconds(1);
        Assert.Null(Runner);
        StartLevel(2, 100);
        Assert.Null(Runner);

        // The limit is tested from both sides: 100 gold still buys a fighter, so nobody comes,
        // while 99 brings the runner.
        StartLevel(2, 99);
        var price = FightManager.Instance.GetCharacterCost(CharacterType.MovableAttacker);
        Assert.Equal(2 * price, SupplyControl.SupplyReward);
        player.RunSeconds(2);
        player.Tap(Runner!);
        player.WaitUntil(static () => GameFrameEntry.GetModule<UIModule>().GetUI<SupplyUI>() != null);
        Assert.Null(Runner);

        // The double reward must not depend on whether the guide's hand is in use.
        GuideManager.Instance.IsGuideSupply = false;
        GuideManager.Instance.guideData.guideStep = (int)GuideStep.Move_MoveCharacter;
        StartLevel(2, 0);
        Assert.Equal(2 * price, SupplyControl.SupplyReward);

        // This flag decides the amount: while it is false the runner brings the price of two
        // fighters, once it is true the price of one.
        GuideManager.Instance.IsGuideSupply = true;
        StartLevel(2, 0);
        Assert.Equal(price, SupplyControl.SupplyReward);
        // A runner who isn't tapped leaves within 12 seconds and later comes back, so the offer
        // isn't lost.
        player.WaitUntil(static () => Runner == null, 12);
        player.WaitUntil(static () => Runner != null);
    }

    [Fact]
    public void The_hand_that_points_at_the_runner_leaves_the_screen_with_him()
    {
        player.Start(nameof(Proj_serka));
        player.WaitUntil(static () => GameStateControl.I.gameState == GameState.Ready);
        GuideManager.Instance.guideData.guideStep = (int)GuideStep.End;
        StartLevel(2, 0);
        var hand = player.Find("GameUI/imgGuideFinger").RectTransform!;
        Assert.True(IsVisible());
        player.WaitUntil(static () => Runner == null, 12);
        // The hand pulses, so look at all of its sizes.
        for (var frame = 0; frame < 90; frame++)
        {
            Assert.False(IsVisible());
            player.RunFrames();
        }

        // Tests the four corners of the hand and counts it as visible if one of them lies between
        // 0 and 720 across the screen. Corners at -80 and -10 are outside, whereas -80 and 20 are
        // partly visible.
        bool IsVisible() => hand.Object.IsActive
            && new[] { hand.Min, hand.Max, new(hand.Min.X, hand.Max.Y), new(hand.Max.X, hand.Min.Y) }.Any(corner => hand.ToScreen(corner).X is > 0 and < 720);
    }

    [Fact]
    public void The_runner_covers_no_fighter_is_no_obstacle_and_can_be_tapped_above_the_open_bag()
    {
        player.Start(nameof(Proj_serka));
        player.WaitUntil(static () => GameStateControl.I.gameState == GameState.Ready);
        GuideManager.Instance.guideData.isGuideBag = GuideManager.Instance.IsGuideSupply = true;
        GuideManager.Instance.guideData.guideStep = (int)GuideStep.End;
        var fighters = FightManager.Instance.CharacterGridDatas;
        fighters.Clear();
        // Fills all three rows of five cells with the fighters 101 to 109 in turn. Cell 7, for
        // example, gets fighter 108 in row 1, column 2.
        for (var cell = 0; cell < 15; cell++) fighters.Add(new(101 + cell % 9, new(cell / 5, cell % 5)));
        StartLevel(2, 0);
        // Repeats the checks every half second along his whole way and ends when he has left.
        while (Runner is { } runner)
        {
            // Picks the fighter of the front row who is nearest to the runner. A tap on that face
            // is the one most likely to hit the runner by mistake, and it must not open his
            // window.
            var column = Enumerable.Range(0, 5).MinBy(column => Math.Abs(GetFace(column).X - runner.Object.Position.X));
            player.Tap(GetFace(column));
            Assert.False(player.IsOpen<SupplyUI>());
            // A ray at the runner's place and at the height of a fighter's body, from Z = -5 to Z
            // = 5. If it hits anything, he has a collider that could stop fighters or shots.
            var view = runner.Object.Position with { Y = FightControl.I.GetCharacterByGrid(new(1, 0))!.PhysicPoint.Y, Z = -5 };
            Assert.False(Physics.Raycast(new(view, Vector3.UnitZ), 10, Layers.All, out _));
            player.RunSeconds(0.5f);
        }
        player.Tap("GameUI/btnBag");
        // Waits until he has come far enough onto the screen to be tapped while the bag is open.
        player.WaitUntil(static () => Runner is { Object.Position.X: > -0.5f }, 12);
        player.Tap(Runner!.Object.Position + Vector3.UnitY);
        player.WaitFor<SupplyUI>();

        static Vector3 GetFace(int column) => LevelControl.I.GetGridPos(CampType.Player, new(0, column)) + Vector3.UnitY;
    }
}
