/*
 * Checks how the purchase buttons turn into video buttons when the gold runs out, and what
 * protects a player who is tapping quickly from starting a video by accident. StartWithGoldFor
 * gives the gold for an exact number of purchases, after which the tests tap and look at
 * Intermission.IsOn, which tells whether a video is running.
 */
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

/// <summary>The video buttons that replace the purchases for a player without gold.</summary>
public sealed class FreeFighterTests : IDisposable
{
    const string Buy = "GameUI/btnAddMove_Gold", Get = "GameUI/btnAddMove_AD", GetOther = "GameUI/btnAddUnMove_AD";

    readonly Battlefield battlefield = new("101", "101");

    ScriptedPlayer Player => battlefield.Player;

    public void Dispose() => battlefield.Dispose();

    /// <summary>
    /// Each purchase costs the next row of the price table, so the gold is the sum of the first
    /// rows: three fighters need the costs of rows 1 to 3, and 0 gives no gold. It has to be set
    /// before Restart.
    /// </summary>
    void StartWithGoldFor(int fighters)
    {
        (GuideManager.Instance.guideData.guideStep, GuideManager.Instance.IsGuideSupply) = ((int)GuideStep.End, true);
        LevelManager.Instance.saveData.gold = ConfigMgr.Instance.dicCharacterPurchase.Values.Take(fighters).Sum(static row => row.cost);
        battlefield.Restart("101", "101");
        Player.WaitFor<GameUI>();
        Player.RunSeconds(1);
    }

    [Theory]
    [InlineData(0.2f, 12)]
    [InlineData(0.85f, 5)]
    public void Repeated_presses_on_a_purchase_start_no_video_until_the_player_has_paused(float pause, int presses)
    {
        StartWithGoldFor(3);
        // The position is stored because the video button appears at the same place once the gold
        // is spent. A path would no longer hit what the finger hits.
        var button = ScriptedInput.GetScreenPosition(Player.Find(Buy));
        for (var press = 0; press < presses; press++)
        {
            Player.Tap(button);
            Player.RunSeconds(pause);
        }
        // One fighter from the start and three purchases make four. The remaining presses have
        // landed on the video button and must have been ignored.
        Assert.Equal((4, false), (Battlefield.Saved.CharacterGridDatas.Count, Intermission.IsOn));
        // Together with the last pause this is longer than either tested pause, so the next press
        // counts as intended.
        Player.RunSeconds(1);
        Player.Tap(button);
        Player.WaitUntil(static () => Intermission.IsOn);
    }

    [Fact]
    public void A_player_who_keeps_pressing_the_free_fighter_gets_him_after_three_seconds()
    {
        StartWithGoldFor(1);
        var button = ScriptedInput.GetScreenPosition(Player.Find(Buy));
        // The first press spends the gold, and the others go to the video button. Nine presses at
        // 0.4 seconds last 3.6 seconds, just more than the three seconds after which persistence
        // is accepted.
        for (var press = 0; press < 9 && !Intermission.IsOn; press++)
        {
            Player.Tap(button);
            Player.RunSeconds(0.4f);
        }
        Assert.True(Intermission.IsOn);
    }

    [Fact]
    public void After_a_purchase_the_free_fighters_of_other_types_are_available_at_once()
    {
        StartWithGoldFor(1);
        Player.Tap(Buy);
        // No pause here, because the protection applies only to the button that has just been used
        // for a purchase.
        Player.Tap(GetOther);
        Player.WaitUntil(static () => Intermission.IsOn);
    }

    [Fact]
    public void After_two_free_fighters_the_button_says_when_there_are_more()
    {
        StartWithGoldFor(0);
        // Counts two videos without playing them, which uses up what is allowed before the next
        // fight.
        InsertControl.I.IncrementFighterVideos();
        InsertControl.I.IncrementFighterVideos();
        LevelManager.Instance.ChangeGold(1);
        Player.Tap(Get);
        Player.WaitUntil(static () => Scenes.Find("Toasts")?.GetInDescendants<Label>()?.Text == "More free fighters after the next fight");
        Player.RunSeconds(1);
        // The message must replace the video, not precede it.
        Assert.False(Intermission.IsOn);
    }
}
