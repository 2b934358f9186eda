using System.Numerics;

namespace GameFramework;

/// <summary>Copies and ends objects of the engine. What is missing needs no ending.</summary>
[KnownOutside("For games that copy and end objects in the framework's way.")]
public static class GlobalEngineAPI
{
    public static void Destroy(SceneObject? target) => target?.Destroy();
    public static void Destroy(SceneObject? target, float seconds) => target?.Destroy(seconds);
    public static void Destroy(Component? target) => target?.Remove();
    public static void Destroy(Component? target, float seconds)
    {
        if (target != null) Scheduler.After(seconds, target.Remove, target);
    }

    public static SceneObject Instantiate(SceneObject original) => original.Clone(active: original.IsOwnActive);

    /// <summary>The copy is in its place before any of its components is created.</summary>
    public static SceneObject Instantiate(SceneObject original, Vector3 position, Quaternion rotation)
    {
        var copy = original.Clone(active: false);
        (copy.Position, copy.Rotation) = (position, rotation);
        copy.SetActive(original.IsOwnActive);
        return copy;
    }

    /// <summary>Copies the object of a component.</summary>
    public static T Instantiate<T>(T original) where T : Component => Instantiate(original.Object).Get<T>()!;
    public static T Instantiate<T>(T original, Vector3 position, Quaternion rotation) where T : Component =>
        Instantiate(original.Object, position, rotation).Get<T>()!;
}
