using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

/// <summary>The video buttons that replace the purchases for a player without gold.</summary>
public sealed class FreeFighterTests : IDisposable
{
    const string Buy = "GameUI/btnAddMove_Gold", Get = "GameUI/btnAddMove_AD";

    readonly Battlefield battlefield = new("101", "101");

    ScriptedPlayer Player => battlefield.Player;

    public void Dispose() => battlefield.Dispose();

    void StartWithGoldFor(int fighters)
    {
        (GuideManager.Instance.guideData.guideStep, GuideManager.Instance.IsGuideSupply) = ((int)GuideStep.End, true);
        LevelManager.Instance.saveData.gold = ConfigMgr.Instance.dicCharacterPurchase.Values.Take(fighters).Sum(static row => row.cost);
        battlefield.Restart("101", "101");
        Player.WaitFor<GameUI>();
        Player.RunSeconds(1);
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.85f)]
    public void Repeated_presses_on_a_purchase_buy_fighters_but_start_no_video(float pause)
    {
        StartWithGoldFor(3);
        var button = ScriptedInput.GetScreenPosition(Player.Find(Buy));
        for (var press = 0; press < 12; press++)
        {
            Player.Tap(button);
            Player.RunSeconds(pause);
        }
        Assert.Equal(4, Battlefield.Saved.CharacterGridDatas.Count);
        Assert.False(Intermission.IsOn);
        Player.RunSeconds(1.1f);
        Player.Tap(Get);
        Player.WaitUntil(static () => Intermission.IsOn);
    }

    [Fact]
    public void After_two_free_fighters_the_button_says_when_there_are_more()
    {
        StartWithGoldFor(0);
        InsertControl.I.IncrementFighterVideos();
        InsertControl.I.IncrementFighterVideos();
        LevelManager.Instance.ChangeGold(1);
        Player.Tap(Get);
        Player.WaitUntil(static () => Scenes.Find("Toasts")?.GetInDescendants<Label>()?.Text == "More free fighters after the next fight");
        Player.RunSeconds(1);
        Assert.False(Intermission.IsOn);
    }
}
