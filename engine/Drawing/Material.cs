using System.Numerics;

namespace Engine;

/// <summary>
/// Describes how a surface is drawn: the name of one of the engine's shaders, with its parameters. Changes affect all objects that
/// use the same material; <see cref="Copy"/> creates an independent one.
/// </summary>
public sealed class Material(string shader) : Asset
{
    static int latest;

    readonly Dictionary<string, Vector4> values = [];

    public string Shader { get; } = shader;
    public Texture? Texture { get; set; }
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Unique number of the material. Sorting by it puts objects with the same material next to each other.</summary>
    internal int Number { get; } = Interlocked.Increment(ref latest);
    internal bool TryGetParameter(string name, out Vector4 value) => values.TryGetValue(name, out value);

    public void SetFloat(string name, float value) => values[name] = new(value, 0, 0, 0);
    public void SetVectorParameter(string name, Vector4 value) => values[name] = value;
    public void SetColourParameter(string name, Colour value) => values[name] = value.ToVector();

    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, Texture = Texture, Colour = Colour };
        foreach (var (name, value) in values) copy.values[name] = value;
        return copy;
    }
}
