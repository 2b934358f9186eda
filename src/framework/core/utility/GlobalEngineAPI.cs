using System.Numerics;

namespace GameFramework;

/// <summary>Copies and destroys scene objects and components. Destroying null does nothing.</summary>
[KnownOutside("For games that copy and destroy objects by the framework's methods.")]
public static class GlobalEngineAPI
{
    public static void Destroy(SceneObject? target) => target?.Destroy();
    public static void Destroy(SceneObject? target, float seconds) => target?.Destroy(seconds);
    public static void Destroy(Component? target) => target?.Remove();
    public static void Destroy(Component? target, float seconds)
    {
        if (target != null) Scheduler.RunAfter(seconds, target.Remove, target);
    }

    public static SceneObject Instantiate(SceneObject original) => original.Clone(active: original.IsOwnActive);

    /// <summary>Copies an object to another position and rotation. These are set first, so that the components' OnCreated can use them.</summary>
    public static SceneObject Instantiate(SceneObject original, Vector3 position, Quaternion rotation)
    {
        var copy = original.Clone(active: false);
        (copy.Position, copy.Rotation) = (position, rotation);
        copy.SetActive(original.IsOwnActive);
        return copy;
    }

    /// <summary>Copies the scene object to which a component belongs, and returns the copy's component.</summary>
    public static T Instantiate<T>(T original) where T : Component => Instantiate(original.Object).Get<T>()!;
    public static T Instantiate<T>(T original, Vector3 position, Quaternion rotation) where T : Component =>
        Instantiate(original.Object, position, rotation).Get<T>()!;
}
