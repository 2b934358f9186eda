/*
 * Registers with the base class GameWindows how to prepare windows of this game that need more
 * than a plain start. With hands over a value for a window, and After a function that brings a
 * scripted player to the point where the window can be examined. These functions are static and
 * capture nothing, so they reach the game through its global objects.
 */
using Proj_rivo;
using Proj_rivo.Home;
using Proj_rivo.Player;
using Proj_rivo.Shop;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest;

sealed class StarConquestWindows : GameWindows
{
    public StarConquestWindows() : base("Proj_rivo")
    {
        With<HeroUnlockUI>(5);
        After<HerosDetailUI>(static player =>
        {
            player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
            GameModule.LocalData.UnlockHero(5);
            var gallery = GameModule.UI.Show<HerosDetailUI>();
            player.WaitFor<HerosDetailUI>();
            gallery.ShowHeroDetailInfo(5);
        });
        After<Proj_peloPauseUI>(static player =>
        {
            player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
            // Play returns once the fight is running, so the pause window opens over a live
            // battle.
            player.Play(3);
            GameModule.UI.Show<Proj_peloPauseUI>();
        });
        // Closing a result window leaves the level, which would close the play screen again.
        After<Proj_rivo.Battle.Proj_peloPlayUI>(static player =>
        {
            player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
            GameModule.UI.Show<Proj_rivo.Battle.Proj_peloPlayUI>();
        });
        // Plays the level after the highest one that a tool names: if that were 21, level 22.
        After<SkillUI>(static player => player.Play(Tool.All.Max(static tool => tool.Level) + 1));
        After<SerialActExitTipUI>(static player =>
        {
            GameModule.UI.Show<SerialActExitTipUI>();
            player.WaitFor<SerialActExitTipUI>();
            // The window pauses the game time, so it couldn't close. Change the state to continue.
            LevelControl.I.SetPlaySate(PlayStateEnum.StartUI, false);
        });
    }
}
