namespace Proj_serka.Fight;

/// <summary>The player's fighters: who stands where, who was bought, who was ever owned.</summary>
[ModelRegister(nameof(Proj_serka), Record = typeof(FightUserData))]
public sealed class FightManager : DataManagerBase
{
    /// <summary>More purchases than the field and the bag can hold, even if all fighters are merged to the highest star.</summary>
    const int MaxPurchases = 10_000;

    public static FightManager Instance => DataManagerPool.Instance.GetModel<FightManager>()!;

    static Dictionary<int, CharacterConfig> Table => ConfigMgr.Instance.dicCharacter;
    static SettingConfig Setting => ConfigMgr.Instance.settingConfig;

    public FightUserData fightUserData { get; private set; } = new();
    public List<CharacterGridData> CharacterGridDatas => fightUserData.characterGridDatas;
    /// <summary>Began in this run, and hasn't been saved yet.</summary>
    public bool IsNew { get; private set; }

    public override void OnInit() => UpdateDataCallBack(ReadLocalData());
    internal override string LeadingKey => nameof(LevelManager);

    public override void UpdateDataCallBack(string json)
    {
        var stored = ReadRecord<FightUserData>(json);
        IsNew = stored == null;
        fightUserData = stored ?? new()
        {
            unlockCharacters = [Setting.Character_Start_Id, FightConst.GetOriginalCharacterId(CharacterType.UnMovableAttacker)],
        };
        RepairRecord();
    }

