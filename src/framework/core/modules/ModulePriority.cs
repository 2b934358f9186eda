/*
 * Numbers that give modules their place in GameFrameEntry's list: higher ones start and update
 * earlier and shut down later.
 */
namespace GameFramework;

public static class ModulePriority
{
    /// <summary>
    /// Values decide, not line order: 90 precedes 80.
    /// </summary>
    public const int
        DebuggerPriority = 10,
        DataMondule = 11,
        GameModuleLogicModule = 12,
        SoundMondule = 13,
        EffectModule = 20,
        RedDotModule = 25,
        LangModule = 30,
        UIModule = 40,
        GameDataMondule = 50,
        TimeModule = 60,
        ObjectPoolPriority = 70,
        ProcedurePriority = 90,
        FsmPriority = 80,
        PreLoadPriority = 100,
        ConfigModule = 110,
        AssetbundleModule = 120,
        VersionMondule = 130;
}
