namespace GameFramework;

public static class Helper
{
    /// <summary>A component on an object of its own, which is called like the component's type.</summary>
    public static T CreateHelper<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();

    /// <summary>The one component of its kind that outlives scenes, on an object of its own. Made on first use, and anew when it has gone.</summary>
    internal static T GetOrCreatePersistent<T>(ref T? known) where T : Component, new()
    {
        if (known is { IsAlive: true }) return known;
        var host = Scenes.Find(typeof(T).Name) ?? new(typeof(T).Name);
        host.KeepAcrossScenes();
        return known = host.GetOrAdd<T>();
    }
}

/// <summary>Marks code that is not to be measured.</summary>
[KnownOutside("For tools that measure.")]
[AttributeUsage(AttributeTargets.All)]
public sealed class DontProfileAttribute : Attribute;
