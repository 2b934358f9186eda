using System.Collections;
using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>Loads the templates of fighters, maps and grid cells once per game, so that copies can be created without waiting.</summary>
public sealed class ModelStore
{
    readonly Dictionary<string, ResourcesInfo?> templates = [];

    /// <summary>Loads the templates that aren't loaded yet. The routine ends when all of them are available.</summary>
    public IEnumerator Load(IEnumerable<string> names)
    {
        var missing = 0;
        foreach (var name in names)
        {
            if (!templates.TryAdd(name, null)) continue;
            missing++;
            ResLoadHelper.LoadPrefab(name, resources =>
            {
                templates[name] = resources;
                missing--;
            });
        }
        while (missing > 0) yield return null;
    }

    /// <summary>Returns an inactive copy of a fighter's model, in the colour of the player and in his area of the field.</summary>
    public SceneObject CreateFighter(CharacterConfig row)
    {
        var copy = Create(row.model, LevelControl.I.PlayerArea)!;
        copy.SetBranchLayer(GameDefine.Layer_Player);
        TeamMarkings.ApplyTeamColour(copy, CampType.Player);
        return copy;
    }

    /// <summary>Returns an inactive copy of a template, or null if there is no such template.</summary>
    public SceneObject? Create(string name, SceneObject? parent = null) => templates.GetValueOrDefault(name)?.Instantiate(parent, active: false);
}
