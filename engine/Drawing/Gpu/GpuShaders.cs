namespace Engine;

/// <summary>The engine's shaders by the names that materials use.</summary>
sealed class GpuShaders
{
    static readonly Dictionary<string, (string Vertex, string Fragment)> files = new()
    {
        ["solid"] = ("solid.vert", "solid.frag"),
        ["mover"] = ("mover.vert", "mover.frag"),
        ["flat"] = ("flat.vert", "flat.frag"),
        ["shadow"] = ("shadow.vert", "shadow.frag"),
        ["blob"] = ("blob.vert", "blob.frag"),
        ["blur"] = ("cover.vert", "blur.frag"),
    };

    readonly Dictionary<string, GpuShader> loaded = [];

    /// <summary>The shader of a draw call; a material without one of its own gets the plain one.</summary>
    public GpuShader For(in DrawStep step) => Get(step.Material?.Shader is null or "solid" or "flat" ? step.Mesh == null ? "flat" : step.IsStill ? "solid" : "mover" : step.Material.Shader);

    public GpuShader Get(string name)
    {
        if (loaded.TryGetValue(name, out var shader)) return shader;
        if (!files.TryGetValue(name, out var source))
        {
            Log.Error($"There is no shader named '{name}'.");
            return loaded[name] = Get("flat");
        }
        return loaded[name] = new(source.Vertex, source.Fragment);
    }

    public void Unload()
    {
        foreach (var shader in loaded.Values.Distinct()) shader.Unload();
        loaded.Clear();
    }
}