    /// <summary>Replaces values with which nobody could go on playing: no fighter at all, or prices that can never be paid.</summary>
    void RepairRecord()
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
        SaveLocalData(PlainJson.Write(fightUserData));
        IsNew = false;
    }

    public override void OnRelease() { }

    /// <summary>Everything that the player has.</summary>
    public static void SaveAll()
    {
        DataManagerPool.SaveAll();
        LevelManager.Instance.VarUp();
    }

    // Buying.

    public void PurchasePlayerCharacterByGold(CharacterType type)
    {
        var characterId = FightConst.GetOriginalCharacterId(type);
        if (characterId == 0 || CheackPlayerCharacterFull()) return;
        var price = GetCharacterCost(type);
        if (!LevelManager.Instance.CheckGold(price)) return;
        PurchasesOf(type)++;
        LevelManager.Instance.ChangeGold(-price);
        PurchasePlayerCharacter(characterId);
    }

    /// <summary>For nothing: onto the first free cell, else into the bag.</summary>
    public void PurchasePlayerCharacter(int characterId)
    {
        if (IsGridFull)
        {
            if (LevelManager.Instance.IsBagFull()) return;
            LevelManager.Instance.AddBagCharacter(characterId);
            GameFrameEntry.GetModule<UIModule>().GetUI<Battle.GameUI>()?.ShowBagArrival(characterId);
        }
        else if (FightControl.I.GetPlayerGridData(characterId) is { } entry)
        {
            FightControl.I.PurchasePlayerCharacter(entry);
            FightControl.I.GetCharacterByGrid(entry.gridIndex)?.DropIn();
        }
        ReportControl.Instance.Report_GetCharacter(characterId);
    }

    /// <summary>The price list is the same for all kinds, and each kind has its own place in it.</summary>
    public long GetCharacterCost(CharacterType type)
    {
        var count = PurchasesOf(type) + 1;
        var prices = ConfigMgr.Instance.dicCharacterPurchase;
        var last = prices.Values.Last();
        var cost = count > last.id ? last.cost + Setting.Character_BuyGrow * (count - last.id) : prices[count].cost;
        return (long)((ConfigMgr.Instance.dicLevel.GetValueOrDefault(LevelControl.I.ConfigLevelId)?.characterCostMul ?? 1) * cost);
    }

    ref int PurchasesOf(CharacterType type) => ref CharacterFamily.Find(type)!.Purchases(fightUserData);

    static bool IsGridFull => FightConst.GridIndexOrder.TrueForAll(FightControl.I.CheackPlayerGridData);

    /// <summary>Neither grid nor bag has room.</summary>
    public bool CheackPlayerCharacterFull() => IsGridFull && LevelManager.Instance.IsBagFull();

    // The grid.

    public void AddCharacter(CharacterGridData data)
    {
        CharacterGridDatas.Add(data);
        AddUnlockCharacter(data.characterId);
        SaveAll();
    }

    public void RemoveCharacter(GridCell cell)
    {
        if (FindEntry(cell) is { } entry) CharacterGridDatas.Remove(entry);
    }

    CharacterGridData? FindEntry(GridCell cell) => CharacterGridDatas.Find(entry => entry.gridIndex == cell);

    public void MoveGridCharacter(GridCell from, GridCell to)
    {
        FindEntry(from)?.gridIndex = to;
        FightControl.I.GetCharacterByGrid(from)?.SetCharacterPos(to);
        MsgDispatcher.SendMessage(GlobalEventType.Character_Move, from, to);
        SaveAll();
    }

    public void ExchangeGridCharacter(GridCell a, GridCell b)
    {
        var (entryA, entryB) = (FindEntry(a), FindEntry(b));
        var (characterA, characterB) = (FightControl.I.GetCharacterByGrid(a), FightControl.I.GetCharacterByGrid(b));
        entryA?.gridIndex = b;
        entryB?.gridIndex = a;
        characterA?.SetCharacterPos(b);
        characterB?.SetCharacterPos(a);
        MsgDispatcher.SendMessage(GlobalEventType.Character_Move, a, b);
        SaveAll();
    }

    /// <summary>Merges who stands at the first cell into his equal at the second. One who comes from the bag stands nowhere.</summary>
    public void CompoundGridCharacter(GridCell from, GridCell to)
    {
        RemoveCharacter(from);
        RemoveCharacter(to);
        var (guest, target) = (FightControl.I.GetCharacterByGrid(from), FightControl.I.GetCharacterByGrid(to)!);
        var row = target.CharacterConfig;
        FightControl.I.Merge.Begin(row, guest?.CharacterObject?.LocalPosition ?? FightControl.I.PlaceOfFinger, to);
        guest?.Dispose();
        target.Dispose();
        FightControl.I.PurchasePlayerCharacter(new(row.compoundId, to));
        MsgDispatcher.SendMessage(GlobalEventType.Character_Compound);
        ReportControl.Instance.Report_CompoundCharacter(row.id);
    }

    /// <summary>Two of them become one of the next star.</summary>
    public static bool CanMerge(int characterId) => Table.TryGetValue(characterId, out var row) && Table.ContainsKey(row.compoundId);

    // What the player has and had.

    public void AddUnlockCharacter(int characterId)
    {
        if (CheckCharacterUnlock(characterId)) return;
        fightUserData.unlockCharacters.Add(characterId);
        MsgDispatcher.SendMessage(GlobalEventType.Character_UnlockNew);
        FightControl.I.NewFighterPresenter.Add(characterId);
    }

    public bool CheckCharacterUnlock(int characterId) => fightUserData.unlockCharacters.Contains(characterId);

    /// <summary>On the grid and in the bag.</summary>
    public int GetCharacterCount(int characterId) =>
        CharacterGridDatas.Count(entry => entry.characterId == characterId) + LevelManager.Instance.BagCharacterIds.Count(id => id == characterId);

    /// <summary>The one with the most stars; among equals the last who doesn't shoot.</summary>
    public CharacterConfig GetPlayerBestCharacter()
    {
        var best = Table[FightConst.GetOriginalCharacterId(CharacterType.MovableAttacker)];
        var stars = 1;
        foreach (var entry in CharacterGridDatas)
        {
            var row = Table[entry.characterId];
            if (row.stars > stars || row.stars == stars && row.type != (int)CharacterType.UnMovableAttacker) (best, stars) = (row, row.stars);
        }
        return best;
    }
}
