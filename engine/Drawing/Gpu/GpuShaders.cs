namespace Engine;

/// <summary>Loads the engine's shaders by the names that materials use.</summary>
sealed class GpuShaders
{
    static readonly Dictionary<string, (string Vertex, string Fragment)>
        forSolids = new()
        {
            ["solid"] = ("solid.vert", "solid.frag"),
            ["mover"] = ("mover.vert", "mover.frag"),
            ["flag"] = ("flag.vert", "mover.frag"),
            ["dissolve"] = ("part.vert", "dissolve.frag"),
            ["fill"] = ("part.vert", "fill.frag"),
            ["water"] = ("water.vert", "water.frag"),
            ["edge"] = ("edge.vert", "mover.frag"),
        },
        forFlats = new()
        {
            ["flat"] = ("flat.vert", "flat.frag"),
            ["additive"] = ("flat.vert", "additive.frag"),
            ["grey"] = ("flat.vert", "grey.frag"),
            ["light"] = ("flat.vert", "light.frag"),
            ["flash"] = ("flat.vert", "flash.frag"),
            ["flow"] = ("flat.vert", "flow.frag"),
            ["iris"] = ("flat.vert", "iris.frag"),
            ["Unlit/OutlineShader"] = ("outline.vert", "outline.frag"),
        },
        forEngine = new()
        {
            ["shadow"] = ("shadow.vert", "shadow.frag"),
            ["uncut"] = ("uncut.vert", "uncut.frag"),
            ["blob"] = ("blob.vert", "blob.frag"),
            ["shore"] = ("shore.vert", "shore.frag"),
            ["blur"] = ("cover.vert", "blur.frag"),
            ["between"] = ("cover.vert", "between.frag"),
            ["copy"] = ("cover.vert", "copy.frag"),
        };

    readonly Dictionary<string, GpuShader> loaded = [];
    readonly HashSet<(string, bool)> loggedErrors = [];

    public static IEnumerable<string> SolidNames => forSolids.Keys;
    public static IEnumerable<string> FlatNames => forFlats.Keys;

    /// <summary>Returns the shader for a draw call: the one that its material names, or the default shader for meshes or flat triangles.</summary>
    public GpuShader GetForDrawCall(in DrawCall call)
    {
        var isSolid = call.Mesh != null;
        var plain = GetDefaultName(call);
        var name = call.Material?.Shader;
        if (name is null or "solid" or "flat") return Get(plain);
        if ((isSolid ? forSolids : forFlats).ContainsKey(name)) return Get(name);
        if (loggedErrors.Add((name, isSolid))) Log.Error($"There is no shader '{name}' for {(isSolid ? "meshes" : "flat triangles")}.");
        return Get(plain);
    }

    /// <summary>Returns "solid" for static meshes and "mover" for others, "flat" for clipped triangles and "uncut" for others.</summary>
    static string GetDefaultName(in DrawCall call)
    {
        if (call.Mesh != null) return call.IsStatic ? "solid" : "mover";
        return call.Clip.HasInside || call.Clip.HasOutside ? "flat" : "uncut";
    }

    public bool IsLoaded(string name) => loaded.ContainsKey(name);

    public GpuShader Get(string name)
    {
        if (loaded.TryGetValue(name, out var shader)) return shader;
        if (!forSolids.TryGetValue(name, out var files) && !forFlats.TryGetValue(name, out files)) files = forEngine[name];
        return loaded[name] = new(files.Vertex, files.Fragment) { IsForStatic = name is "solid" or "water" };
    }

    public void Unload()
    {
        foreach (var shader in loaded.Values) shader.Unload();
        loaded.Clear();
    }
}
