using System.Numerics;

namespace Engine;

/// <summary>
/// How a surface is painted: one of the engine's shaders by name, with its numbers and colours. Everybody
/// who holds the same material shows its changes; <see cref="Copy"/> gives an own one.
/// </summary>
public sealed class Material(string shader) : Asset
{
    static int latest;

    readonly Dictionary<string, Vector4> values = [];

    public string Shader { get; } = shader;
    public Texture? Texture { get; set; }
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Brings equal materials together when a picture is sorted.</summary>
    internal int Number { get; } = Interlocked.Increment(ref latest);
    internal bool TryGet(string name, out Vector4 value) => values.TryGetValue(name, out value);

    public float GetFloat(string name) => values.GetValueOrDefault(name).X;
    public void SetFloat(string name, float value) => values[name] = new(value, 0, 0, 0);
    public Vector4 GetVector(string name) => values.GetValueOrDefault(name);
    public void SetVector(string name, Vector4 value) => values[name] = value;
    public void SetColour(string name, Colour value) => values[name] = value.ToVector();

    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, Texture = Texture, Colour = Colour };
        foreach (var (name, value) in values) copy.values[name] = value;
        return copy;
    }
}
