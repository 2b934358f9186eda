/*
 * Each added asset gets a ResLoadOne, which starts its load through the bundle or the package
 * loader and calls back to the group. Every callback recounts the finished assets and reports the
 * share, while WaiteComplete checks the resulting flag once per frame.
 */
namespace GameFramework;

/// <summary>Loads several assets and reports their common progress. Each asset starts to load when it is added.</summary>
[KnownOutside("For games that load several things before they show any.")]
public sealed class ResLoadGroup(Action<float>? progress)
{
    public sealed class ResLoadOne
    {
        internal ResLoader? loader;
        internal AssetHandle? loaderPackage;

        internal ResLoadOne(ResLoadGroup group, string assetName)
        {
            AssetName = assetName;
            if (IContentLoader.Current.UsesBundles) loader = ResLoadHelper.LoadAsset(assetName, _ => group.OnOneLoaded());
            else loaderPackage = NewResLoadHelper.LoadAsset(assetName, _ => group.OnOneLoaded());
        }

        public string AssetName { get; }
        /// <summary>
        /// At most one of the two loaders is set. An asset with neither counts as done, so that it
        /// can't block the group.
        /// </summary>
        internal bool IsDone => loaderPackage?.IsDone ?? loader?.isComplete ?? true;
    }

    bool isAllDone;

    public Dictionary<string, ResLoadOne> LoadDict { get; } = [];

    public void AddResLoad(string name)
    {
        name = name.ToLowerInvariant();
        if (!LoadDict.ContainsKey(name)) LoadDict.Add(name, new(this, name));
    }

    public async Task WaiteComplete()
    {
        // Counts once before waiting, because an empty group gets no callback that could set the
        // flag.
        UpdateAndGetProgress();
        while (!isAllDone) await Wait.Frame();
    }

    void OnOneLoaded() => progress?.Invoke(UpdateAndGetProgress());

    float UpdateAndGetProgress()
    {
        var done = LoadDict.Values.Count(static one => one.IsDone);
        isAllDone = done == LoadDict.Count;
        // An empty group gives 1 instead of dividing by zero; one of four gives 0.25.
        return isAllDone ? 1 : (float)done / LoadDict.Count;
    }
}
