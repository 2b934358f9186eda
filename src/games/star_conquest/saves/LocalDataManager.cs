using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>
/// Owns the player's progress. It is saved when the game loses the focus or ends. Code that ends a battle, grants a
/// purchase or sells an upgrade must also call <see cref="OnSave"/>, so that a crash loses nothing.
/// </summary>
[ModelRegister("Proj_rivo", Record = typeof(LocalData))]
public sealed class LocalDataManager : DataManagerBase
{
    const string OwedGoldKey = "OwedGold", WonLevelKey = "WonLevel", DueGiftKey = "DueGift", ShownOfferKey = "ShownOffer";
    const int LevelOfGift = 7, PlainIsland = 1;

    LocalData saveRecord = new();
    int bgMusicId = -1;

    /// <summary>The state of each soldier skin by its ID, in the order of the shop.</summary>
    public Dictionary<int, PlayerSkinData> dic_playerskin { get; private set; } = [];
    public Dictionary<int, LimitedItemBagInfo> dic_limitedBagConfig { get; } = [];
    public Dictionary<int, SceneMapData> dic_sceneMapSkinData { get; } = [];
    public Dictionary<int, HeroData> dic_heroData { get; } = [];

    /// <summary>Whether test functions are on: levels can be chosen, and battles ended by a button.</summary>
    public bool IsEditor { get; set; }
    public bool IsShowGoldfingerBtn { get; set; }

    public int LevelID
    {
        get => saveRecord.LevelID;
        set
        {
            saveRecord.LevelID = value;
            saveRecord.realLevel = Math.Max(saveRecord.realLevel, value);
            UpgradeControl.I.RefreshLevelFactor();
        }
    }

    public int MaxLevelID { get => saveRecord.MaxLevelID; set => saveRecord.MaxLevelID = value; }
    public int RealLevelID => saveRecord.realLevel;
    /// <summary>Values of <see cref="DefeatState"/>. The player's last battle was lost or restarted, or won without tools.</summary>
    public const int LostLastBattle = 1, WonWithoutTools = 2;
    /// <summary>How the last battle ended: one of the values above, or 0 if neither applies or the player has already been offered a tool.</summary>
    public int DefeatState { get => saveRecord.defeatState; set => saveRecord.defeatState = value; }
    [KnownOutside] public void WriteDefeatState(int value) => DefeatState = value;

    /// <summary>Number of defeats and restarts since the last victory. A defeat counts twice if the player then retries the level.</summary>
    public int ReplayNum => saveRecord.replayNum;
    public void ResetReplayNum() => SetReplayNum(0);
    public void AddReplayNum() => SetReplayNum(ReplayNum + 1);

    void SetReplayNum(int value)
    {
        saveRecord.replayNum = value;
        UpgradeControl.I.RefreshReplayFactor(value);
    }

    public int showShopEnter { get => saveRecord.showShopEnter; set => saveRecord.showShopEnter = value; }
    public int IsKillInRunning { get => saveRecord.isKillInRunning; set => saveRecord.isKillInRunning = value; }
    public int goldNum { get => saveRecord.goldNum; set => saveRecord.goldNum = value; }
    public int iceNum { get => saveRecord.iceNum; set => saveRecord.iceNum = value; }
    public int fireNum { get => saveRecord.fireNum; set => saveRecord.fireNum = value; }
    public int supportNum { get => saveRecord.supportNum; set => saveRecord.supportNum = value; }
    public int upgradeNum { get => saveRecord.upgradeNum; set => saveRecord.upgradeNum = value; }
    public int toolNum4 { get => saveRecord.toolnum_4; set => saveRecord.toolnum_4 = value; }
    public int toolNum5 { get => saveRecord.toolnum_5; set => saveRecord.toolnum_5 = value; }
    /// <summary>Returns a reference to the count of a tool, to read or change it.</summary>
    public ref int GetToolCount(Tool tool) => ref tool.Count(saveRecord);
    /// <summary>Returns a reference to a number of a soldier class, to read or change it.</summary>
    public ref int GetNumber(SavedNumber number) => ref number(saveRecord);
    public int skinNo_normal { get => saveRecord.skinNo_normal; set => saveRecord.skinNo_normal = value; }
    public int skinNo_defense { get => saveRecord.skinNo_defense; set => saveRecord.skinNo_defense = value; }
    public int skinNo_attack { get => saveRecord.skinNo_attack; set => saveRecord.skinNo_attack = value; }
    public int level_normal { get => saveRecord.level_normal; set => saveRecord.level_normal = value; }
    public int level_attack { get => saveRecord.level_attack; set => saveRecord.level_attack = value; }
    public int level_defense { get => saveRecord.level_defense; set => saveRecord.level_defense = value; }
    public int SceneSkinID { get => saveRecord.sceneMapSkinId; set => saveRecord.sceneMapSkinId = value; }
    public int haveSee { get => saveRecord.haveSee; set => saveRecord.haveSee = value; }
    public int RepeatWinNum { get => saveRecord.repeatWinNum; set => saveRecord.repeatWinNum = value; }
    public int Time_serialActivity { get => saveRecord.time_serialActivity; set => saveRecord.time_serialActivity = value; }

