using System.Collections;
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.GameState;

namespace Bench;

/// <summary>A large battle of grid-fight: 15 fighters on each side, who can't be defeated.</summary>
sealed class GridBattle : IBattle
{
    const int Endless = 100_000_000;
    const string Enemies = "203;203;203;203;203;303;103;303;103;303;103;103;103;103;103";
    static readonly int[] mine = [103, 103, 103, 103, 103, 303, 103, 303, 103, 303, 203, 203, 203, 203, 203];

    int health;

    public string Name => "grid";
    public string Game => nameof(Proj_serka);

    /// <summary>Whether no fighter was hit since this property was last read.</summary>
    public bool IsCalm
    {
        get
        {
            var before = health;
            health = 0;
            foreach (var fighter in FightControl.I.GetCharactersByCamp(CampType.Player, true)) health += fighter.HP;
            foreach (var fighter in FightControl.I.GetCharactersByCamp(CampType.Enemy, true)) health += fighter.HP;
            return health == before;
        }
    }

    public IEnumerator PrepareLevel()
    {
        while (GameStateControl.I.gameState != GameState.Ready) yield return null;
        for (var i = 0; i < 60; i++) yield return null;
        foreach (var row in ConfigMgr.Instance.dicCharacter.Values) row.HP = Endless / 10;
        // Mark all lessons and gifts as done, so that none of them covers the fight.
        var guide = GuideManager.Instance.guideData;
        (guide.guideStep, guide.isGuideSupply, guide.isGuideBag, guide.isGiveAssassinType) = ((int)GuideStep.End, true, true, true);
        const int level = 30;
        ConfigMgr.Instance.dicLevel[level].enemyConfig = Enemies;
        LevelManager.Instance.saveData.levelId = level;
        var fighters = FightManager.Instance.CharacterGridDatas;
        fighters.Clear();
        for (var i = 0; i < mine.Length; i++) fighters.Add(new(mine[i], new(i / GameDefine.AreaSize.y, i % GameDefine.AreaSize.y)));
    }

    public void StartLevel() => LevelControl.I.Relax_ReStart();
    // Wait for GameUI, too, which opens slightly later than the fighters appear. Otherwise it would stay open in the fight, where players never see it.
    public bool IsPlaying =>
        GameStateControl.I.gameState == GameState.Ready && GameFrameEntry.GetModule<UIModule>().GetUI<GameUI>() is { gameObject: not null };
    public void StartLargeFight() => LevelControl.I.Relax_Start();
    public void ReplaceLostTroops() { }
}
