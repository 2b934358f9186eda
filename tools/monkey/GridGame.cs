/*
 * Connects the random test to a game in which fighters stand in the cells of a grid and can be
 * merged. Run fills a new save through SetRandomProgress, then alternates between random touches,
 * aimed by ChooseRandomPointOnField, and sensible steps from PlayStepAndCheckForEnd. Between steps
 * it reads Fault and Possessions to find invalid states and lost progress. Nearly all state lives
 * in the game's own singletons, so these members need a started game; only hasFought is kept here.
 */
using Proj_serka;
using Proj_serka.Fight;
using Proj_serka.GameState;
using Proj_serka.Battle;

namespace Monkeys;

sealed class GridGame : IGame
{
    const int Rows = 3, Columns = 5;

    /// <summary>Buttons that lead to the next battle. The first one that is visible is pressed.</summary>
    static readonly string[] waysOn =
    [
        "NewBtnNext", "NewBtnFasle", "btnNext", "btnContinue", "btnClose", "btnGet", "btnCloseBag", "btnStay", "btnTrue", "btnStart",
        "btnAddUnMove_Gold", "btnAddMove_Gold",
    ];

    /// <summary>
    /// Set while a battle is running and cleared when its result window is counted, so that a
    /// window that stays open ends only one battle.
    /// </summary>
    bool hasFought;

    public string Folder => nameof(Proj_serka);

    static List<CharacterGridData> Field => FightManager.Instance.CharacterGridDatas;
    static LevelData Saved => LevelManager.Instance.saveData;

    /// <summary>
    /// Replaces the field but only appends to the bag, so the bag stays within Bag_Max only if it
    /// was empty before.
    /// </summary>
    public void SetRandomProgress(Random dice, bool isLate)
    {
        GuideManager.Instance.guideData.guideStep = (int)GuideStep.End;
        Saved.gold = dice.Next(3) switch { 0 => 0, 1 => dice.Next(900), _ => 5_000_000 };
        var level = isLate ? dice.Next(8, 100) : dice.Next(2, 12);
        // Levels 2 to 9 give 1, level 35 gives 4, and levels from 70 give 8.
        var stars = Math.Clamp(level / 10 + 1, 1, 8);
        Field.Clear();
        // Shuffling the cell numbers gives 1 to 15 different cells, so the field is never empty
        // and no cell is used twice. Cell 7 becomes row 1, column 2.
        foreach (var cell in Enumerable.Range(0, Rows * Columns).OrderBy(_ => dice.Next()).Take(dice.Next(1, Rows * Columns + 1)).ToList())
            Field.Add(new(PickFighterId(), new(cell / Columns, cell % Columns)));
        for (var i = dice.Next(ConfigMgr.Instance.settingConfig.Bag_Max + 1); i > 0; i--) Saved.BagCharacterIds.Add(PickFighterId());
        var known = FightManager.Instance.fightUserData.unlockCharacters;
        known.Clear();
        known.AddRange(dice.Next(2) == 0 ? ConfigMgr.Instance.dicCharacter.Keys : [101, 201]);
        LevelManager.Instance.SetLevelId(level);

        // Builds ids from 101 to 308: a random hundred from 1 to 3 plus a number up to stars, for
        // example 203.
        int PickFighterId() => dice.Next(1, 4) * 100 + dice.Next(1, stars + 1);
    }

    /// <summary>The value of all fighters, counted in fighters with one star. Merging two fighters doesn't change it.</summary>
    static long Worth => Field.Select(static fighter => fighter.characterId).Concat(Saved.BagCharacterIds)
        .Sum(static id => 1L << ConfigMgr.Instance.dicCharacter[id].stars - 1);

