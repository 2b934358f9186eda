using System.Globalization;

namespace GameFramework;

/// <summary>Helper methods for scene objects, conversions and random numbers. Methods for scene objects do nothing if their argument is null.</summary>
public static class Utils
{
    public static SceneObject NewSceneObject(SceneObject? parent, string? name)
    {
        var made = string.IsNullOrEmpty(name) ? new SceneObject() : new SceneObject(name);
        SetParent(parent, made, reset: true);
        return made;
    }

    /// <summary>
    /// Makes <paramref name="child"/> a child of <paramref name="parent"/>. If <paramref name="reset"/> is true, moves it to the
    /// parent's origin, resets its rotation and scale, and puts it on the parent's layer.
    /// </summary>
    public static void SetParent(SceneObject? parent, SceneObject? child, bool reset)
    {
        if (parent == null || child == null) return;
        child.SetParent(parent);
        if (!reset) return;
        (child.LocalPosition, child.LocalRotation, child.LocalScale) = (default, System.Numerics.Quaternion.Identity, System.Numerics.Vector3.One);
        child.Layer = parent.Layer;
    }

    [KnownOutside] public static void ClearChild(SceneObject? parent)
    {
        if (parent == null) return;
        for (var i = parent.Children.Count - 1; i >= 0; i--) parent.Children[i].Destroy();
    }

    /// <summary>Returns the descendant with this path, such as "Panel/Title", or null.</summary>
    [KnownOutside] public static SceneObject? Child(SceneObject? parent, string path) => parent?.Find(path);
    /// <summary>Returns the object with this name that has the same parent as <paramref name="target"/>, or null.</summary>
    [KnownOutside] public static SceneObject? Peer(SceneObject? target, string name) => target?.Parent?.Find(name);
    /// <summary>Returns the component of the object or of its nearest ancestor that has one, or null.</summary>
    [KnownOutside] public static T? FindInParents<T>(SceneObject? target) where T : Component => target?.GetInAncestors<T>();

    /// <summary>Returns the part of the text after its last "_".</summary>
    [KnownOutside] public static string Uid(string text) => text[(text.LastIndexOf('_') + 1)..];

    [KnownOutside] public static long Long(object? value) => Convert.ToInt64(value, CultureInfo.CurrentCulture);
    [KnownOutside] public static int Int(object? value) => Convert.ToInt32(value, CultureInfo.CurrentCulture);
    /// <summary>Converts a value to a number, rounded to two decimal places.</summary>
    [KnownOutside] public static float Float(object? value) => (float)Math.Round((double)Convert.ToSingle(value, CultureInfo.CurrentCulture), 2);

    /// <summary>Returns a random number from <paramref name="min"/> to <paramref name="max"/>, both included.</summary>
    public static float Random(float min, float max) =>
        min + (max - min) * (float)(Utility.Random.GetRandom(int.MaxValue) / (int.MaxValue - 1d));

    /// <summary>
    /// Returns a random integer from <paramref name="min"/> to <paramref name="max"/> - 1, unlike <see cref="RandomHelper.Random(int, int)"/>, which can also
    /// return the maximum.
    /// </summary>
    [KnownOutside] public static int Random(int min, int max) => Utility.Random.GetRandom(min, max);

    /// <summary>
    /// Returns a random integer from <paramref name="min"/> to <paramref name="max"/> - 1 that isn't in the list <paramref name="taken"/>. Throws an exception
    /// if the list contains all of them.
    /// </summary>
    public static int RandomId(int min, int max, List<int>? taken)
    {
        while (true)
        {
            var id = Utility.Random.GetRandom(min, max);
            if (taken?.Contains(id) != true) return id;
            if (!Enumerable.Range(min, max - min).Except(taken).Any()) throw new GameFrameworkException($"All IDs from {min} to {max - 1} are taken.");
        }
    }

    /// <summary>Whether the first touch on the screen is on a UI element.</summary>
    public static bool IsClickOnUI() =>
        Input.Touches.Count > 0 && Input.Touches[0].Position is var at && ClickIsOverUI.Instance.IsPointerOverUIObject(at.X, at.Y);

    [KnownOutside]
    public static void LogForMat(string format, params string[] args) => CLog.DefaultLog(string.Format(CultureInfo.CurrentCulture, format, args));

    /// <summary>Does nothing, because shaders need no repair in this engine. Called for every template and scene that was loaded.</summary>
    public static void ResetShader(object? target) { }
}