    /// <summary>Whether any hero is unlocked.</summary>
    public bool UnlockHeroUI { get; private set; }

    public void UnlockHero(int heroId)
    {
        if (!dic_heroData.TryGetValue(heroId, out var hero)) return;
        (hero.isUnlock, hero.isNew) = (true, true);
        UnlockHeroUI = true;
    }

    /// <summary>
    /// Saves a victory as soon as the battle is won. If the program is closed before the result window opens, the next start raises the level.
    /// </summary>
    public void SaveWonLevelAndOwedGold(int gold)
    {
        OwedGold = gold;
        if (LevelID == LevelOfGift && LevelID == RealLevelID) IsGiftDue = true;
        SetLocalData(WonLevelKey, LevelID.ToString());
        if (ItemBagControl.I.CheckoutLimitedItemBag(LevelID)) ItemBagControl.I.InitLimitedBag();
        OnSave();
    }

    /// <summary>Gold that the player has earned but not received yet. It falls with every coin that arrives, and the next start pays the rest.</summary>
    public int OwedGold
    {
        get => int.TryParse(GetLocalData(OwedGoldKey), out var gold) ? Math.Max(0, gold) : 0;
        set => SetLocalData(OwedGoldKey, Math.Max(0, value).ToString());
    }

    /// <summary>
    /// Whether the player still has to receive the gift for his first victory in level <see cref="LevelOfGift"/>. Every victory window offers it until then.
    /// </summary>
    public bool IsGiftDue
    {
        get => GetLocalData(DueGiftKey) == "1";
        set => SetLocalData(DueGiftKey, value ? "1" : "0");
    }

    /// <summary>Whether the window of the limited offer has already opened by itself since the offer began.</summary>
    public bool HasShownOffer
    {
        get => GetLocalData(ShownOfferKey) == "1";
        set => SetLocalData(ShownOfferKey, value ? "1" : "0");
    }

    public string? GetLocalData(string key) => string.IsNullOrEmpty(key) ? null : saveRecord.dataDic.GetValueOrDefault(key);

    /// <summary>Stores a text under a key. Ignores empty keys and values.</summary>
    public void SetLocalData(string key, string value)
    {
        if (!string.IsNullOrEmpty(key) && !string.IsNullOrEmpty(value)) saveRecord.dataDic[key] = value;
    }

    // Music and sounds

    public bool IsMusic
    {
        get => saveRecord.MusicBg > 0;
        set
        {
            saveRecord.MusicBg = value ? 1 : 0;
            if (value) PlayerBgMusic();
            else
            {
                RememberMusicPosition();
                GameModule.Audio.StopParallelAudioByGUID(bgMusicId);
            }
        }
    }

    public void PlayerBgMusic()
    {
        if (IsMusic) bgMusicId = GameModule.Audio.Play(AudioCompositeType.Parallel, [AudioDefine.bgMusic]) is [var id, ..] ? id : -1;
    }

    /// <summary>Makes the next <see cref="PlayerBgMusic"/> continue the tune at its current second.</summary>
    public void RememberMusicPosition()
    {
        if (GameModule.Audio.GetSourceOfParallelSound(bgMusicId) is { } source && AudioManager.Instance.GetAudioData(AudioDefine.bgMusic) is { } row)
            row.StartTime = (int)source.Time;
    }

    /// <summary>Whether sounds are on. Setting it also switches the music.</summary>
    public bool IsSoundEffect { get => AudioManager.Instance.IsSoundOn; set => AudioManager.Instance.IsSoundOn = value; }

    // Loading and saving

    public override void OnInit() => Load(ReadLocalData());

    internal override (int, double) GetProgress(Func<string, string?> getText)
    {
        if (!PlainJson.TryRead<LocalData>(getText(DataKey), out var record)) return default;
        var (config, level) = (GameModule.Config, Math.Max(record.LevelID, record.realLevel));
        // The next start raises the level after a victory, and pays its gold.
        if (record.dataDic?.GetValueOrDefault(WonLevelKey) == level.ToString()) level++;
        var gold = record.goldNum + (double.TryParse(record.dataDic?.GetValueOrDefault(OwedGoldKey), out var owed) ? owed : 0);
        var skins = record.list_playerskin?.Sum(skin => skin is { isUnlock: true } ? config.dicSkin.GetValueOrDefault(skin.skinId)?.price : 0);
        var islands = record.sceneMapDatas?.Sum(island => island is { isUnlock: true } ? config.dicSkinScene.GetValueOrDefault(island.sceneId)?.skinPrice : 0);
        var tools = Tool.All.Sum(tool => (double)tool.Price * tool.Count(record));
        return (level, gold + tools + UpgradeControl.I.GetTotalPrice(record) + (skins ?? 0) + (islands ?? 0));
    }

    internal override bool IsValidRecord(string json) => base.IsValidRecord(json) && PlainJson.HasNumberOfAtLeast(json, nameof(LocalData.LevelID), atLeast: 0);

    /// <summary>Replaces the progress of a running game, which then continues on the home page.</summary>
    public override void UpdateDataCallBack(string json)
    {
        Load(json);
        LevelControl.I.ReturnHomeForNewSave();
    }

