namespace GameFramework;

public static class Helper
{
    /// <summary>Creates a scene object with this component, and gives the object the name of the component's type.</summary>
    public static T CreateHelper<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();

    /// <summary>
    /// Returns the single instance of a component that stays alive when the scene changes. Creates it with a scene object on first use,
    /// and again if it was destroyed. <paramref name="known"/>: the caller's field that caches it.
    /// </summary>
    internal static T GetOrCreatePersistentComponent<T>(ref T? known) where T : Component, new()
    {
        if (known is { IsAlive: true }) return known;
        var host = Scenes.Find(typeof(T).Name) ?? new(typeof(T).Name);
        host.KeepAcrossScenes();
        return known = host.GetOrAdd<T>();
    }
}

/// <summary>Marks code that profilers must ignore.</summary>
[KnownOutside("For profilers.")]
[AttributeUsage(AttributeTargets.All)]
public sealed class DontProfileAttribute : Attribute;
