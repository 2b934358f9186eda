using Proj_serka.Battle;

namespace Proj_serka;

/// <summary>The effects by their numbers in the effect table.</summary>
public static class EffectDefine
{
    public const int
        UI_Supply_Light = 1001,
        UI_NewCharacter_Light = 1002,
        UI_Offline_Light = 1003,
        UI_Game_Gold = 1004,
        UI_Win_Title = 1005,
        UI_Win_Light = 1006,
        UI_Win_Gold = 1007,
        Scene_Purchase = 3101,
        Scene_Compound = 3102,
        Scene_Shine = 3103,
        Scene_Fall = 3104,
        Scene_LastBlow = 3105,
        Scene_Confetti = 3106,
        Scene_MergeLight = 3107;

    /// <summary>An order for <see cref="PlayEffect"/>: behind whatever comes after its parent in the window.</summary>
    public const int InPlace = -9999;

    public const float UI_Win_Gold_Time = 1.5f;

    /// <summary>The id by which the effect module knows it.</summary>
    public static int PlayEffect(int id, Vector3 position, SceneObject? parent, int layer = -1, int order = -1) =>
        GameFrameEntry.GetModule<EffectModule>().Show(id, position, parent, layer, order);

    public static void ShowGoldEffect() => GameFrameEntry.GetModule<UIModule>().GetUI<GameUI>()?.ShowGoldEffect();

    /// <summary>Loads an effect before its first use; only those of windows and of the world.</summary>
    public static void PreLoadEffect(int id)
    {
        var effects = GameFrameEntry.GetModule<EffectModule>();
        effects.ReadEffectData();
        var folder = effects.GetEffectDataById(id)?.type switch { 0 => "Effect/UI/", 3 => "Effect/Scene/", _ => null };
        if (folder != null) ResLoadHelper.LoadAsset($"{folder}{effects.GetEffectDataById(id)!.res}.prefab", null);
    }
}
