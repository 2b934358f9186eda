using System.Numerics;

namespace GameFramework;

/// <summary>Keeps unused copies of built-in templates by name. The copy that was returned first is reused first.</summary>
[KnownOutside("For games that keep copies of the built-in templates.")]
public sealed class GameObjectPool
{
    static GameObjectPool? instance;

    readonly Dictionary<string, List<SceneObject>> pooledObjects = [];
    readonly Dictionary<string, Template> templateCache = [];

    static GameObjectPool() => App.Exited += () => instance = null;

    GameObjectPool() { }

    public static GameObjectPool GetInstance() => instance ??= new();

    /// <summary>
    /// Returns an active copy of a template, or null if there is no such template. The path is the part of the template's path before
    /// its name, and is only used for the first copy.
    /// </summary>
    public SceneObject? GetObj(string name, Vector3 position, string path)
    {
        var made = TakeUnusedCopy(name) ?? CreateInactiveCopy(name, path);
        if (made == null) return null;
        made.Position = position;
        made.SetActive(true);
        return made;
    }

    SceneObject? TakeUnusedCopy(string name)
    {
        if (!pooledObjects.TryGetValue(name, out var idle)) return null;
        // Skip copies that were destroyed together with their scene.
        idle.RemoveAll(static o => !o.IsAlive);
        if (idle.Count == 0) return null;
        var first = idle[0];
        idle.RemoveAt(0);
        return first;
    }

    SceneObject? CreateInactiveCopy(string name, string path)
    {
        if (!templateCache.TryGetValue(name, out var template))
        {
            template = Assets.Find<Template>(path + name);
            if (template == null)
            {
                CLog.Error($"没有模板[{path + name}]");
                return null;
            }
            templateCache[name] = template;
        }
        var made = template.Instantiate(active: false);
        made.Name = name;
        return made;
    }

    /// <summary>Hides an object and keeps it until <see cref="GetObj"/> needs one with this name.</summary>
    public void RecycleObj(SceneObject target)
    {
        target.SetActive(false);
        if (!pooledObjects.TryGetValue(target.Name, out var idle)) pooledObjects[target.Name] = idle = [];
        if (!idle.Contains(target)) idle.Add(target);
    }
}
