using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A program on the graphics card and the places of its numbers.</summary>
sealed unsafe class GpuShader
{
    readonly Dictionary<string, int> places = [];
    readonly (string Name, bool IsVector, Vector4 Usual)[] numbers;

    public GpuShader(string vertexFile, string fragmentFile)
    {
        var (vertexSource, fragmentSource) = (ShaderSource.Read(vertexFile), ShaderSource.Read(fragmentFile));
        numbers = [.. ShaderSource.NumbersIn(vertexSource), .. ShaderSource.NumbersIn(fragmentSource)];
        fixed (byte* vertex = Text(vertexSource), fragment = Text(fragmentSource))
            Id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
    }

    public uint Id { get; }
    /// <summary>Paints what never moves.</summary>
    public bool IsForStatic { get; init; }

    static byte[] Text(string text) => Encoding.UTF8.GetBytes(text + '\0');

    /// <summary>Grows with every camera; whoever sets what is the same for a whole camera compares it.</summary>
    public int ReadyFor { get; set; } = -1;

    public void Use() => Rlgl.EnableShader(Id);

    int PlaceOf(string name)
    {
        if (places.TryGetValue(name, out var place)) return place;
        fixed (byte* text = Text(name)) return places[name] = Rlgl.GetLocationUniform(Id, (sbyte*)text);
    }

    /// <summary>What the material leaves open is as usual, whatever the one before it said.</summary>
    public void Apply(Material? material)
    {
        Set("materialColour", (material?.Colour ?? Colour.White).ToVector());
        foreach (var (name, isVector, usual) in numbers)
        {
            if (material == null || !material.TryGet(name, out var value)) value = usual;
            if (isVector) Set(name, value);
            else Set(name, value.X);
        }
    }

    public void Set(string name, float value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Float, 1);
    public void Set(string name, Vector2 value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Vec2, 1);
    public void Set(string name, Vector3 value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Vec3, 1);
    public void Set(string name, Vector4 value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Vec4, 1);
    public void SetSlot(string name, int slot) => Rlgl.SetUniform(PlaceOf(name), &slot, (int)ShaderUniformDataType.Int, 1);

    /// <summary>Row vectors here are column vectors there: the memory is the same.</summary>
    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(PlaceOf(name), Matrix4x4.Transpose(value));

    public void Unload() => Rlgl.UnloadShaderProgram(Id);
}
