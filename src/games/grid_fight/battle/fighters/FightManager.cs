namespace Proj_serka.Fight;

/// <summary>Saved data of the player's fighters: their cells, the number of purchases, and which fighters he has ever owned.</summary>
[ModelRegister(nameof(Proj_serka), Record = typeof(FightUserData))]
public sealed class FightManager : DataManagerBase
{
    /// <summary>
    /// Saved purchase counts above this limit are invalid. It is more than the field and the bag can hold, even if all fighters are merged to the highest star.
    /// </summary>
    const int MaxPurchases = 10_000;

    public static FightManager Instance => DataManagerPool.Instance.GetModel<FightManager>()!;

    static Dictionary<int, CharacterConfig> Table => ConfigMgr.Instance.dicCharacter;
    static SettingConfig Setting => ConfigMgr.Instance.settingConfig;

    public FightUserData fightUserData { get; private set; } = new();
    public List<CharacterGridData> CharacterGridDatas => fightUserData.characterGridDatas;
    /// <summary>Whether the player is new and nothing has been saved yet.</summary>
    public bool IsNew { get; private set; }

    public override void OnInit() => UpdateDataCallBack(ReadLocalData());

    public override void UpdateDataCallBack(string json)
    {
        var stored = ReadRecordOrRenameFile<FightUserData>(json);
        IsNew = stored == null;
        fightUserData = stored ?? new()
        {
            unlockCharacters = [Setting.Character_Start_Id, FightConst.GetOriginalCharacterId(CharacterType.UnMovableAttacker)],
        };
        RepairSavedValues();
    }

    /// <summary>Replaces values that would make further play impossible: no fighter at all, or prices that can never be paid.</summary>
    void RepairSavedValues()
    {
        CharacterGridDatas.RemoveAll(static entry => !Table.ContainsKey(entry.characterId));
        // The player can't remove the last fighter, so only a new or an impossible record has none.
        if (CharacterGridDatas.Count == 0) CharacterGridDatas.Add(new(Setting.Character_Start_Id, FightConst.GetGridIndex(Setting.Character_Start_Grid)));
        foreach (var family in CharacterFamily.All)
        {
            ref var purchases = ref family.Purchases(fightUserData);
            if (purchases is < 0 or > MaxPurchases) purchases = Math.Clamp(purchases, 0, ConfigMgr.Instance.dicCharacterPurchase.Keys.Last());
        }
    }

    public override void OnSave()
    {
        SaveLocalData(PlainJson.ConvertToJson(fightUserData));
        IsNew = false;
    }

    public override void OnRelease() { }

    /// <summary>
    /// Returns what it would cost to buy all fighters in a save and in its bag, also those that the player has received for videos. A fighter with
    /// one more star was merged from two.
    /// </summary>
    internal static double GetTotalPrice(string? json, IEnumerable<int> bag)
    {
        var onField = PlainJson.TryRead<FightUserData>(json, out var record) ? record.characterGridDatas.Select(static entry => entry.characterId) : [];
        return onField.Concat(bag).Select(static id => Table.GetValueOrDefault(id)).OfType<CharacterConfig>().GroupBy(static row => row.type)
            .Sum(static family => Enumerable.Range(1, family.Sum(static row => 1 << (row.stars - 1))).Sum(GetPrice));
    }

    // Purchases

    public void PurchasePlayerCharacterByGold(CharacterType type)
    {
        var characterId = FightConst.GetOriginalCharacterId(type);
        if (characterId == 0 || CheackPlayerCharacterFull()) return;
        var price = GetCharacterCost(type);
        if (!LevelManager.Instance.CheckGold(price)) return;
        GetPurchaseCounter(type)++;
        LevelManager.Instance.ChangeGold(-price);
        PurchasePlayerCharacter(characterId);
    }

    /// <summary>Gives the player a fighter without payment, in the first free cell or, if the field is full, in the bag.</summary>
    public void PurchasePlayerCharacter(int characterId)
    {
        if (IsGridFull)
        {
            if (LevelManager.Instance.IsBagFull()) return;
            LevelManager.Instance.AddBagCharacter(characterId);
            Battle.GameUI.Current?.ShowFighterArrivalInBag(characterId);
        }
        else if (FightControl.I.GetPlayerGridData(characterId) is { } entry)
        {
            FightControl.I.PurchasePlayerCharacter(entry);
            FightControl.I.GetCharacterByGrid(entry.gridIndex)?.FallIntoCell();
        }
        ReportControl.Instance.Report_GetCharacter(characterId);
    }

    /// <summary>
    /// Returns the price of the next fighter of this type. All types share one price list, but the purchases of each type are counted separately.
    /// </summary>
    public long GetCharacterCost(CharacterType type)
    {
        var factor = ConfigMgr.Instance.dicLevel.GetValueOrDefault(LevelControl.I.ConfigLevelId)?.characterCostMul ?? 1;
        return (long)(factor * GetPrice(GetPurchaseCounter(type) + 1));
    }

