namespace Proj_rivo;

/// <summary>Shortcuts to the modules that the whole game uses. Each module is looked up once, and released when the player leaves the game.</summary>
public static class GameModule
{
    static ResourcesModule? resources;
    static UIModule? ui;
    static EffectModule? effect;
    static TimeModule? time;
    static LangModule? lang;
    static ConfigMgr? config;
    static InputManager? input;
    static MineGameLogicModule? mineGame;
    static FsmManager? fsm;
    static UIAudioManager? audio;
    static LocalDataManager? localData;
    static ADHelper? adHelper;

    static GameModule() => App.Exited += ClearStatic;

    public static ResourcesModule Resources => resources ??= GameFrameEntry.GetModule<ResourcesModule>();
    public static UIModule UI => ui ??= GameFrameEntry.GetModule<UIModule>();
    public static EffectModule Effect => effect ??= GameFrameEntry.GetModule<EffectModule>();
    public static TimeModule Time => time ??= GameFrameEntry.GetModule<TimeModule>();
    public static LangModule Lang => lang ??= GameFrameEntry.GetModule<LangModule>();
    public static ConfigMgr Config => config ??= ConfigMgr.Instance;
    [KnownOutside] public static InputManager Input => input is { IsAlive: true } ? input : input = InputManager.Instance;
    public static MineGameLogicModule MineGame => mineGame ??= GameFrameEntry.GetModule<MineGameLogicModule>();
    [KnownOutside] public static FsmManager Fsm => fsm ??= GameFrameEntry.GetModule<FsmManager>();
    public static UIAudioManager Audio => audio ??= UIAudioManager.Instance;
    /// <summary>The player's progress. Only available after the saves have been read.</summary>
    public static LocalDataManager LocalData => localData ??= DataManagerPool.Instance.GetModel<LocalDataManager>()!;
    public static ADHelper ADHelper => adHelper ??= ADHelper.Instance;

    /// <summary>Plays a sound in parallel with those that are already playing.</summary>
    public static void PlaySound(int sound) => Audio.PlayerVoice(AudioCompositeType.Parallel, sound);

    public static void ClearStatic()
    {
        ADHelper.ClearInstance();
        (resources, ui, effect, time, lang, config) = (null, null, null, null, null, null);
        (input, mineGame, fsm, audio, localData, adHelper) = (null, null, null, null, null, null);
    }
}
