using System.Numerics;

namespace GameFramework;

public static class ExtensionMethods
{
    [KnownOutside] public static void ResetTransformation(this SceneObject target) =>
        (target.Position, target.LocalRotation, target.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);

    /// <summary>Shows or hides an object by setting its scale to 1 or 0. The object is active in both cases, so that its components keep running.</summary>
    public static void SetVisible(this SceneObject target, bool visible)
    {
        target.SetActive(true);
        target.LocalScale = visible ? Vector3.One : Vector3.Zero;
    }

    public static bool IsVisible(this SceneObject target) => target.LocalScale.LengthSquared() >= 1e-10f;
}
