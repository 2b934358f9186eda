/*
 * Looks a module up through GameFrameEntry on every access and stores nothing here, so callers get
 * whatever GetModule returns at that moment.
 */
namespace Proj_serka;

/// <summary>Shortcuts to the modules that the whole game uses.</summary>
public static class GameModule
{
    public static UIModule UI => GameFrameEntry.GetModule<UIModule>();
    public static EffectModule Effect => GameFrameEntry.GetModule<EffectModule>();
    public static LangModule Lang => GameFrameEntry.GetModule<LangModule>();
    public static TimeModule Time => GameFrameEntry.GetModule<TimeModule>();
    public static FsmManager Fsm => GameFrameEntry.GetModule<FsmManager>();
}
