/*
 * Places heroes on towers in the PreRunning state, before the soldiers march, and checks what the
 * battle makes of them. EnterWithHeroes unlocks heroes in the saved data, enters a level and stops
 * in that state; the tests then drag cards or towers and read HeroType, where 0 means no hero. The
 * button btnNextStep ends the placing and starts the battle. Own and Card look things up anew at
 * each call and need an entered level, Card also the open play window.
 */
using System.Numerics;
using Proj_rivo;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest;

/// <summary>Tests that heroes are unlocked by victories, and dragged onto towers before a battle.</summary>
public sealed class HeroTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    static Tower Own(int number) => (Tower)LevelControl.I.GetPlayerTower()[number];
    /// <summary>
    /// Cards are recognised by the beginning of their object's name and counted from 0. With heroes
    /// 1 and 2 unlocked, Card(0) is hero 1 and Card(1) hero 2.
    /// </summary>
    static SceneObject Card(int number) => GameModule.UI.GetUI<Proj_rivo.Battle.Proj_peloPlayUI>()!.gameObject.GetAllInBranch<Outlets>()
        .Select(static outlets => outlets.Object).Where(static card => card.Name.StartsWith("HeroDragbleItem", StringComparison.Ordinal)).ElementAt(number);

    void EnterWithHeroes(int level, params int[] heroes)
    {
        player.EnterHome();
        // Comes before the level is entered, so that the heroes are already unlocked when the list
        // of cards is built.
        foreach (var hero in heroes) GameModule.LocalData.UnlockHero(hero);
        player.Enter(level);
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.PreRunning);
        player.WaitFor<Proj_rivo.Battle.Proj_peloPlayUI>();
    }

    [Fact]
    public void The_first_hero_is_unlocked_for_level_15_and_its_lesson_leads_into_the_battle()
    {
        player.Play(14);
        LevelControl.I.SetPlaySate(PlayStateEnum.Victory, false);
        player.WaitUntil(static () => LevelControl.I.CurLevel == 15);
        Assert.Equal([1], GameModule.LocalData.dic_heroData.Values.Where(static hero => hero.isUnlock).Select(static hero => hero.heroId));
        // The new hero is announced only after the battle has been left, and the window has to be
        // closed before the next level is entered.
        LevelControl.I.SetPlaySate(PlayStateEnum.Exit, false);
        player.WaitFor<Proj_rivo.Shop.HeroUnlockUI>();
        player.Tap("HeroUnlockUI/btnClose");

        player.Enter(15);
        Assert.Equal(PlayStateEnum.PreRunning, LevelControl.I.PlaySate);
        player.Drag(Card(0), Own(0).StartPos);
        Assert.Equal(1, Own(0).HeroType);
        player.Tap("Proj_peloPlayUI/btnNextStep");
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.Running);
        // The start of the battle must not remove the hero from his tower.
        Assert.Equal(1, Own(0).HeroType);
        // The hero's tower sends normal soldiers and some of the hero's own.
        var soldiers = Enumerable.Range(0, 200).Select(static _ => Own(0).GetShipEntity()).ToList();
        // Soldiers of kind 21 are the hero's. Their number varies, so the test accepts a wide
        // range, 10 to 55 percent of the 200.
        Assert.InRange(soldiers.Count(static soldier => soldier.soldierId == 21), 20, 110);
        foreach (var soldier in soldiers) soldier.Clear(true);
    }

    [Fact]
    public void A_tower_without_a_hero_sends_normal_soldiers_even_if_the_tables_contain_a_hero_0()
    {
        player.Play(3);
        // HeroType 0 would find this entry if it were simply looked up, and with a rate of 100 the
        // tower would send only soldiers of kind 21.
        GameModule.Config.dicHero[0] = new() { specialId = 21, specialRate = 100 };
        Assert.Equal(Own(0).starInfoCfg.ShipID, Own(0).GetShipEntity().soldierId);
    }

    [Fact]
    public void Two_heroes_that_are_unlocked_together_are_both_announced()
    {
        player.EnterHome();
        foreach (var hero in (int[])[1, 2]) GameModule.LocalData.UnlockHero(hero);
        // Called only once: the second announcement has to follow from closing the first.
        HeroControl.ShowNextNewHero();
        var seen = new List<string>();
        for (var i = 0; i < 2; i++)
        {
            player.WaitFor<Proj_rivo.Shop.HeroUnlockUI>();
            seen.Add(player.Find("HeroUnlockUI/textUnlockInfo").Get<Label>()!.Text);
            player.Tap("HeroUnlockUI/btnClose");
        }
        Assert.Equal([GameModule.Lang.Get("HeroUnlockUI.UnlockHero1"), GameModule.Lang.Get("HeroUnlockUI.UnlockHero2")], seen);
        player.RunSeconds(1);
        Assert.False(player.IsOpen<Proj_rivo.Shop.HeroUnlockUI>());
    }

    [Fact]
    public void A_dragged_hero_card_disappears_when_the_battle_begins()
    {
        EnterWithHeroes(16, 1);
        var (card, finger) = (ScriptedInput.GetScreenPosition(Card(0)), player.Program.Touch);
        finger.Press(card);
        player.RunFrames();
        finger.Move(card + new Vector2(0, 300));
        player.RunFrames(2);
        var dragged = HeroControl.I.playUI!.objdragItem!.gameObject;
        Assert.True(dragged.IsActive);
        // Ends the placing while the finger still holds the card, so no release can hide the
        // dragged picture; it has to vanish by itself.
        HeroControl.I.CloseHeroSetting();
        player.RunFrames();
        Assert.False(dragged.IsActive);
        finger.Release(card);
    }

    [Fact]
    public void A_dragged_hero_returns_to_the_list_even_if_another_finger_touches_the_screen()
    {
        EnterWithHeroes(16, 1);
        player.Drag(Card(0), Own(0).StartPos);
        // Drags the hero off his tower to a place without one, while a second finger rests in the
        // corner at (1, 1) from the beginning. The hero must leave the tower, and nothing may
        // remain in the hand.
        player.DragWithSecondFinger(StarBattle.OnScreen(Own(0)), new(360, 640), Vector2.One, later: 0);
        Assert.Equal((0, 0, false), (Own(0).HeroType, HeroControl.I.curDragHeroId, HeroControl.I.playUI!.objdragItem!.gameObject.IsActive));
    }

    [Fact]
    public void A_double_press_on_the_fight_button_uses_no_tool()
    {
        EnterWithHeroes(22, 1);
        var button = player.Find("Proj_peloPlayUI/btnNextStep").RectTransform!;
        // A point near the button's left edge, where a tool lies once the battle has begun.
        var edge = button.ToScreen(new(button.Min.X + 20, 0));
        var tools = GameModule.LocalData.upgradeNum;
        for (var press = 0; press < 3; press++)
        {
            player.Tap(edge);
            player.RunSeconds(0.1f);
        }
        // The first press starts the battle, and the other two, 0.1 seconds apart, hit the place
        // of the tool without using it. The later tap at the same point does use one, which shows
        // that the point really lies on the tool.
        Assert.Equal((PlayStateEnum.Running, tools), (LevelControl.I.PlaySate, GameModule.LocalData.upgradeNum));
        player.RunSeconds(0.5f);
        player.Tap(edge);
        Assert.Equal(tools - 1, GameModule.LocalData.upgradeNum);
    }

    [Fact]
    public void Heroes_can_be_moved_between_towers_and_back_into_the_list()
    {
        EnterWithHeroes(16, 1, 2);
        player.Drag(Card(0), Own(0).StartPos);
        // Hero 2 takes the place of hero 1, who goes back to the list and can be dragged again.
        player.Drag(Card(1), Own(0).StartPos);
        Assert.Equal((2, 0), (Own(0).HeroType, Own(1).HeroType));
        player.Drag(Card(0), Own(1).StartPos);
        Assert.Equal((2, 1), (Own(0).HeroType, Own(1).HeroType));

        // Drag the hero a little and drop it on the same tower, then on the neighbour, then outside the towers.
        player.Drag(Own(0).StartPos, Own(0).StartPos + new Vector3(0.02f, 0, 0));
        Assert.Equal((2, 1), (Own(0).HeroType, Own(1).HeroType));
        player.Drag(Own(0).StartPos, Own(1).StartPos);
        // Tower 1 held hero 1, whom hero 2 replaces; they aren't exchanged, so tower 0 is left
        // empty.
        Assert.Equal((0, 2), (Own(0).HeroType, Own(1).HeroType));
        player.Drag(Own(1).StartPos, new Vector3(0, 0, 2.4f));
        // Null means that no tower has a hero any more. The battle must start even so.
        Assert.Null(HeroControl.I.GetExitedHerosId());
        player.Tap("Proj_peloPlayUI/btnNextStep");
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.Running);
    }
}
