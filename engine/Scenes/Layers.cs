namespace Engine;

/// <summary>The names of the 32 object layers. Cameras and physics queries use layers to choose objects.</summary>
public static class Layers
{
    static readonly string[] names = new string[32];

    static Layers() => (names[0], names[5]) = ("Default", "UI");

    public const int Default = 0, Ui = 5;

    /// <summary>Returns the index of the layer with this name, and creates the layer if necessary.</summary>
    public static int GetOrCreate(string name)
    {
        if (string.IsNullOrEmpty(name)) return Default;
        var at = Array.IndexOf(names, name);
        if (at >= 0) return at;
        at = Array.IndexOf(names, null, 6);
        if (at < 0) throw new InvalidOperationException($"Layer '{name}' can't be created: all 32 layers are in use.");
        names[at] = name;
        return at;
    }

    public static uint GetMask(params ReadOnlySpan<string> layers)
    {
        uint mask = 0;
        foreach (var name in layers) mask |= 1u << GetOrCreate(name);
        return mask;
    }

    public const uint All = uint.MaxValue;
}