    /// <summary>
    /// Run compares two of these lists by position, so the order and number of entries must not
    /// depend on the game's state. Gold isn't marked as lasting, because it may be spent.
    /// </summary>
    public IEnumerable<Possession> Possessions =>
    [
        new("level", Saved.levelId, Lasts: true), new("fighters", Worth, Lasts: true), new("gold", Saved.gold),
        new("known fighters", FightManager.Instance.fightUserData.unlockCharacters.Count, Lasts: true), new("maps", Saved.UnloadMaps.Count, Lasts: true),
    ];

    public string? Fault
    {
        get
        {
            if (Saved.gold < 0) return $"negative gold: {Saved.gold}";
            if (Field.Count == 0) return "no fighters on the field";
            if (Field.DistinctBy(static fighter => fighter.gridIndex).Count() < Field.Count) return "two fighters in one cell";
            if (Saved.BagCharacterIds.Count > ConfigMgr.Instance.settingConfig.Bag_Max) return "more fighters in the bag than it can hold";
            // The figures can only be compared with the save once the level and its window are
            // ready; until then there is no fault.
            if (!GridLevel.IsReady || GameFrameEntry.GetModule<UIModule>().GetUI<GameUI>() is not { IsReady: true }) return null;
            var figures = FightControl.I.GetCharactersByCamp(CampType.Player, true).Count;
            return figures == Field.Count ? null : $"{figures} figures for {Field.Count} fighters";
        }
    }

    public Vector2? ChooseRandomPointOnField(Random dice)
    {
        if (!GridLevel.IsReady || LevelControl.I.LevelCamera is not { IsAlive: true } camera || Field.Count == 0) return null;
        // A third of the points lie in any cell, even an empty one, so that fighters are also
        // dropped or sought there. The others lie on a fighter.
        var cell = dice.Next(3) == 0 ? new(dice.Next(Rows), dice.Next(Columns)) : Field[dice.Next(Field.Count)].gridIndex;
        var point = camera.WorldToScreen(LevelControl.I.GetGridPos(CampType.Player, cell));
        return new(point.X, point.Y);
    }

    public bool PlayStepAndCheckForEnd(Hand hand)
    {
        if (hasFought && (IsWindowOpen<VictoryUI>() || IsWindowOpen<FailUI>()))
        {
            hasFought = false;
            return true;
        }
        if (GameStateControl.I.gameState == GameState.Start && LevelControl.I.ActiveUpdate)
        {
            hasFought = true;
            // A time scale of 0 would keep the battle from ending, so close the window that may
            // have paused it.
            if (Clock.TimeScale == 0) hand.TryPressFirstVisible("btnContinue", "btnClose");
            hand.Player.RunSeconds(1);
        }
        // Drag a fighter as the guide's arrow shows, unless a window covers the arrow.
        else if (Arrow is { } arrow && !Hand.FindPressableTargets()
            .Exists(static target => target.Name is "btnClose" or "btnNext" or "btnContinue" or "btnGet"))
        {
            hand.DragFinger("arrow", arrow.From, arrow.To);
            hand.Player.RunSeconds(1.2f);
        }
        else hand.TryPressFirstVisible(waysOn);
        return false;
    }

    /// <summary>
    /// Runs from the lower to the upper edge of the arrow's image, or is null if the window or an
    /// active arrow is missing.
    /// </summary>
    static (Vector2 From, Vector2 To)? Arrow =>
        GameFrameEntry.GetModule<UIModule>().GetUI<GameUI>()?.gameObject?.Get<Outlets>()?.Find("imgArrow") is { IsActive: true, RectTransform: { } area }
            ? (area.ToScreen(new(0, area.Min.Y)), area.ToScreen(new(0, area.Max.Y))) : null;

    static bool IsWindowOpen<T>() where T : BaseUI => GameFrameEntry.GetModule<UIModule>().GetUI<T>() != null;

    public string State =>
        $"level {Saved.levelId}, {GameStateControl.I.gameState}, time x {Clock.TimeScale}, "
        + $"windows {string.Join(' ', GameFrameEntry.GetModule<UIModule>().UIList.Values.Select(static window => window.GetType().Name))}";
}
