namespace Proj_rivo;

/// <summary>
/// Calculates from the player's upgrades how fast towers grow and send soldiers. Computer camps get the same upgrades, multiplied by <see cref="AIFactor"/>.
/// </summary>
public sealed class UpgradeControl : ControlBase<UpgradeControl>, IControl
{
    static readonly UpgradeConfig plain = new();
    /// <summary>The player's current upgrades.</summary>
    readonly Dictionary<SoldierClass, UpgradeConfig> upgrades = [];
    float replayFactor = 1, levelFactor = 1;
    /// <summary>Factor for the strength of the enemies after a victory without tools, otherwise 1.</summary>
    float newGame_nouseTool = 1;

    public bool ActiveUpdate { get; set; }
    /// <summary>Whether the player is on the way to the upgrades after a defeat.</summary>
    public bool isShowUpgradeAfterFail { get; set; }
    /// <summary>Whether the lesson is open that leads a new player to the upgrades.</summary>
    public bool isInGuide { get; set; }
    public float AIFactor => replayFactor * levelFactor * newGame_nouseTool;
    public int MaxLevel => GameModule.Config.dicUpgrade.Count / SoldierClass.All.Length;

    public void OnInit()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.Upgrade, RefreshUpgradeData);
        RefreshUpgradeData(null);
        RefreshReplayFactor(GameModule.LocalData.ReplayNum);
        RefreshLevelFactor();
    }

    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        instance = null;
        MsgDispatcher.RemoveEventListener(GlobalEventType.Upgrade, RefreshUpgradeData);
    }

    public void RefreshUpgradeData(object?[]? args)
    {
        foreach (var soldierClass in SoldierClass.All)
        {
            // A save can have a higher level than the table.
            var level = Math.Clamp(GameModule.LocalData.GetNumber(soldierClass.Level), 1, Math.Max(1, MaxLevel));
            upgrades[soldierClass] = soldierClass.FindUpgrade(level) ?? plain;
        }
    }

    /// <summary>Returns the gold that all upgrades in a save have cost. The row of a level contains the price of the next one.</summary>
    public double GetTotalPrice(LocalData save) => SoldierClass.All.Sum(soldierClass =>
        Enumerable.Range(1, MaxLevel).TakeWhile(level => level < soldierClass.Level(save)).Sum(level => soldierClass.FindUpgrade(level)?.price ?? 0));

    public void RefreshReplayFactor(int replays) => replayFactor = GameModule.Config.GetAIReplayFactor(replays);

    public void RefreshLevelFactor()
    {
        if (GameModule.LocalData is { } save) levelFactor = GameModule.Config.GetAILevelFactor(save.LevelID);
    }

    /// <summary>Makes the enemies stronger if the player has just won without tools.</summary>
    public void InitDataAtLevelBegin() => newGame_nouseTool = GameModule.LocalData.DefeatState == LocalDataManager.WonWithoutTools
        ? (float)GameModule.Config.funcSettingConfig.NewGame_nouseTool : 1;

    /// <summary>Returns the upgrades of a class of soldiers, or null if the type isn't the ID of a class.</summary>
    UpgradeConfig? GetClassUpgrade(int type) => SoldierClass.Find(type) is { } soldierClass ? upgrades.GetValueOrDefault(soldierClass, plain) : null;
    float GetAIFactorOrOne(bool isEnemy) => isEnemy ? AIFactor : 1;
    /// <summary>
    /// Returns the factor for towers of other types, which upgrades don't change. Like all enemy towers they become weaker after defeats, because
    /// inexperienced players might otherwise never win a late level.
    /// </summary>
    float GetReplayFactorOrOne(bool isEnemy) => isEnemy ? replayFactor : 1;

    public float GetRiseRate(int type, bool isEnemy) =>
        GetClassUpgrade(type) is { } row ? GetAIFactorOrOne(isEnemy) * (float)row.riseRate : GetReplayFactorOrOne(isEnemy);

    public float GetSpawnRate(StarEntity star)
    {
        var isEnemy = star.CampID != LevelControl.I.PlayerCampID;
        if (star is not Tower tower) return 1;
        return GetClassUpgrade(tower.towerType) is { } row ? GetAIFactorOrOne(isEnemy) * (float)row.spawnRate : GetReplayFactorOrOne(isEnemy);
    }

    /// <summary>Returns how many soldiers a tower sends at once, which depends on chance.</summary>
    public int GetSpawnNum(int type, bool isEnemy) =>
        GetClassUpgrade(type) is { } row ? RollSpawnNum(GetAIFactorOrOne(isEnemy) * row.SpawnX2, GetAIFactorOrOne(isEnemy) * row.SpawnX3) : 1;

    static int RollSpawnNum(float doubleChance, float tripleChance) =>
        !RandomHelper.RandomPercent((int)doubleChance) ? 1 : RandomHelper.RandomPercent((int)tripleChance) ? 3 : 2;
}
