using System.Collections;

namespace Proj_serka;

/// <summary>The templates of the field. Each is read once a game, so that whoever is called stands at once.</summary>
public sealed class ModelStore
{
    readonly Dictionary<string, ResourcesInfo?> templates = [];

    /// <summary>Ends when all of them are there.</summary>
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

    /// <summary>A copy that is still switched off; none where there is no such template.</summary>
    public SceneObject? Create(string name, SceneObject? parent = null) => templates.GetValueOrDefault(name)?.Instantiate(parent, active: false);
}
