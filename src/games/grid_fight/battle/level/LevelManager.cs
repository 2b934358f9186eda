using System.Collections;
using CommonGameModule;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.Shop;

namespace Proj_serka;

/// <summary>The level, the gold, the bag and the time of the last save.</summary>
[ModelRegister(nameof(Proj_serka), Record = typeof(LevelData))]
public sealed class LevelManager : DataManagerBase
{
    const string VarIdKey = "SerkaVarID";
    const int SecondsPerHour = 3600;

    readonly Queue<int> newMapQueue = [];
    /// <summary>The reward of an absence has been offered in this run.</summary>
    bool offlineChecked;
    /// <summary>Until then saves keep the time of the last run: the game may lose the focus while it loads.</summary>
    bool isAbsenceKnown;

    public static LevelManager Instance => DataManagerPool.Instance.GetModel<LevelManager>()!;

    public LevelData saveData { get; private set; } = new();

    static SettingConfig Setting => ConfigMgr.Instance.settingConfig;
    /// <summary>The settings are the device's, and the reward the player's.</summary>
    static string OfflineRewardKey => KeyOfReward(GlobalData.LoginUserID);
    static string KeyOfReward(string user) => "SerkaOfflineReward" + user;

    public override void OnInit()
    {
        Load(ReadLocalData());
        MsgDispatcher.AddEventListener(GlobalEventType.Level_SettleOver, ShowNewMap);
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.AdsPlayCallBack, OnVideoOver);
    }

    void Load(string json)
    {
        saveData = ReadRecord<LevelData>(json) ?? NewRecord();
        saveData.BagCharacterIds ??= [];
        saveData.UnloadMaps ??= [];
        saveData.BagCharacterIds.RemoveAll(static id => !ConfigMgr.Instance.dicCharacter.ContainsKey(id));
    }

    internal override bool CanRead(string json) => base.CanRead(json) && PlainJson.HasNumber(json, nameof(LevelData.levelId), atLeast: 1);

    /// <summary>The other managers take over theirs in the same frame.</summary>
    public override void UpdateDataCallBack(string json)
    {
        Load(json);
        UserDataPrefs.SetInt(LevelConst.SerkaLevelId_Global_Key, saveData.levelId);
        Scheduler.NextFrame(static () => LevelControl.I.ReloadFromSave(), UpdateManager.Instance);
    }

    static LevelData NewRecord()
    {
        UserDataPrefs.SetInt(LevelConst.SerkaLevelId_Global_Key, 1);
        return new() { levelId = 1, saveTimestamp = -1, UnloadMaps = [ConfigMgr.Instance.dicMap.Keys.First()] };
    }

    protected override string[] Stamps => [.. base.Stamps, nameof(LevelData.VarID)];

    public override void OnSave()
    {
        if (isAbsenceKnown || saveData.saveTimestamp <= 0) saveData.saveTimestamp = ServerTimeModule.GetNowTimestamp();
        SaveLocalData(PlainJson.Write(saveData));
    }

    public override void OnRelease()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.Level_SettleOver, ShowNewMap);
        MsgDispatcher.RemoveEventListener(GameFramework.GlobalEventType.AdsPlayCallBack, OnVideoOver);
    }

    void OnVideoOver(object?[]? args)
    {
        if (args.TryRead(out bool isWatched) && isWatched) saveData.adsPlayCount++;
    }

    /// <summary>Counts a save; the new number.</summary>
    public int VarUp()
    {
        saveData.VarID++;
        Preferences.SetInt(VarIdKey, saveData.VarID);
        return saveData.VarID;
    }

    /// <summary>Goes to a level and saves everything.</summary>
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
        // Whoever shows it may fail; it is changed all the same.
        SafeCall.Run(static () => MsgDispatcher.SendMessage(GameStatisticsExpansion.MessageKey(StatisticsEvent.GoldNumber)));
    }

    public bool CheckGold(long amount) => saveData.gold >= amount;

    /// <summary>Puts a map in the queue of those to show.</summary>
    public void UnlockMap(int mapId)
    {
        if (!newMapQueue.Contains(mapId)) newMapQueue.Enqueue(mapId);
    }

    /// <summary>Presents the next map that the player hasn't been shown yet.</summary>
    public void ShowNewMap(object?[]? args = null)
    {
        // The level that is still loading may not have asked for its map yet.
        UnlockMap(LevelControl.I.MapId);
        while (newMapQueue.TryDequeue(out var map))
        {
            if (saveData.UnloadMaps.Contains(map)) continue;
            saveData.UnloadMaps.Add(map);
            UpdateManager.Instance.StartRoutine(Present(map));
            return;
        }
    }

    /// <summary>After the play screen of the next level, which would lie above it.</summary>
    static IEnumerator Present(int map)
    {
        var windows = GameFrameEntry.GetModule<UIModule>();
        while (!FightControl.IsArranging || windows.GetUI<GameUI>() is not { IsReady: true }) yield return null;
        windows.Show<NewMapUI>(map);
    }

    /// <summary>Offers a reward for a long absence, once a run. It stays due until the player takes it, also in the next run.</summary>
    public void CheckOffline()
    {
        if (offlineChecked || saveData.saveTimestamp <= 0) return;
        var due = TakeDueReward();
        var now = ServerTimeModule.GetNowTimestamp();
        // A clock that was set back is no absence: the same time would be paid twice.
        var seconds = now > saveData.saveTimestamp ? ServerTimeModule.GetTimeSecond(now, saveData.saveTimestamp) : 0;
        isAbsenceKnown = true;
        if (seconds > Setting.Offline_MinHour * SecondsPerHour) due = Math.Max(due, OfflineReward);
        if (due <= 0) return;
        offlineChecked = true;
        UserDataPrefs.SetString(OfflineRewardKey, due.ToString());
        GameFrameEntry.GetModule<UIModule>().Show<OfflineUI>(due);
        FightManager.SaveAll();
    }

    /// <summary>One from the time when the account had another number is this player's too, and the first account's one from before the login.</summary>
    static long TakeDueReward()
    {
        var due = 0L;
        string[] early = GamePath.Instance.IsFirstUser ? [""] : [];
        foreach (var user in AccountLogin.Users.Append(GlobalData.LoginUserID).Concat(early))
        {
            if (long.TryParse(UserDataPrefs.GetString(KeyOfReward(user)), out var left)) due = Math.Max(due, left);
            UserDataPrefs.DeleteKey(KeyOfReward(user));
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

    public void TakeOfflineReward(long gold)
    {
        UserDataPrefs.DeleteKey(OfflineRewardKey);
        ChangeGold(gold);
        FightManager.SaveAll();
    }

    // The bag. Slots count from 0.

    public List<int> BagCharacterIds => saveData.BagCharacterIds;
    public bool IsBagFull() => BagCharacterIds.Count >= Setting.Bag_Max;
    bool IsSlot(int slot) => slot >= 0 && slot < BagCharacterIds.Count;

    public void AddBagCharacter(int characterId)
    {
        if (IsBagFull()) return;
        BagCharacterIds.Add(characterId);
        MsgDispatcher.SendMessage(GlobalEventType.UI_Bag_Refresh);
        FightManager.Instance.AddUnlockCharacter(characterId);
        FightManager.SaveAll();
        Log.Warning("存档");
    }

    /// <summary>The id that was there, or -1.</summary>
    public int RemoveBagCharacter(int slot)
    {
        if (!IsSlot(slot)) return -1;
        var id = BagCharacterIds[slot];
        BagCharacterIds.RemoveAt(slot);
        MsgDispatcher.SendMessage(GlobalEventType.UI_Bag_Refresh);
        return id;
    }

    public void ChangeBagCharacter(int slot, int characterId)
    {
        if (!IsSlot(slot)) return;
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
        if (!IsSlot(slot)) return;
        var (id, cell) = (BagCharacterIds[slot], character.GridIndex);
        Leave(character);
        // In the bag before the other one stands on the field: what is saved meanwhile holds both.
        ChangeBagCharacter(slot, character.CharacterConfig.id);
        FightControl.I.PurchasePlayerCharacter(new(id, cell));
    }

    public void BagToBag_Compound(int from, int to)
    {
        if (!IsSlot(from) || !IsSlot(to)) return;
        var row = ConfigMgr.Instance.dicCharacter[BagCharacterIds[to]];
        ChangeBagCharacter(to, row.compoundId);
        RemoveBagCharacter(from);
        FightManager.SaveAll();
        ReportControl.Instance.Report_CompoundCharacter(row.id);
    }

    public void CharacterToBag_Add(CharacterBase character)
    {
        if (IsBagFull()) return;
        Leave(character);
        AddBagCharacter(character.CharacterConfig.id);
    }

    public void CharacterToBag_Compound(int slot, CharacterBase character)
    {
        var row = character.CharacterConfig;
        if (!ConfigMgr.Instance.dicCharacter.ContainsKey(row.compoundId)) return;
        Leave(character);
        ChangeBagCharacter(slot, row.compoundId);
        FightManager.SaveAll();
        ReportControl.Instance.Report_CompoundCharacter(row.id);
    }

    /// <summary>Takes a fighter off the field.</summary>
    static void Leave(CharacterBase character)
    {
        character.Dispose();
        FightManager.Instance.RemoveCharacter(character.GridIndex);
    }
}
