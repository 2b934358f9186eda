namespace Engine;

/// <summary>The sorting layers of everything visible, in drawing order. The last layer is on top.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    static readonly List<string> names =
        [Default, "UIDefault", "UIMain", "UIWindow", "UIPopup", "UITip", "UIAlert", "UIStory", "Loading", "UIMessage", "LongScreenMask", "Top"];

    public static IReadOnlyList<string> Names => names;

    /// <summary>Returns the layer's sorting index. Empty and unknown names count as "Default".</summary>
    public static int GetIndexOrDefault(string? name) => Math.Max(0, names.IndexOf(name ?? ""));
}