    /// <summary>Returns the price of a certain purchase, counted from 1, without the level's factor. Beyond the price list, it continues to rise.</summary>
    static long GetPrice(int purchase)
    {
        var prices = ConfigMgr.Instance.dicCharacterPurchase;
        if (prices.TryGetValue(purchase, out var row)) return row.cost;
        var last = prices.Values.Last();
        return last.cost + Setting.Character_BuyGrow * (purchase - last.id);
    }

    ref int GetPurchaseCounter(CharacterType type) => ref CharacterFamily.Find(type)!.Purchases(fightUserData);

    static bool IsGridFull => FightConst.GridIndexOrder.TrueForAll(FightControl.I.CheackPlayerGridData);

    /// <summary>Returns whether both the grid and the bag are full.</summary>
    public bool CheackPlayerCharacterFull() => IsGridFull && LevelManager.Instance.IsBagFull();

    // Fighters on the grid

    public void AddCharacter(CharacterGridData data)
    {
        CharacterGridDatas.Add(data);
        AddUnlockCharacter(data.characterId);
        LevelManager.SaveAll();
    }

    public void RemoveCharacter(GridCell cell)
    {
        if (FindFighterDataInCell(cell) is { } entry) CharacterGridDatas.Remove(entry);
    }

    CharacterGridData? FindFighterDataInCell(GridCell cell) => CharacterGridDatas.Find(entry => entry.gridIndex == cell);

    public void MoveGridCharacter(GridCell from, GridCell to)
    {
        FindFighterDataInCell(from)?.gridIndex = to;
        FightControl.I.GetCharacterByGrid(from)?.SetCharacterPos(to);
        MsgDispatcher.SendMessage(GlobalEventType.Character_Move, from, to);
        LevelManager.SaveAll();
    }

    public void ExchangeGridCharacter(GridCell a, GridCell b)
    {
        var (entryA, entryB) = (FindFighterDataInCell(a), FindFighterDataInCell(b));
        var (characterA, characterB) = (FightControl.I.GetCharacterByGrid(a), FightControl.I.GetCharacterByGrid(b));
        entryA?.gridIndex = b;
        entryB?.gridIndex = a;
        characterA?.SetCharacterPos(b);
        characterB?.SetCharacterPos(a);
        MsgDispatcher.SendMessage(GlobalEventType.Character_Move, a, b);
        LevelManager.SaveAll();
    }

    /// <summary>
    /// Merges the fighter in cell `from` into the equal one in cell `to`. For a fighter from the bag, `from` is <see cref="FightConst.GridTouched_Empty"/>.
    /// </summary>
    public void CompoundGridCharacter(GridCell from, GridCell to)
    {
        RemoveCharacter(from);
        RemoveCharacter(to);
        var (guest, target) = (FightControl.I.GetCharacterByGrid(from), FightControl.I.GetCharacterByGrid(to)!);
        var row = target.CharacterConfig;
        FightControl.I.Merge.StartAnimation(row, guest?.VisiblePosition ?? FightControl.I.Drag.Position, to);
        guest?.Dispose();
        target.Dispose();
        FightControl.I.PurchasePlayerCharacter(new(row.compoundId, to));
        MsgDispatcher.SendMessage(GlobalEventType.Character_Compound);
        ReportControl.Instance.Report_CompoundCharacter(row.id);
    }

    /// <summary>Returns whether two of these fighters can merge into one with one more star.</summary>
    public static bool HasMergeResult(int characterId) => Table.TryGetValue(characterId, out var row) && Table.ContainsKey(row.compoundId);

    // Fighters that the player owns or has owned

    public void AddUnlockCharacter(int characterId)
    {
        if (CheckCharacterUnlock(characterId)) return;
        fightUserData.unlockCharacters.Add(characterId);
        MsgDispatcher.SendMessage(GlobalEventType.Character_UnlockNew);
        FightControl.I.NewFighterPresenter.Add(characterId);
    }

    public bool CheckCharacterUnlock(int characterId) => fightUserData.unlockCharacters.Contains(characterId);

    /// <summary>Returns how many of these fighters the player has, on the grid and in the bag together.</summary>
    public int GetCharacterCount(int characterId) =>
        CharacterGridDatas.Count(entry => entry.characterId == characterId) + LevelManager.Instance.BagCharacterIds.Count(id => id == characterId);

    /// <summary>Returns the player's fighter with the most stars. Among equals, fighters who don't shoot are preferred.</summary>
    public CharacterConfig GetPlayerBestCharacter()
    {
        var best = Table[FightConst.GetOriginalCharacterId(CharacterType.MovableAttacker)];
        foreach (var entry in CharacterGridDatas)
        {
            var row = Table[entry.characterId];
            if (row.stars > best.stars || row.stars == best.stars && row.type != (int)CharacterType.UnMovableAttacker) best = row;
        }
        return best;
    }
}
