using System.Numerics;
using Gallery;

namespace Tests.Tools.Player;

public sealed class ScriptedPlayerTests
{
    static ScriptedPlayer PlayGallery()
    {
        PackedGames.EnsurePacked();
        var player = new ScriptedPlayer(program: folder => GalleryGame.Options(folder));
        player.WaitFor<HomeUI>();
        return player;
    }

    [Fact]
    public void Starts_a_game_by_its_card_and_finds_widgets_by_name()
    {
        PackedGames.EnsurePacked();
        using var player = new ScriptedPlayer();
        player.WaitUntil(static () => Scenes.FindAllComponents<GameCollection.GameCard>().Count > 0);
        Scenes.FindAllComponents<GameCollection.GameCard>()[0].mineGameName = GalleryGame.Name;
        player.StartGameByCard(GalleryGame.Name);
        player.Tap("btnCoins");
        player.WaitFor<CoinsUI>();
        player.Drag("CoinsUI/Coin 1", "CoinsUI/Chest");
        Assert.Equal("Coin 1 is home", HomeUI.Happened);
        player.Tap("CoinsUI/btnClose");
        player.WaitUntil(() => !player.IsOpen<CoinsUI>());
        player.Tap("Levels");
        player.Tap("LevelsUI/Level 7/Text");
        Assert.Equal("Level 7", HomeUI.Happened);
    }

    [Fact]
    public void Can_only_press_widgets_that_are_visible_uncovered_and_enabled()
    {
        using var player = PlayGallery();
        player.Tap("Buttons");
        var buttons = player.WaitFor<ButtonsUI>();
        Fails("'HomeUI/btnLevels' is covered by 'ButtonsUI/", "HomeUI/btnLevels");
        Fails("'Asleep' is disabled", "Asleep");
        Fails("'btnShop' isn't there. Open windows: HomeUI, ButtonsUI.", "btnShop");
        Fails("is covered by 'ButtonsUI/", Camera.Main!.Object.Position + Camera.Main.Object.Forward);
        buttons.Get("buttons").SetActive(false);
        Fails("'Fight' is hidden because 'ButtonsUI/", "Fight");

        void Fails(string reason, Place place) => Assert.Contains(reason, Assert.Throws<PlayFailedException>(() => player.Tap(place)).Reason);
    }

    [Fact]
    public void Logged_errors_and_timeouts_throw_with_the_log()
    {
        using var player = PlayGallery();
        Log.Info("The last words");
        var vain = Assert.Throws<PlayFailedException>(() => player.WaitUntil(() => HomeUI.Happened == "A miracle", 1));
        Assert.Contains("A miracle", vain.Reason);
        Assert.Contains("The last words", vain.Message);

        Scheduler.RunAfter(0.5, () => Log.Error("A fault"));
        Assert.EndsWith("A fault", Assert.Throws<PlayFailedException>(() => player.RunSeconds(1)).Reason);
        player.RunSeconds(1);
        player.AllowError("fault");
        Log.Error("A fault");
        player.RunSeconds(1);
    }

    [Fact]
    public void Changes_are_saved_when_the_program_closes_but_lost_when_it_is_killed()
    {
        PackedGames.EnsurePacked();
        using var player = new ScriptedPlayer();
        player.Start("small_game");
        UserDataPrefs.SetString("Kept", "1");
        player.RestartProgram();
        player.Start("small_game");
        Assert.Equal("1", UserDataPrefs.GetString("Kept"));
        UserDataPrefs.SetString("Kept", "2");
        player.KillAndRestartProgram();
        player.Start("small_game");
        Assert.Equal("1", UserDataPrefs.GetString("Kept"));
    }
}
