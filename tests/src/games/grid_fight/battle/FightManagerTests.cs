/*
 * Checks merges, prices and purchases against the managers and tables of a running game. Each test
 * that needs the game opens a Battlefield with a line-up, changes the save or the loaded tables,
 * and reads the result from the same singletons. The last test needs no game, as it compares the
 * entries of CharacterFamily.All with each other.
 */
using Proj_serka;
using Proj_serka.Fight;
using Proj_serka.Shop;

namespace Tests.Games.GridFight;

/// <summary>Purchases and merges of fighters in the real game.</summary>
public sealed class FightManagerTests
{
    [Fact]
    public void Two_equal_fighters_become_one_who_lands_before_he_is_presented()
    {
        using var field = new Battlefield("101;0;0;0;101", "101");
        var (from, to) = (new GridCell(0, 0), new GridCell(0, 4));
        field.Player.Drag(At(from), At(to));
        // Two frames are enough for the save to hold the merged fighter, but too few for his
        // presentation to open.
        field.Player.RunFrames(2);
        var entry = Assert.Single(Battlefield.Saved.CharacterGridDatas);
        Assert.Equal((102, to), (entry.characterId, entry.gridIndex));
        Assert.False(field.Player.IsOpen<NewCharacterUI>());
        var born = Assert.Single(Battlefield.PlayerFighters);
        // A fight can start before the merged fighter has landed.
        LevelControl.I.Relax_Start();
        field.Player.RunFrames();
        Assert.True(born.CharacterObject.IsActive && born.ActiveUpdate);
        // The start of the fight must put him into his cell, wherever he was on his way down.
        Assert.InRange(System.Numerics.Vector3.Distance(born.CharacterObject.Position, At(to)), 0, 0.1f);

        static System.Numerics.Vector3 At(GridCell cell) => LevelControl.I.GetGridPos(CampType.Player, cell);
    }

    [Fact]
    public void Each_type_has_its_own_price_which_rises_beyond_the_price_list()
    {
        using var field = new Battlefield("101", "101");
        var (saved, prices) = (Battlefield.Saved, ConfigMgr.Instance.dicCharacterPurchase);
        var last = prices.Values.Last();
        ConfigMgr.Instance.dicLevel[Battlefield.PlainLevel].characterCostMul = 1.5;
        Assert.Equal((long)(prices[1].cost * 1.5), saved.GetCharacterCost(CharacterType.UnMovableAttacker));
        // The counter holds past purchases, so the next one is three rows beyond the list. If the
        // last id is 130, the counter is 132 and purchase 133 costs the last price plus three
        // times the growth.
        saved.fightUserData.movePurchase = last.id + 2;
        Assert.Equal((long)((last.cost + 3 * ConfigMgr.Instance.settingConfig.Character_BuyGrow) * 1.5), saved.GetCharacterCost(CharacterType.MovableAttacker));
        // The raised counter of the movable fighters must not affect this type, which still pays
        // the first price.
        Assert.Equal((long)(prices[1].cost * 1.5), saved.GetCharacterCost(CharacterType.Assassin));
    }

    /// <summary>The total price decides which save continues after two devices were played at once.</summary>
    [Fact]
    public void Every_further_fighter_raises_the_total_price_even_beyond_the_price_list()
    {
        using var field = new Battlefield("101", "101");
        // A fighter with nine stars was merged from 256, and the price list has 130 rows.
        int[][] richer = [[], [101], [201], [101, 201], [102, 201], [109, 201], [109, 201, 101], [109, 209, 101]];
        var prices = richer.Select(static fighters => FightManager.GetTotalPrice(null, fighters)).ToArray();
        // The line-ups are listed from cheapest to dearest, so sorting their prices must change
        // nothing. Equal neighbours would pass here, which is why the next line limits them to a
        // single pair: eight prices with seven different values.
        Assert.Equal(prices.Order(), prices);
        Assert.Equal(prices.Length - 1, prices.Distinct().Count());
    }

    [Fact]
    public void Gold_buys_for_the_grid_then_for_the_bag_and_is_kept_when_both_are_full()
    {
        // Fourteen of the fifteen cells are taken, which leaves 2,4 for the first purchase.
        using var field = new Battlefield("101;101;101;101;101;101;101;101;101;101;101;101;101;101", "101");
        var (saved, level) = (Battlefield.Saved, LevelManager.Instance);
        level.ChangeGold(1_000_000);
        // The loop runs once more than the bag has places: the first fighter goes to the grid and
        // the others fill the bag.
        for (var i = 0; i <= ConfigMgr.Instance.settingConfig.Bag_Max; i++) saved.PurchasePlayerCharacterByGold(CharacterType.UnMovableAttacker);
        Assert.Equal((15, ConfigMgr.Instance.settingConfig.Bag_Max), (saved.CharacterGridDatas.Count, level.BagCharacterIds.Count));
        Assert.Equal(new(201, new(2, 4)), (saved.CharacterGridDatas[^1].characterId, saved.CharacterGridDatas[^1].gridIndex));
        var gold = level.saveData.gold;
        saved.PurchasePlayerCharacterByGold(CharacterType.UnMovableAttacker);
        Assert.Equal((gold, 15), (level.saveData.gold, saved.CharacterGridDatas.Count));
    }

    [Fact]
    public void A_type_without_fighters_is_logged_and_costs_no_gold()
    {
        using var field = new Battlefield("101", "101");
        var (tables, level) = (ConfigMgr.Instance, LevelManager.Instance);
        // Loops over a copy, because rows are removed from the table meanwhile.
        foreach (var (id, row) in tables.dicCharacter.ToArray())
            if (row.type == (int)CharacterType.Assassin) tables.dicCharacter.Remove(id);
        // With this type, no skill can be found for 201, which gives LogMissingData a second kind
        // of gap to report.
        tables.dicSkill[tables.dicCharacter[201].skillIds[0]].type = 99;
        level.ChangeGold(1_000_000);
        var gold = level.saveData.gold;
        Battlefield.Saved.PurchasePlayerCharacterByGold(CharacterType.Assassin);
        Assert.Equal((gold, 0), (level.saveData.gold, Battlefield.Saved.fightUserData.assassinPurchase));

        field.Player.AllowError("The fighter type ");
        using var log = new LogLines();
        CharacterFamily.LogMissingData();
        Assert.Contains(log, static line => line.Contains("The fighter type Assassin is missing fighters of the type 3"));
        Assert.Contains(log, static line => line.Contains("The fighter type UnMovableAttacker is missing a skill for 201"));
    }

    /// <summary>Catches a type of fighters that was added as a copy of another one and still shares some of its values.</summary>
    [Fact]
    public void No_two_types_share_a_counter_a_button_or_a_text()
    {
        var record = new FightUserData();
        // Purchases returns a reference to a field of the record. If two types shared a field, the
        // later number would replace the earlier one, and the comparison below would read 1, 1
        // instead of 0, 1.
        foreach (var (i, family) in CharacterFamily.All.Index()) family.Purchases(record) = i;
        Assert.Equal(Enumerable.Range(0, CharacterFamily.All.Length), CharacterFamily.All.Select(family => family.Purchases(record)));
        foreach (var fact in (Func<CharacterFamily, object>[])[f => f.Type, f => f.Button, f => f.Tab, f => f.TitleKey, f => f.StyleKey, f => f.EnemyStyleKey])
            Assert.Distinct(CharacterFamily.All.Select(fact));
    }
}
