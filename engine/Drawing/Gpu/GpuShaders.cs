namespace Engine;

/// <summary>The engine's shaders by the names that materials use.</summary>
sealed class GpuShaders
{
    static readonly Dictionary<string, (string Vertex, string Fragment)> files = new()
    {
        ["solid"] = ("solid.vert", "solid.frag"),
        ["flat"] = ("flat.vert", "flat.frag"),
    };

    readonly Dictionary<string, GpuShader> loaded = [];

    public GpuShader Get(string? name, bool isSolid)
    {
        name ??= isSolid ? "solid" : "flat";
        if (loaded.TryGetValue(name, out var shader)) return shader;
        if (!files.TryGetValue(name, out var source))
        {
            Log.Error($"There is no shader named '{name}'.");
            return loaded[name] = Get(null, isSolid);
        }
        return loaded[name] = new(source.Vertex, source.Fragment);
    }

    public void Unload()
    {
        foreach (var shader in loaded.Values.Distinct()) shader.Unload();
        loaded.Clear();
    }
}
