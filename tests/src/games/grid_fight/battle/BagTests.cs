/*
 * Drags fighters between field and bag and compares the saved data after each drop. Open fills the
 * bag, restarts the level so that the screen shows it, and opens the bag; Slot and At give the
 * ends of a drag, and State puts field and bag into one string. Further tests cover a full field,
 * a full bag, different screen sizes, a reload and the presentation of new fighters. The drops
 * build on each other, so their order within a test matters.
 */
using System.Numerics;
using Proj_serka;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

/// <summary>Moves fighters between the bag and the field by touches.</summary>
public sealed class BagTests : IDisposable
{
    static readonly GridCell first = new(0, 0), second = new(0, 1), free = new(2, 2);

    /// <summary>A field with two fighters of different types.</summary>
    readonly Battlefield field = new("101;201", "101");

    public void Dispose()
    {
        // The screen size is static and one test changes it, so it must be restored for later
        // tests.
        Screen.SetLogicalSize(Screen.DesignWidth, Screen.DesignHeight);
        field.Dispose();
    }

    static List<int> Bag => LevelManager.Instance.BagCharacterIds;
    /// <summary>
    /// Fighters are sorted by cell, five cells to a row, followed by the bag in its own order:
    /// "101@00 201@22 | 102" means 101 in cell 0,0, 201 in cell 2,2 and 102 in the bag.
    /// </summary>
    static string State =>
        string.Join(" ", Battlefield.Saved.CharacterGridDatas.OrderBy(static f => f.gridIndex.x * 5 + f.gridIndex.y)
            .Select(static f => $"{f.characterId}@{f.gridIndex.x}{f.gridIndex.y}")) + $" | {string.Join(" ", Bag)}";

    void Open(params int[] ids)
    {
        Bag.AddRange(ids);
        (GuideManager.Instance.guideData.guideStep, GuideManager.Instance.guideData.isGuideBag) = (6, true);
        // A merge into a fighter that isn't unlocked opens a window that presents him, which would
        // get in the way of the next drag.
        Battlefield.Saved.fightUserData.unlockCharacters.AddRange([102, 103, 202]);
        // The bag was changed behind the back of the screen, so the level is loaded again before
        // the bag opens.
        field.Restart("101;201", "101");
        field.Player.RunSeconds(1);
        field.Player.Tap("GameUI/btnBag");
        field.Player.RunSeconds(1);
    }

    /// <summary>
    /// Only active items count, so the numbers move up when a fighter leaves the bag. Look slots up
    /// again after each drop.
    /// </summary>
    SceneObject Slot(int slot) => field.Player.Find("GameUI/objBagList").Children.Where(static item => item.IsActive).ElementAt(slot);
    static Place At(GridCell cell) => LevelControl.I.GetGridPos(CampType.Player, cell);

    /// <summary>
    /// The wait lets the drop's animation end, so that the next drag finds everything in place.
    /// </summary>
    void Drag(Place from, Place to)
    {
        field.Player.Drag(from, to, 6);
        field.Player.RunSeconds(1.5f);
    }

    [Fact]
    public void A_drop_moves_swaps_or_merges()
    {
        Open(201, 101, 101, 202, 101);
        // An empty cell simply takes the fighter.
        Drag(Slot(0), At(free));
        Assert.Equal("101@00 201@01 201@22 | 101 101 202 101", State);
        // Slot 0 now holds 101, the same as the target, so both become 102.
        Drag(Slot(0), At(first));
        Assert.Equal("102@00 201@01 201@22 | 101 202 101", State);
        // 202 and 201 differ, so they swap: 201 takes over slot 1, not the end of the bag.
        Drag(Slot(1), At(second));
        Assert.Equal("102@00 202@01 201@22 | 101 201 101", State);
        // Inside the bag, equal fighters merge at the place of the target.
        Drag(Slot(0), Slot(2));
        Assert.Equal("102@00 202@01 201@22 | 201 102", State);
        // A merge also works from the field into the bag: 201 and 201 give 202 in slot 0.
        Drag(At(free), Slot(0));
        Assert.Equal("102@00 202@01 | 202 102", State);
        // Different fighters inside the bag don't swap; nothing changes.
        Drag(Slot(0), Slot(1));
        Assert.Equal("102@00 202@01 | 202 102", State);
        // Dragged from the field onto a different fighter in the bag, the two change places.
        Drag(At(first), Slot(0));
        Assert.Equal("202@00 202@01 | 102 102", State);
        Drag(At(first), At(free));
        Assert.Equal("202@01 202@22 | 102 102", State);
        // The kill leaves no chance to save on exit, so the last drop must have been saved
        // already.
        field.Player.KillAndRestartProgram();
        field.Player.Start(nameof(Proj_serka));
        field.Player.WaitFor<Proj_serka.Battle.GameUI>();
        Assert.Equal("202@01 202@22 | 102 102", State);
    }

