namespace Engine;

/// <summary>
/// Loads scenes and finds objects in them. A loaded scene replaces the running one at the beginning of a later frame: first the old
/// scene's objects are destroyed, then the new ones are built, created and enabled.
/// </summary>
public static class Scenes
{
    static readonly Dictionary<string, Action<Scene>> builders = [];
    static readonly List<Scene> loaded = [];
    static readonly List<SceneLoad> waiting = [];
    static SceneLoad? exclusive;

    public static Scene Active { get; private set; } = new("");
    /// <summary>Contains the objects that aren't destroyed when another scene is loaded.</summary>
    public static Scene Kept { get; private set; } = new("Kept");

    /// <summary>Registers a scene that is built by code. All other scenes are templates in the open asset packages.</summary>
    public static void Define(string name, Action<Scene> build) => builders[name] = build;

    /// <summary>Loads a scene in a later frame. It replaces the running scenes, or is added to them if <paramref name="additive"/> is true.</summary>
    public static SceneLoad Load(string name, bool additive = false)
    {
        var template = builders.ContainsKey(name) ? null : Assets.Find<Template>(name, "scene");
        var load = new SceneLoad(name, additive, template == null ? builders.GetValueOrDefault(name) : _ => template.BuildInActiveScene(),
            template?.LoadAssetsStepwise());
        if (exclusive == null) waiting.Add(load);
        return load;
    }

    /// <summary>
    /// Loads a scene in place of all others that are requested before it starts. They are never completed, because the game that requested them is being left.
    /// </summary>
    public static SceneLoad LoadExclusively(string name)
    {
        waiting.Clear();
        exclusive = null;
        return exclusive = Load(name);
    }

    /// <summary>Returns the first active object with this name in any scene, at any depth, or null.</summary>
    public static SceneObject? Find(string name) => FindFirstObject(o => o.Name == name);
    public static SceneObject? FindByTag(string tag) => FindFirstObject(o => o.Tag == tag);

    public static List<SceneObject> FindAllByTag(string tag)
    {
        var found = new List<SceneObject>();
        foreach (var scene in GetLoadedScenes())
            foreach (var root in scene.Objects) Collect(root);
        return found;

        void Collect(SceneObject at)
        {
            if (!at.IsActive) return;
            if (at.Tag == tag) found.Add(at);
            foreach (var child in at.Children) Collect(child);
        }
    }

    /// <summary>
    /// Returns all components of this type, scene by scene in depth-first order. Components of inactive objects are included only if
    /// <paramref name="inactiveToo"/> is true.
    /// </summary>
    public static List<T> FindAllComponents<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in GetLoadedScenes())
            foreach (var root in scene.Objects) root.GetAllInBranch(found, inactiveToo);
        return found;
    }

    internal static IEnumerable<Scene> GetLoadedScenes() => loaded.Prepend(Kept);

    static SceneObject? FindFirstObject(Predicate<SceneObject> match)
    {
        foreach (var scene in GetLoadedScenes())
            foreach (var root in scene.Objects)
                if (Search(root) is { } found) return found;
        return null;

        SceneObject? Search(SceneObject at)
        {
            if (!at.IsActive) return null;
            if (match(at)) return at;
            foreach (var child in at.Children)
                if (Search(child) is { } found) return found;
            return null;
        }
    }

    /// <summary>Loads the requested scenes. The main loop calls this at the beginning of each frame.</summary>
    internal static void LoadRequestedScenes()
    {
        // If a new scene requests another one, that is loaded in a later frame.
        var count = waiting.Count;
        for (var i = 0; i < count; i++)
        {
            var load = waiting[i];
            load.Progress = 0.9f;
            if (!load.LoadNextAssets() || !load.MayActivate) continue;
            waiting.RemoveAt(i--);
            count--;
            if (load == exclusive) exclusive = null;
            if (load.Build == null)
            {
                Log.Error($"There is no scene named '{load.Name}'.");
                load.Failed = true;
                load.Finish();
                continue;
            }
            Start(load);
        }
    }

    static void Start(SceneLoad load)
    {
        if (!load.IsAdditive) UnloadAllExceptKept();
        var before = Active;
        Active = new(load.Name);
        loaded.Add(Active);
        SafeCall.Run(load.Build, Active);
        // New objects belong to the active scene, so an additive scene is active only while it is built.
        if (load.IsAdditive) Active = before;
        load.Finish();
    }

    static void UnloadAllExceptKept()
    {
        for (var i = loaded.Count - 1; i >= 0; i--) loaded[i].Unload();
        loaded.Clear();
    }

    internal static void Reset()
    {
        UnloadAllExceptKept();
        Kept.Unload();
        waiting.Clear();
        exclusive = null;
        HookList.Clear();
        loaded.Add(Active = new(""));
        Kept = new("Kept");
    }
}
