using System.Collections;
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.GameState;

namespace Photos;

/// <summary>Prepares the screenshot of grid-fight: both halves of the board are full, and the fighters have just met.</summary>
sealed class GridBattle : IBattle
{
    const int Level = 30;
    const float Seconds = 3;
    const long StartGold = 20000;
    const string Enemies = "205;302;204;303;206;104;105;103;106;102;103;106;105;104;107";
    static readonly int[] mine = [105, 107, 106, 104, 105, 103, 305, 106, 304, 104, 204, 206, 205, 207, 203];

    public string Game => nameof(Proj_serka);

    public IEnumerator PlayToScreenshot()
    {
        while (GameStateControl.I.gameState != GameState.Ready) yield return null;
        yield return Wait.Seconds(1);
        // Mark all lessons and gifts as done, so that none of them covers the fight.
        var guide = GuideManager.Instance.guideData;
        (guide.guideStep, guide.isGuideSupply, guide.isGuideBag, guide.isGiveAssassinType) = ((int)GuideStep.End, true, true, true);
        ConfigMgr.Instance.dicLevel[Level].enemyConfig = Enemies;
        LevelManager.Instance.saveData.levelId = Level;
        // A player with little gold is offered a supply, whose runner would cross the fight.
        LevelManager.Instance.ChangeGold(StartGold);
        var fighters = FightManager.Instance.CharacterGridDatas;
        fighters.Clear();
        for (var i = 0; i < mine.Length; i++) fighters.Add(new(mine[i], new(i / GameDefine.AreaSize.y, i % GameDefine.AreaSize.y)));
        LevelControl.I.Relax_ReStart();
        while (GameStateControl.I.gameState != GameState.Ready || GameFrameEntry.GetModule<UIModule>().GetUI<GameUI>() is not { gameObject: not null })
            yield return null;
        yield return Wait.Seconds(1);
        LevelControl.I.Relax_Start();
        yield return Wait.Seconds(Seconds);
    }
}