    [Fact]
    public void When_the_field_is_full_new_fighters_go_into_the_bag_and_the_first_one_opens_its_explanation()
    {
        (GuideManager.Instance.guideData.guideStep, LevelManager.Instance.saveData.gold) = (6, 1_000_000);
        // Fifteen fighters fill all three rows of five, and no two are equal, so nothing on the
        // field can merge.
        field.Restart("101;102;103;104;105;106;107;108;201;202;203;204;205;206;207", "101");
        field.Player.Tap("GameUI/btnAddMove_Gold");
        field.Player.Tap("BagGuideUI/btnClose");
        field.Player.WaitUntil(static () => BagControl.I.IsOpenBag);
        field.Player.Tap("GameUI/btnCloseBag");
        // Starts at 1 because the purchase above has already put one fighter into the bag.
        for (var i = 1; i < ConfigMgr.Instance.settingConfig.Bag_Max; i++) field.Player.Tap("GameUI/btnAddMove_Gold");
        field.Player.RunSeconds(3);
        Assert.False(field.Player.IsOpen<Proj_serka.Guide.BagGuideUI>());
        Assert.Equal("Merge in the bag!", Advice);
        field.Player.Tap("GameUI/objFull");
        field.Player.WaitUntil(static () => BagControl.I.IsOpenBag);
        // With two equal fighters on the field, the advice changes from the bag to the field.
        field.Restart("101;101;103;104;105;106;107;108;201;202;203;204;205;206;207", "101");
        field.Player.WaitFor<Proj_serka.Battle.GameUI>();
        Assert.Equal("Full: merge!", Advice);
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.85f)]
    public void Repeated_presses_on_a_purchase_do_not_open_the_bag_that_it_has_filled(float pause)
    {
        (GuideManager.Instance.guideData.guideStep, GuideManager.Instance.guideData.isGuideBag) = (6, true);
        LevelManager.Instance.saveData.gold = 1_000_000;
        // One place is left: the first press fills the bag and the second one meets a full bag.
        Bag.AddRange(Enumerable.Repeat(101, ConfigMgr.Instance.settingConfig.Bag_Max - 1));
        field.Restart("101;102;103;104;105;106;107;108;201;202;203;204;205;206;207", "101");
        field.Player.RunSeconds(1);
        // The position is taken once, because a full bag replaces the button's action at this
        // spot: a tap there opens the bag.
        var button = ScriptedInput.GetScreenPosition(field.Player.Find("GameUI/btnAddMove_Gold"));
        for (var press = 0; press < 2; press++)
        {
            field.Player.Tap(button);
            field.Player.RunSeconds(pause);
        }
        // The second press came too soon after the purchase to be meant for the bag. After another
        // second without a press, the same tap must open it.
        Assert.Equal(("Merge in the bag!", false), (Advice, BagControl.I.IsOpenBag));
        field.Player.RunSeconds(1);
        field.Player.Tap(button);
        field.Player.WaitUntil(static () => BagControl.I.IsOpenBag);
    }

    string Advice => @field.Player.Find("GameUI/textFull").Get<Label>()!.Text;

    [Theory]
    [InlineData(720, 1280), InlineData(1080, 2400), InlineData(1536, 2048)]
    public void The_open_bag_covers_no_cell(int width, int height)
    {
        Screen.SetLogicalSize(width, height);
        Open();
        // The middle of the front edge of the row closest to the bag: the cell's centre, moved by
        // half a cell towards the viewer.
        var nearest = LevelControl.I.GetGridPos(CampType.Player, new(GameDefine.AreaSize.x - 1, 0)) - new Vector3(0, 0, GameDefine.GridSize.Y / 2);
        Assert.True(GameDefine.WorldPosToUI(nearest).Y > BagControl.I.BagBorderY);
        var panel = field.Player.Find("GameUI/objBagList").Parent!.RectTransform!;
        // The border that the code calculates must match the panel's real upper edge, to within
        // one unit.
        Assert.Equal(BagControl.I.BagBorderY, GameDefine.ScreenPointToLocalUI(panel.ToScreen(new(0, panel.Max.Y))).Y, 1f);
    }

    [Fact]
    public void Drags_still_work_in_a_level_that_was_reloaded_while_the_bag_was_open()
    {
        Open(201, 102);
        Drag(Slot(0), At(free));
        field.Restart("101;201", "101");
        field.Player.RunSeconds(1);
        // The bag was open before the reload. Were that state kept, drags on the field would be
        // judged by a bag that is no longer shown.
        Drag(At(first), At(free));
        Assert.Equal("201@01 101@22 | 102", State);
        field.Player.Tap("GameUI/btnBag");
        field.Player.RunSeconds(1);
        Drag(Slot(0), At(first));
        Assert.Equal("102@00 201@01 101@22 | ", State);
    }

    [Fact]
    public void A_fighter_dropped_on_the_closed_bag_goes_into_it_unless_he_is_the_last_one_or_it_is_full()
    {
        Open(101);
        field.Player.Tap("GameUI/btnCloseBag");
        field.Player.RunSeconds(1);
        Drag(At(second), "GameUI/btnBag");
        Assert.Equal("101@00 | 101 201", State);
        // 101 is now alone on the field, so he has to stay although the bag has room.
        Drag(At(first), "GameUI/btnBag");
        Assert.Equal("101@00 | 101 201", State);
        // Fills the bag to its limit; the restart brings a second fighter back, so only the full
        // bag can be the reason for a refusal.
        Bag.AddRange(Enumerable.Repeat(202, ConfigMgr.Instance.settingConfig.Bag_Max - Bag.Count));
        field.Restart("101;201", "101");
        field.Player.RunSeconds(1);
        Drag(At(second), "GameUI/btnBag");
        Assert.StartsWith("101@00 201@01 | 101 201 202", State);
    }

    [Fact]
    public void A_new_fighter_is_presented_after_the_drag_of_another_one_out_of_the_bag()
    {
        Open(101, 201);
        // Makes 102 new again, so the following merge has somebody to present.
        Battlefield.Saved.fightUserData.unlockCharacters.Remove(102);
        // Calls the player's Drag directly, without the pause of the helper, so that the next
        // touch begins before the presentation does.
        field.Player.Drag(Slot(0), At(first), 6);
        var touch = field.Player.Program.Touch;
        touch.Press(ScriptedInput.GetScreenPosition(Slot(0)));
        field.Player.RunSeconds(3);
        // While the finger holds a fighter, the window must wait, however long that takes.
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<Proj_serka.Shop.NewCharacterUI>());
        var target = LevelControl.I.LevelCamera.WorldToScreen(LevelControl.I.GetGridPos(CampType.Player, free));
        touch.Move(new(target.X, target.Y));
        // Gives the game frames to see the move before the release.
        field.Player.RunFrames(2);
        touch.Release(new(target.X, target.Y));
        field.Player.WaitFor<Proj_serka.Shop.NewCharacterUI>();
        Assert.Equal("102@00 201@01 201@22 | ", State);
    }

    [Fact]
    public void The_last_fighter_cannot_leave_the_field()
    {
        Open();
        // Two fighters are on the field, so the first may go. The second drag must then fail,
        // although the bag is open and nearly empty.
        Drag(At(first), field.Player.Find("GameUI/objBagList"));
        Assert.Equal("201@01 | 101", State);
        Drag(At(second), field.Player.Find("GameUI/objBagList"));
        Assert.Equal("201@01 | 101", State);
    }
}
