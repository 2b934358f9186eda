namespace Engine;

/// <summary>Names of the 32 object layers, by which cameras and physics queries choose.</summary>
public static class Layers
{
    static readonly string[] names = new string[32];

    static Layers() => (names[0], names[5]) = ("Default", "UI");

    public const int Default = 0, Ui = 5;

    /// <summary>The layer of that name, made when new.</summary>
    public static int Get(string name)
    {
        if (string.IsNullOrEmpty(name)) return Default;
        var at = Array.IndexOf(names, name);
        if (at >= 0) return at;
        at = Array.IndexOf(names, null, 6);
        if (at < 0) throw new InvalidOperationException($"There is no room for another layer '{name}'.");
        names[at] = name;
        return at;
    }

    public static string GetName(int layer) => names[layer] ?? "";

    public static uint Mask(params ReadOnlySpan<string> layers)
    {
        uint mask = 0;
        foreach (var name in layers) mask |= 1u << Get(name);
        return mask;
    }

    public const uint All = uint.MaxValue;
}
