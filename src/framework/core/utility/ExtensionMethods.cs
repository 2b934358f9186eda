using System.Numerics;

namespace GameFramework;

public static class ExtensionMethods
{
    [KnownOutside] public static void ResetTransformation(this SceneObject target) =>
        (target.Position, target.LocalRotation, target.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);

    /// <summary>Hides by size alone: the object stays active.</summary>
    public static void SetVisible(this SceneObject target, bool visible)
    {
        target.SetActive(true);
        target.LocalScale = visible ? Vector3.One : Vector3.Zero;
    }

    public static bool IsVisible(this SceneObject target) => target.LocalScale.LengthSquared() >= 1e-10f;
}