    void Load(string json)
    {
        saveRecord = ReadRecord(json);
        if (saveRecord.realLevel < 0) saveRecord.realLevel = saveRecord.LevelID;
        else saveRecord.LevelID = Math.Max(saveRecord.LevelID, saveRecord.realLevel);
        if (GetLocalData(WonLevelKey) == LevelID.ToString()) saveRecord.realLevel = ++saveRecord.LevelID;
        PayOwedGold();
        LoadSkins();
        LoadOffers();
        LoadIslandSkins();
        LoadHeroes();
    }

    /// <summary>Returns the saved record, or a new one. Lists that are null in the file become empty.</summary>
    LocalData ReadRecord(string json)
    {
        if (ReadRecordOrRenameFile<LocalData>(json) is not { } record) return new();
        record.list_playerskin ??= [];
        record.dataDic ??= [];
        record.limitedBagInfos ??= [];
        record.sceneMapDatas ??= [];
        record.heroDatas ??= [];
        return record;
    }

    void PayOwedGold()
    {
        if (OwedGold == 0) return;
        goldNum = (int)Math.Min(int.MaxValue, (long)goldNum + OwedGold);
        OwedGold = 0;
    }

    void LoadSkins()
    {
        var rows = GameModule.Config.dicSkin;
        var skins = new Dictionary<int, PlayerSkinData>();
        foreach (var skin in saveRecord.list_playerskin)
        {
            if (skin == null || !rows.TryGetValue(skin.skinId, out var row)) continue;
            (skin.skinType, skin.sortNo, skin.special) = (row.soldierType, row.sortNo, row.special);
            skins.TryAdd(skin.skinId, skin);
        }
        foreach (var row in rows.Values)
            skins.TryAdd(row.id,
                new() { skinId = row.id, skinType = row.soldierType, isUnlock = row.lockState == 2, sortNo = row.sortNo, special = row.special });
        dic_playerskin = skins.Values.OrderBy(static skin => skin.sortNo).ToDictionary(static skin => skin.skinId);
        foreach (var soldierClass in SoldierClass.All) ReplaceMissingSkinByPlain(ref GetNumber(soldierClass.Skin), soldierClass);
    }

    /// <summary>Replaces a skin by the plain one of its soldier class if the tables no longer contain it.</summary>
    static void ReplaceMissingSkinByPlain(ref int skin, SoldierClass soldierClass)
    {
        // In old saves, the skin IDs of each soldier class start from 0.
        if (skin < soldierClass.PlainSkin) skin += soldierClass.PlainSkin;
        if (GameModule.Config.dicSkin.GetValueOrDefault(skin)?.soldierType != soldierClass.Id) skin = soldierClass.PlainSkin;
    }

    void LoadOffers()
    {
        dic_limitedBagConfig.Clear();
        var now = ServerTimeModule.GetNowTimestampLong();
        foreach (var offer in saveRecord.limitedBagInfos)
            if (offer != null && offer.LimitedTime > now && GameModule.Config.dicGameProduct.GetValueOrDefault(offer.ItemBagId)?.isActive == 1)
                dic_limitedBagConfig.TryAdd(offer.id, offer);
    }

    void LoadIslandSkins()
    {
        dic_sceneMapSkinData.Clear();
        foreach (var island in saveRecord.sceneMapDatas)
            if (island != null && GameModule.Config.dicSkinScene.ContainsKey(island.sceneId)) dic_sceneMapSkinData.TryAdd(island.sceneId, island);
        foreach (var id in GameModule.Config.dicSkinScene.Keys) dic_sceneMapSkinData.TryAdd(id, new() { sceneId = id, isUnlock = id == 0 });
        if (!dic_sceneMapSkinData.ContainsKey(SceneSkinID)) SceneSkinID = PlainIsland;
    }

    void LoadHeroes()
    {
        dic_heroData.Clear();
        foreach (var hero in saveRecord.heroDatas)
            if (hero != null && GameModule.Config.dicHero.ContainsKey(hero.heroId)) dic_heroData.TryAdd(hero.heroId, hero);
        UnlockHeroUI = dic_heroData.Values.Any(static hero => hero.isUnlock);
        foreach (var id in GameModule.Config.dicHero.Keys) dic_heroData.TryAdd(id, new() { heroId = id, isUnlock = id == 0 });
    }

    protected override string[] Stamps => [nameof(LocalData.isKillInRunning)];

    public override void OnSave()
    {
        saveRecord.list_playerskin = [.. dic_playerskin.Values];
        saveRecord.sceneMapDatas = [.. dic_sceneMapSkinData.Values];
        saveRecord.heroDatas = [.. dic_heroData.Values];
        saveRecord.limitedBagInfos = [.. dic_limitedBagConfig.Values];
        IsKillInRunning = LevelControl.I.PlaySate is Constant.PlayStateEnum.Running or Constant.PlayStateEnum.Pause ? 1 : 0;
        SaveLocalData(PlainJson.ConvertToJson(saveRecord));
    }

    public override void OnRelease() { }
}
