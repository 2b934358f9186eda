using System.Collections;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.Shop;

namespace Proj_serka;

/// <summary>Saved data of the player's level, gold and bag, and the time of the last save.</summary>
[ModelRegister(nameof(Proj_serka), Record = typeof(LevelData))]
public sealed class LevelManager : DataManagerBase
{
    const string VarIdKey = "SerkaVarID";

    readonly Queue<int> newMapQueue = [];
    readonly OfflineReward offlineReward = new();

    public static LevelManager Instance => DataManagerPool.Instance.GetModel<LevelManager>()!;

    public LevelData saveData { get; private set; } = new();

    static SettingConfig Setting => ConfigMgr.Instance.settingConfig;

    public override void OnInit()
    {
        Load(ReadLocalData());
        MsgDispatcher.AddEventListener(GlobalEventType.Level_SettleOver, ShowNewMap);
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.AdsPlayCallBack, CountWatchedVideo);
    }

    void Load(string json)
    {
        saveData = ReadRecordOrRenameFile<LevelData>(json) ?? CreateInitialSaveData();
        saveData.BagCharacterIds ??= [];
        saveData.UnloadMaps ??= [];
        saveData.BagCharacterIds.RemoveAll(static id => !ConfigMgr.Instance.dicCharacter.ContainsKey(id));
    }

    internal override (int, double) GetProgress(Func<string, string?> getText) => PlainJson.TryRead<LevelData>(getText(DataKey), out var record)
        ? (record.levelId, record.gold + FightManager.GetTotalPrice(getText(nameof(FightManager)), record.BagCharacterIds ?? [])) : default;

    internal override bool IsValidRecord(string json) => base.IsValidRecord(json) && PlainJson.HasNumberOfAtLeast(json, nameof(LevelData.levelId), atLeast: 1);

    /// <summary>
    /// Replaces the data with a save from the server. Reloads the level one frame later, when the other data managers have replaced theirs, too.
    /// </summary>
    public override void UpdateDataCallBack(string json)
    {
        Load(json);
        UserDataPrefs.SetInt(LevelConst.SerkaLevelId_Global_Key, saveData.levelId);
        Scheduler.RunInNextFrame(static () => LevelControl.I.ReloadLevelFromSave(), UpdateManager.Instance);
    }

    static LevelData CreateInitialSaveData()
    {
        UserDataPrefs.SetInt(LevelConst.SerkaLevelId_Global_Key, 1);
        return new() { levelId = 1, saveTimestamp = -1, UnloadMaps = [ConfigMgr.Instance.dicMap.Keys.First()] };
    }

    protected override string[] Stamps => [.. base.Stamps, nameof(LevelData.VarID)];

    public override void OnSave()
    {
        saveData.saveTimestamp = offlineReward.GetSaveTime(saveData.saveTimestamp);
        SaveLocalData(PlainJson.ConvertToJson(saveData));
    }

    public override void OnRelease()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.Level_SettleOver, ShowNewMap);
        MsgDispatcher.RemoveEventListener(GameFramework.GlobalEventType.AdsPlayCallBack, CountWatchedVideo);
    }

    void CountWatchedVideo(object?[]? args)
    {
        if (args.TryRead(out bool isWatched) && isWatched) saveData.adsPlayCount++;
    }

    /// <summary>Saves all data of the player.</summary>
    public static void SaveAll()
    {
        DataManagerPool.SaveAll();
        Instance.VarUp();
    }

    /// <summary>Increments the save counter and returns its new value.</summary>
    public int VarUp()
    {
        saveData.VarID++;
        Preferences.SetInt(VarIdKey, saveData.VarID);
        return saveData.VarID;
    }

    /// <summary>Sets the player's level and saves all of his data.</summary>
    public void SetLevelId(int levelId)
    {
        if (levelId <= 0) return;
        saveData.levelId = levelId;
        SaveAll();
        Preferences.Save();
    }

    public void ChangeGold(long amount)
    {
        saveData.gold += amount;
        // A listener that throws must not fail the caller: the gold has already changed.
        SafeCall.Run(static () => MsgDispatcher.SendMessage(GlobalEventType.GoldChanged));
    }

    public bool CheckGold(long amount) => saveData.gold >= amount;

    /// <summary>Adds a map to the queue of new maps to present.</summary>
    public void UnlockMap(int mapId)
    {
        if (!newMapQueue.Contains(mapId)) newMapQueue.Enqueue(mapId);
    }

    /// <summary>Presents the next map in the queue that the player hasn't seen yet.</summary>
    public void ShowNewMap(object?[]? args = null)
    {
        while (newMapQueue.TryDequeue(out var map))
        {
            if (saveData.UnloadMaps.Contains(map)) continue;
            saveData.UnloadMaps.Add(map);
            SaveAll();
            UpdateManager.Instance.StartRoutine(ShowNewMapWhenReady(map));
            return;
        }
    }

    /// <summary>Opens the window of a new map once the next level's play screen is ready and no other window is visible.</summary>
    static IEnumerator ShowNewMapWhenReady(int map)
    {
        while (!FightControl.IsArranging || GameUI.Current is not { IsReady: true } || !GameUI.CanPresentWindow) yield return null;
        GameModule.UI.Show<NewMapUI>(map);
    }

    /// <summary>Offers the reward for a long absence, if it is due.</summary>
    public void CheckOffline() => offlineReward.OfferIfDue(saveData);

    // Bag, whose slots are counted from 0

    public List<int> BagCharacterIds => saveData.BagCharacterIds;
    public bool IsBagFull() => BagCharacterIds.Count >= Setting.Bag_Max;
    bool IsBagSlotFilled(int slot) => slot >= 0 && slot < BagCharacterIds.Count;

    public void AddBagCharacter(int characterId)
    {
        if (IsBagFull()) return;
        BagCharacterIds.Add(characterId);
        MsgDispatcher.SendMessage(GlobalEventType.UI_Bag_Refresh);
        FightManager.Instance.AddUnlockCharacter(characterId);
        SaveAll();
        Log.Warning("存档");
    }

    /// <summary>Removes a fighter from the bag. Returns his ID, or -1 if the slot is empty.</summary>
    public int RemoveBagCharacter(int slot)
    {
        if (!IsBagSlotFilled(slot)) return -1;
        var id = BagCharacterIds[slot];
        BagCharacterIds.RemoveAt(slot);
        MsgDispatcher.SendMessage(GlobalEventType.UI_Bag_Refresh);
        return id;
    }

    public void ChangeBagCharacter(int slot, int characterId)
    {
        if (!IsBagSlotFilled(slot)) return;
        BagCharacterIds[slot] = characterId;
        MsgDispatcher.SendMessage(GlobalEventType.UI_Bag_Refresh);
        FightManager.Instance.AddUnlockCharacter(characterId);
    }

    public void BagToCharacter_Add(int slot, GridCell cell)
    {
        if (FightControl.I.CheackPlayerGridData(cell)) return;
        FightControl.I.PurchasePlayerCharacter(new(RemoveBagCharacter(slot), cell));
    }

    public void BagToCharacter_Compound(int slot, CharacterBase character)
    {
        if (!IsBagSlotFilled(slot) || BagCharacterIds[slot] != character.CharacterConfig.id) return;
        RemoveBagCharacter(slot);
        FightManager.Instance.CompoundGridCharacter(FightConst.GridTouched_Empty, character.GridIndex);
    }

    public void CharactetToBag_Exchange(int slot, CharacterBase character)
    {
        if (!IsBagSlotFilled(slot)) return;
        var (id, cell) = (BagCharacterIds[slot], character.GridIndex);
        RemoveFighterAndSavedData(character);
        // Put this fighter into the bag before the other one is placed on the field: placing him saves, and the save must contain both.
        ChangeBagCharacter(slot, character.CharacterConfig.id);
        FightControl.I.PurchasePlayerCharacter(new(id, cell));
    }

    public void BagToBag_Compound(int from, int to)
    {
        if (!IsBagSlotFilled(from) || !IsBagSlotFilled(to)) return;
        var row = ConfigMgr.Instance.dicCharacter[BagCharacterIds[to]];
        ChangeBagCharacter(to, row.compoundId);
        RemoveBagCharacter(from);
        SaveAll();
        ReportControl.Instance.Report_CompoundCharacter(row.id);
    }

    public void CharacterToBag_Add(CharacterBase character)
    {
        if (IsBagFull()) return;
        RemoveFighterAndSavedData(character);
        AddBagCharacter(character.CharacterConfig.id);
    }

    public void CharacterToBag_Compound(int slot, CharacterBase character)
    {
        var row = character.CharacterConfig;
        if (!ConfigMgr.Instance.dicCharacter.ContainsKey(row.compoundId)) return;
        RemoveFighterAndSavedData(character);
        ChangeBagCharacter(slot, row.compoundId);
        SaveAll();
        ReportControl.Instance.Report_CompoundCharacter(row.id);
    }

    /// <summary>Removes a fighter from the field, and his entry from the save.</summary>
    static void RemoveFighterAndSavedData(CharacterBase character)
    {
        character.Dispose();
        FightManager.Instance.RemoveCharacter(character.GridIndex);
    }
}
