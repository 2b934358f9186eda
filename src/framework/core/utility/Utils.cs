using System.Globalization;

namespace GameFramework;

/// <summary>Scene objects, conversions and draws. What is missing is nothing to do.</summary>
[KnownOutside]
public static class Utils
{
    public static SceneObject NewSceneObject(SceneObject? parent, string? name)
    {
        var made = string.IsNullOrEmpty(name) ? new SceneObject() : new SceneObject(name);
        SetParent(parent, made, reset: true);
        return made;
    }

    /// <summary>Hangs the child below the parent by its local place; on request at the parent's origin and on its layer.</summary>
    public static void SetParent(SceneObject? parent, SceneObject? child, bool reset)
    {
        if (parent == null || child == null) return;
        child.SetParent(parent);
        if (!reset) return;
        (child.LocalPosition, child.LocalRotation, child.LocalScale) = (default, System.Numerics.Quaternion.Identity, System.Numerics.Vector3.One);
        child.Layer = parent.Layer;
    }

    public static void ClearChild(SceneObject? parent)
    {
        if (parent == null) return;
        for (var i = parent.Children.Count - 1; i >= 0; i--) parent.Children[i].Destroy();
    }

    /// <summary>A descendant by its path.</summary>
    public static SceneObject? Child(SceneObject? parent, string path) => parent?.Find(path);
    /// <summary>A neighbour below the same parent.</summary>
    public static SceneObject? Peer(SceneObject? target, string name) => target?.Parent?.Find(name);
    /// <summary>The component on the object or its nearest ancestor.</summary>
    public static T? FindInParents<T>(SceneObject? target) where T : Component => target?.GetInAncestors<T>();

    /// <summary>What follows the last "_".</summary>
    public static string Uid(string text) => text[(text.LastIndexOf('_') + 1)..];

    public static long Long(object? value) => Convert.ToInt64(value, CultureInfo.CurrentCulture);
    public static int Int(object? value) => Convert.ToInt32(value, CultureInfo.CurrentCulture);
    /// <summary>With two places.</summary>
    public static float Float(object? value) => (float)Math.Round((double)Convert.ToSingle(value, CultureInfo.CurrentCulture), 2);

    /// <summary>Both ends may come.</summary>
    public static float Random(float min, float max) =>
        min + (max - min) * (float)(Utility.Random.GetRandom(int.MaxValue) / (int.MaxValue - 1d));

    /// <summary>The maximum never comes.</summary>
    public static int Random(int min, int max) => Utility.Random.GetRandom(min, max);

    /// <summary>A number that isn't taken yet; there must be one.</summary>
    public static int RandomId(int min, int max, List<int>? taken)
    {
        int id;
        do id = Random(min, max);
        while (taken?.Contains(id) == true);
        return id;
    }

    /// <summary>Whether the first finger is on the UI.</summary>
    public static bool IsClickOnUI() =>
        Input.Touches.Count > 0 && Input.Touches[0].Position is var at && ClickIsOverUI.Instance.IsPointerOverUIObject(at.X, at.Y);

    public static void LogForMat(string format, params string[] args) => CLog.DefaultLog(string.Format(CultureInfo.CurrentCulture, format, args));

    /// <summary>Called for every template and scene that was loaded; shaders need no repair here.</summary>
    public static void ResetShader(object? target) { }
}
