/*
 * Lets the player win, buy or receive something, kills the program a chosen time later and
 * compares what the restarted game holds with what was due. Possessions puts the saved data into
 * one text, which KillAndCompare checks across the kill; tests of single amounts read the counters
 * directly. Battles aren't fought: Win sets the victory state and waits for the result window,
 * where TakeGold collects the reward. Expected values have to be read before the kill.
 */
using Proj_rivo;
using Proj_rivo.Battle;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest;

/// <summary>Kills the program at different moments. After a restart, each reward must have been saved exactly once.</summary>
public sealed class CrashTests : IDisposable
{
    /// <summary>A level without a lesson.</summary>
    const int Level = 30;

    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Fetched anew at each access, so that after a restart the values come from the data manager
    /// then in use.
    /// </summary>
    static LocalDataManager Save => GameModule.LocalData;

    /// <summary>Includes the gold that is still flying to the gold display.</summary>
    static string Possessions =>
        $"level {Save.LevelID}, gold {Save.goldNum + Save.OwedGold}, " +
        $"tools {Save.iceNum} {Save.supportNum} {Save.upgradeNum} {Save.toolNum4} {Save.toolNum5}, " +
        $"upgrades {Save.level_normal} {Save.level_defense} {Save.level_attack}, " +
        $"skins {string.Join(" ", Save.dic_playerskin.Values.Where(static skin => skin.isUnlock).Select(static skin => skin.skinId).Order())}";

    /// <summary>
    /// An argument such as Possessions is evaluated before the call and so before the kill. The
    /// moment stands on both sides only to name the failing case.
    /// </summary>
    void KillAndCompare(string expected, string moment)
    {
        player.KillAndRestartProgram();
        player.EnterHome();
        Assert.Equal($"{moment}: {expected}", $"{moment}: {Possessions}");
    }

    [Fact]
    public void A_battle_and_its_gold_survive_a_crash_at_any_moment()
    {
        player.EnterHome();
        Save.LevelID = Level;
        // Mark all heroes as seen, because their announcement would cover the result window.
        foreach (var (id, hero) in Save.dic_heroData)
        {
            Save.UnlockHero(id);
            hero.isNew = false;
        }
        Save.OnSave();
        var before = Possessions;
        player.Enter(Level);
        player.RunSeconds(3);
        KillAndCompare(before, "in the battle");

        // Frames after the press that takes the gold. -1 stands for a crash before the press.
        foreach (var frames in (int[])[-1, 1, 20, 45, 60, 75, 100, 150])
        {
            player.Enter(Level);
            Win();
            // Taken as soon as the result window is open, because the reward must be saved with
            // the victory and not with the press. The press only turns owed gold into owned gold,
            // so the sum has to stay the same however many frames follow.
            var result = Possessions;
            Assert.StartsWith($"level {Level + 1},", result);
            if (frames > 0)
            {
                TakeGold();
                player.RunFrames(frames);
            }
            KillAndCompare(result, $"{frames} frames after the press");
        }
    }

