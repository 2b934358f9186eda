/*
 * Extension methods that let callers change one coordinate of a scene object as a single call,
 * though its position and scales are whole vectors. The setters and adders read the current
 * vector, alter one component and assign the complete result, keeping no state of their own.
 * Ground points use X and Z of the three-dimensional space, a mapping that LookAt2D relies on as
 * well. The component and layer methods pass their work on to the scene object.
 */
using System.Numerics;

namespace GameFramework;

/// <summary>Sets single coordinates of positions and scales, and converts points on the ground to two dimensions and back.</summary>
[KnownOutside("For games that move things along a single axis.")]
public static class EngineExtension
{
    public static T GetOrAddComponent<T>(this SceneObject target) where T : Component, new() => target.GetOrAdd<T>();
    /// <summary>
    /// Adds a component only if Get finds none of this type, so repeated calls return the existing
    /// one.
    /// </summary>
    public static Component GetOrAddComponent(this SceneObject target, Type type) => target.Get(type) ?? target.Add(type);
    /// <summary>
    /// Judged by the scene's name alone: an object whose scene has an empty name counts as outside.
    /// </summary>
    public static bool InScene(this SceneObject target) => target.Scene.Name.Length > 0;

    /// <summary>
    /// Drops the height and turns Z into the second coordinate: (3, 5, 7) becomes (3, 7).
    /// </summary>
    public static Vector2 ToVector2(this Vector3 point) => new(point.X, point.Z);
    /// <summary>
    /// Y of the flat point goes back to Z. The lost height must be supplied: (3, 7) with height 5
    /// gives (3, 5, 7), without it (3, 0, 7).
    /// </summary>
    public static Vector3 ToVector3(this Vector2 point, float height = 0) => new(point.X, height, point.Y);

    /// <summary>
    /// The copy made by "with" keeps Y and Z as just read, and the assignment passes a whole vector
    /// to Position.
    /// </summary>
    public static void SetPositionX(this SceneObject target, float value) => target.Position = target.Position with { X = value };
    public static void SetPositionY(this SceneObject target, float value) => target.Position = target.Position with { Y = value };
    public static void SetPositionZ(this SceneObject target, float value) => target.Position = target.Position with { Z = value };
    public static void AddPositionX(this SceneObject target, float value) => target.Position += new Vector3(value, 0, 0);
    public static void AddPositionY(this SceneObject target, float value) => target.Position += new Vector3(0, value, 0);
    public static void AddPositionZ(this SceneObject target, float value) => target.Position += new Vector3(0, 0, value);

    /// <summary>
    /// As for Position, but on LocalPosition, so the two groups aren't interchangeable.
    /// </summary>
    public static void SetLocalPositionX(this SceneObject target, float value) => target.LocalPosition = target.LocalPosition with { X = value };
    public static void SetLocalPositionY(this SceneObject target, float value) => target.LocalPosition = target.LocalPosition with { Y = value };
    public static void SetLocalPositionZ(this SceneObject target, float value) => target.LocalPosition = target.LocalPosition with { Z = value };
    public static void AddLocalPositionX(this SceneObject target, float value) => target.LocalPosition += new Vector3(value, 0, 0);
    public static void AddLocalPositionY(this SceneObject target, float value) => target.LocalPosition += new Vector3(0, value, 0);
    public static void AddLocalPositionZ(this SceneObject target, float value) => target.LocalPosition += new Vector3(0, 0, value);

    public static void SetLocalScaleX(this SceneObject target, float value) => target.LocalScale = target.LocalScale with { X = value };
    public static void SetLocalScaleY(this SceneObject target, float value) => target.LocalScale = target.LocalScale with { Y = value };
    public static void SetLocalScaleZ(this SceneObject target, float value) => target.LocalScale = target.LocalScale with { Z = value };
    /// <summary>
    /// Adds to the scale instead of multiplying it: 2 with a value of 0.5 becomes 2.5.
    /// </summary>
    public static void AddLocalScaleX(this SceneObject target, float value) => target.LocalScale += new Vector3(value, 0, 0);
    public static void AddLocalScaleY(this SceneObject target, float value) => target.LocalScale += new Vector3(0, value, 0);
    public static void AddLocalScaleZ(this SceneObject target, float value) => target.LocalScale += new Vector3(0, 0, value);

    /// <summary>Turns the object towards a point on the ground, without tilting it.</summary>
    public static void LookAt2D(this SceneObject target, Vector2 point) => target.LookAt(point.ToVector3(target.Position.Y));

    public static void SetLayerRecursively(this SceneObject target, int layer) => target.SetBranchLayer(layer);
}
