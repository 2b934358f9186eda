using Proj_serka.Battle;

namespace Proj_serka;

/// <summary>IDs of the effects in the effect table.</summary>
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

    /// <summary>
    /// Value for the `order` of <see cref="PlayEffect"/> that keeps the template's sorting order. Elements that follow the effect's parent in the window are
    /// then drawn above the effect.
    /// </summary>
    public const int InPlace = -9999;

    public const float UI_Win_Gold_Time = 1.5f;

    /// <summary>Starts an effect and returns its ID in the effect module.</summary>
    public static int PlayEffect(int id, Vector3 position, SceneObject? parent, int layer = -1, int order = -1) =>
        GameModule.Effect.Show(id, position, parent, layer, order);

    public static void ShowGoldEffect() => GameUI.Current?.ShowGoldEffect();

    /// <summary>Loads an effect before its first use. Works only for effects of windows and of the scene; others are ignored.</summary>
    public static void PreLoadEffect(int id)
    {
        GameModule.Effect.ReadEffectData();
        if (GameModule.Effect.GetEffectDataById(id) is not { } row) return;
        var folder = row.type switch { 0 => "Effect/UI/", 3 => "Effect/Scene/", _ => null };
        if (folder != null) ResLoadHelper.LoadAsset($"{folder}{row.res}.prefab", null);
    }
}