    [Fact]
    public void What_a_video_has_paid_for_survives_a_crash()
    {
        // The settings must be written before the restart, so that the new program finds them.
        Directory.CreateDirectory(player.DataFolder + "/SDK");
        File.WriteAllText(player.DataFolder + "/SDK/Settings.json", "{\"SkipsAds\": true}");
        player.RestartProgram();
        player.Play(4);
        // Raise the upgrade level of normal soldiers above 1, so that the upgrade lesson isn't shown.
        Save.level_normal = 2;
        Win();
        player.RunSeconds(1);
        var (gold, offered) = (Save.goldNum, int.Parse(player.Find("txt_moreGold").Get<Label>()!.Text));
        player.Tap("btn_moreGold");
        // Read again after the press, because the amount on offer can have changed since the first
        // reading.
        offered = int.Parse(player.Find("txt_moreGold").Get<Label>()!.Text);
        player.WaitUntil(() => Save.OwedGold == offered, 2, "the video's answer");
        // The kill comes shortly after the gold was noted as owed. After the restart, goldNum
        // alone must hold the full sum, so the debt has to be settled by then.
        player.RunFrames(10);
        KillAndCount(gold + offered);

        player.WaitFor<Proj_rivo.Home.Proj_peloStartUI>();
        player.Tap("objSkinUnSelected");
        player.WaitFor<Proj_rivo.Shop.ShopUI>();
        player.RunSeconds(1);
        player.Tap("btn_addGold");
        player.WaitUntil(static () => Save.OwedGold > 0, 2, "the video's answer");
        player.RunFrames(30);
        KillAndCount(gold + offered + 50);

        // From this level on, the defeat window offers a tool.
        player.Play(8);
        LevelControl.I.SetPlaySate(PlayStateEnum.Defeat, false);
        player.WaitFor<Proj_peloFailUI>();
        player.RunSeconds(1.2f);
        var tools = Tools();
        player.Tap("Take");
        player.WaitUntil(() => Tools() == tools + 2, 2, "the video's answer");
        player.KillAndRestartProgram();
        player.EnterHome();
        Assert.Equal(tools + 2, Tools());

        // Adds up three kinds of tools, so the test needn't know which of them the defeat window
        // gives.
        static int Tools() => Save.iceNum + Save.upgradeNum + Save.toolNum4;

        void KillAndCount(int expected)
        {
            player.KillAndRestartProgram();
            player.EnterHome();
            Assert.Equal(expected, Save.goldNum);
        }
    }

    [Fact]
    public void A_gift_is_offered_again_until_it_is_taken()
    {
        player.Play(7);
        Win();
        TakeGold();
        player.WaitUntil(() => player.Find("btn_open").IsActive, 5, "the gift");
        // Killed with the gift in sight but not opened, so it must come back after the next level.
        // Once it has been received, level 9 leads straight home.
        player.KillAndRestartProgram();
        player.Play(8);
        Win();
        TakeGold();
        player.WaitUntil(() => player.Find("btn_open").IsActive, 5, "the gift again");
        var skins = Skins();
        player.Tap("btn_open");
        player.WaitUntil(() => player.Find("btn_receive").IsActive, 5);
        player.RunSeconds(1);
        player.Tap("btn_receive");
        Assert.Equal(skins + 1, Skins());
        player.KillAndRestartProgram();
        player.Play(9);
        Win();
        TakeGold();
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI, 5, "the way home without another gift");

        static int Skins() => Save.dic_playerskin.Values.Count(static skin => skin.isUnlock);
    }

    void Win()
    {
        LevelControl.I.SetPlaySate(PlayStateEnum.Victory, false);
        player.WaitUntil(player.IsOpen<Proj_peloOverUI>);
    }

    void TakeGold() => player.Tap(player.Find("btn_normalGold2").IsActive ? "btn_normalGold2" : "btn_normalGold");

    [Fact]
    public void Purchases_and_upgrades_survive_a_crash_right_after_the_press()
    {
        player.EnterHome();
        (Save.LevelID, Save.goldNum) = (Level, 5000);
        // Unlock the heroes without announcing them.
        foreach (var hero in Save.dic_heroData.Values) hero.isUnlock = true;
        Save.OnSave();
        player.WaitFor<Proj_rivo.Home.Proj_peloStartUI>();
        player.Tap("objOtherUnSelected");
        player.WaitFor<Proj_rivo.Home.MainTabItemUI>();
        player.Tap("btn_ice");
        KillAndCompare(Possessions, "a tool");

        player.WaitFor<Proj_rivo.Home.Proj_peloStartUI>();
        player.Tap("objHeroUnSelected");
        player.WaitFor<Proj_rivo.Shop.UpgradeUI>();
        // Taken before the press to prove that the upgrade changed something. Without this, the
        // comparison after the kill would also pass if the tap had no effect.
        var poorer = Possessions;
        player.Tap("UpgradeUI/btn_upgrade");
        Assert.NotEqual(poorer, Possessions);
        KillAndCompare(Possessions, "an upgrade");
    }
}
