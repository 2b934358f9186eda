/*
 * Keeps the cheering fighters and the lights created for them in two lists. ShowHints fills both
 * and HideHints undoes both, so a new hint first clears the previous one.
 */
namespace Proj_serka.Fight;

/// <summary>Shows with whom a dragged fighter can merge: equal fighters cheer, and their cells are highlighted.</summary>
public sealed class MergeHint
{
    public const string Light = "boarder_gold";

    readonly List<CharacterBase> hosts = [];
    readonly List<SceneObject> lights = [];

    public void ShowHints(int characterId, SceneObject? carried)
    {
        HideHints();
        if (!FightManager.HasMergeResult(characterId)) return;
        // The dragged fighter has the same ID, so he is left out by his object and doesn't become
        // his own host.
        foreach (var fighter in FightControl.I.GetCharactersByCamp(CampType.Player, true))
            if (fighter.CharacterConfig.id == characterId && fighter.CharacterObject != carried) hosts.Add(fighter);
        foreach (var host in hosts)
        {
            host.PlayAnima(FightConst.Anima_Win);
            var light = LevelControl.I.Models.Create(Light, LevelControl.I.PlayerArea)!;
            light.LocalPosition = LevelControl.I.GetGridPos(CampType.Player, host.GridIndex, true);
            light.SetActive(true);
            lights.Add(light);
        }
    }

    public void HideHints()
    {
        // A host who has died since the hint began keeps his current animation.
        foreach (var host in hosts)
            if (!host.IsDead) host.PlayAnima(FightConst.Anima_Idle);
        foreach (var light in lights) light.Destroy();
        hosts.Clear();
        lights.Clear();
    }
}
