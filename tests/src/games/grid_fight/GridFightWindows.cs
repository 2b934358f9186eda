/*
 * Describes to the common window check what grid-fight needs: a step to run after GameUI has
 * opened, which ends the guide, raises the level and adds gold, and the arguments for windows that
 * can't open without one.
 */
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Guide;
using Proj_serka.Shop;

namespace Tests.Games.GridFight;

sealed class GridFightWindows : GameWindows
{
    public GridFightWindows() : base("Proj_serka")
    {
        // Show the play screen with all types of fighters that it can sell.
        After<GameUI>(static player =>
        {
            GuideManager.Instance.guideData.guideStep = (int)GuideStep.End;
            LevelManager.Instance.saveData.levelId = ConfigMgr.Instance.settingConfig.Assassin_OpenLevel;
            LevelManager.Instance.ChangeGold(1_000_000);
        });
        With<ReliveUI>(5f);
        With<NewCharacterUI>(107);
        With<NewMapUI>(2);
        With<OfflineUI>(1200L);
        With<SupplyUI>(1200L);
    }
}
