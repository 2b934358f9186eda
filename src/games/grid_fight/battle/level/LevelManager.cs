using System.Collections;
using CommonGameModule;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.Shop;

namespace Proj_serka;

/// <summary>Saved data of the player's level, gold and bag, and the time of the last save.</summary>
[ModelRegister(nameof(Proj_serka), Record = typeof(LevelData))]
public sealed class LevelManager : DataManagerBase
{
    const string VarIdKey = "SerkaVarID";
    const int SecondsPerHour = 3600;

    readonly Queue<int> newMapQueue = [];
    /// <summary>Whether the reward for the player's absence was already offered since the start of the game.</summary>
    bool offlineChecked;
    /// <summary>
    /// Whether the length of the player's absence was calculated. Until then, saves keep the time of the previous run, because the game may already save while
    /// it is loading.
    /// </summary>
    bool isAbsenceKnown;

    public static LevelManager Instance => DataManagerPool.Instance.GetModel<LevelManager>()!;

    public LevelData saveData { get; private set; } = new();

    static SettingConfig Setting => ConfigMgr.Instance.settingConfig;
    /// <summary>Settings key of the player's unclaimed offline reward. Contains the user's ID, because all users of the device share the settings.</summary>
    static string OfflineRewardKey => GetOfflineRewardKeyOfUser(GlobalData.LoginUserID);
    static string GetOfflineRewardKeyOfUser(string user) => "SerkaOfflineReward" + user;

    /// <summary>The end of the last absence for which the player has received a reward, in milliseconds of <see cref="ServerTimeModule"/>.</summary>
    static long PaidUntil
    {
        get => long.TryParse(UserDataPrefs.GetString(PaidUntilKey), out var time) ? time : 0;
        set => UserDataPrefs.SetString(PaidUntilKey, value.ToString());
    }

    static string PaidUntilKey => "SerkaOfflinePaidUntil" + GlobalData.LoginUserID;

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

    internal override (int, double) GetProgress(string? json) => PlainJson.TryRead<LevelData>(json, out var record) ? (record.levelId, record.gold) : default;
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
        if (isAbsenceKnown || saveData.saveTimestamp <= 0) saveData.saveTimestamp = ServerTimeModule.GetNowTimestamp();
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
        FightManager.SaveAll();
        Preferences.Save();
    }

    public void ChangeGold(long amount)
    {
        saveData.gold += amount;
        // A listener that throws must not fail the caller: the gold has already changed.
        SafeCall.Run(static () => MsgDispatcher.SendMessage(GameStatisticsExpansion.MessageKey(StatisticsEvent.GoldNumber)));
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
        // Add the current map here, because the level may still be loading and then hasn't added it yet.
        UnlockMap(LevelControl.I.MapId);
        while (newMapQueue.TryDequeue(out var map))
        {
            if (saveData.UnloadMaps.Contains(map)) continue;
            saveData.UnloadMaps.Add(map);
            UpdateManager.Instance.StartRoutine(ShowNewMapWhenReady(map));
            return;
        }
    }

    /// <summary>Opens the window of a new map once the next level's play screen is ready. Otherwise the play screen would cover that window.</summary>
    static IEnumerator ShowNewMapWhenReady(int map)
    {
        var windows = GameFrameEntry.GetModule<UIModule>();
        while (!FightControl.IsArranging || windows.GetUI<GameUI>() is not { IsReady: true }) yield return null;
        windows.Show<NewMapUI>(map);
    }

    /// <summary>Offers a reward for a long absence, once per run. The reward remains available until the player accepts it, even in the next run.</summary>
    public void CheckOffline()
    {
        if (offlineChecked || saveData.saveTimestamp <= 0) return;
        var due = GetAndClearOfflineReward();
        var now = ServerTimeModule.GetNowTimestamp();
        // A clock that was set back doesn't count as an absence; otherwise the same time would be paid twice.
        var seconds = now > saveData.saveTimestamp ? ServerTimeModule.GetTimeSecond(now, saveData.saveTimestamp) : 0;
        isAbsenceKnown = true;
        if (seconds > Setting.Offline_MinHour * SecondsPerHour)
        {
            // An absence that began before the last paid one ended was already paid, while the clock was ahead. Skip only this reward, so that later absences
            // are paid again.
            var isPaid = saveData.saveTimestamp < PaidUntil;
            PaidUntil = now;
            if (!isPaid) due = Math.Max(due, OfflineReward);
            else if (due <= 0) FightManager.SaveAll();
        }
        if (due <= 0) return;
        offlineChecked = true;
        UserDataPrefs.SetString(OfflineRewardKey, due.ToString());
        GameFrameEntry.GetModule<UIModule>().Show<OfflineUI>(due);
        FightManager.SaveAll();
    }

    /// <summary>
    /// Returns the largest of the player's unclaimed offline rewards, and deletes all of them. There may be one for each earlier ID of his account. The first
    /// user of the device may also have one without an ID, from before his login.
    /// </summary>
    static long GetAndClearOfflineReward()
    {
        var due = 0L;
        string[] early = GamePath.Instance.IsFirstUser ? [""] : [];
        foreach (var user in AccountLogin.Users.Append(GlobalData.LoginUserID).Concat(early))
        {
            if (long.TryParse(UserDataPrefs.GetString(GetOfflineRewardKeyOfUser(user)), out var left)) due = Math.Max(due, left);
            UserDataPrefs.DeleteKey(GetOfflineRewardKeyOfUser(user));
        }
        return due;
    }

    long OfflineReward
    {
        get
        {
            var levels = ConfigMgr.Instance.dicLevel;
            var row = levels.GetValueOrDefault(saveData.levelId) ?? levels.Values.Last();
            return Setting.LevelPass_MulLevels.Contains(row.id) ? row.successReward : row.successReward / Setting.LevelPass_Mul;
        }
    }

    public void PayOfflineReward(long gold)
    {
        UserDataPrefs.DeleteKey(OfflineRewardKey);
        ChangeGold(gold);
        FightManager.SaveAll();
    }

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
        FightManager.SaveAll();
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
        if (RemoveBagCharacter(slot) == character.CharacterConfig.id)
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
        FightManager.SaveAll();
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
        FightManager.SaveAll();
        ReportControl.Instance.Report_CompoundCharacter(row.id);
    }

    /// <summary>Removes a fighter from the field.</summary>
    static void RemoveFighterAndSavedData(CharacterBase character)
    {
        character.Dispose();
        FightManager.Instance.RemoveCharacter(character.GridIndex);
    }
}
