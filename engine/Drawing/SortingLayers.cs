namespace Engine;

/// <summary>The layers by which everything visible is ordered, the last drawn on top.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    static readonly List<string> names =
        [Default, "UIDefault", "UIMain", "UIWindow", "UIPopup", "UITip", "UIAlert", "UIStory", "Loading", "UIMessage", "LongScreenMask", "Top"];

    public static IReadOnlyList<string> Names => names;

    /// <summary>The layer's place; an empty or unknown name is "Default".</summary>
    public static int IndexOf(string? name) => Math.Max(0, names.IndexOf(name ?? ""));
}
