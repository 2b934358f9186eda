using System.Numerics;

namespace GameFramework;

/// <summary>Copies of built-in templates, to be used again: by name, in the order in which they came back.</summary>
[KnownOutside("For games that keep copies of the built-in templates.")]
public sealed class GameObjectPool
{
    static GameObjectPool? instance;

    readonly Dictionary<string, List<SceneObject>> pooledObjects = [];
    readonly Dictionary<string, Template> templateCache = [];

    static GameObjectPool() => App.Exited += () => instance = null;

    GameObjectPool() { }

    public static GameObjectPool GetInstance() => instance ??= new();

    /// <summary>The path is what stands before the name of the template; it matters only the first time. None when there is no such template.</summary>
    public SceneObject? GetObj(string name, Vector3 position, string path)
    {
        var made = TakeIdle(name) ?? Make(name, path);
        if (made == null) return null;
        made.Position = position;
        made.SetActive(true);
        return made;
    }

    SceneObject? TakeIdle(string name)
    {
        if (!pooledObjects.TryGetValue(name, out var idle)) return null;
        // Those of a scene that has ended went with it.
        idle.RemoveAll(static o => !o.IsAlive);
        if (idle.Count == 0) return null;
        var first = idle[0];
        idle.RemoveAt(0);
        return first;
    }

    SceneObject? Make(string name, string path)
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

    /// <summary>Hides the object until somebody wants one of its name.</summary>
    public void RecycleObj(SceneObject target)
    {
        target.SetActive(false);
        if (!pooledObjects.TryGetValue(target.Name, out var idle)) pooledObjects[target.Name] = idle = [];
        if (!idle.Contains(target)) idle.Add(target);
    }
}
