using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A shader program on the graphics card, with the locations of its uniform variables.</summary>
sealed unsafe class GpuShader
{
    readonly Dictionary<string, int> locations = [];
    readonly (string Name, bool IsVector, Vector4 Default)[] parameters;

    public GpuShader(string vertexFile, string fragmentFile)
    {
        var (vertexSource, fragmentSource) = (ShaderSource.Read(vertexFile), ShaderSource.Read(fragmentFile));
        parameters = [.. ShaderSource.FindParameters(vertexSource), .. ShaderSource.FindParameters(fragmentSource)];
        fixed (byte* vertex = ToNullTerminated(vertexSource), fragment = ToNullTerminated(fragmentSource))
            Id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
    }

    public uint Id { get; }
    /// <summary>Whether the shader draws objects that never move.</summary>
    public bool IsForStatic { get; init; }

    static byte[] ToNullTerminated(string text) => Encoding.UTF8.GetBytes(text + '\0');

    /// <summary>
    /// Number of the last render pass for which the shared uniform variables were set. They are the same for all draw calls of a
    /// camera, so they are set only once.
    /// </summary>
    public int PreparedPass { get; set; } = -1;

    public void Use() => Rlgl.EnableShader(Id);

    int GetLocation(string name)
    {
        if (locations.TryGetValue(name, out var place)) return place;
        fixed (byte* text = ToNullTerminated(name)) return locations[name] = Rlgl.GetLocationUniform(Id, (sbyte*)text);
    }

    /// <summary>
    /// Sets the uniform variables of a material. Parameters that the material doesn't define get their default values, because the
    /// previous material may have changed them.
    /// </summary>
    public void SetMaterial(Material? material)
    {
        SetUniform("materialColour", (material?.Colour ?? Colour.White).ToVector());
        foreach (var (name, isVector, defaultValue) in parameters)
        {
            if (material == null || !material.TryGetParameter(name, out var value)) value = defaultValue;
            if (isVector) SetUniform(name, value);
            else SetUniform(name, value.X);
        }
    }

    public void SetUniform(string name, float value) => Rlgl.SetUniform(GetLocation(name), &value, (int)ShaderUniformDataType.Float, 1);
    public void SetUniform(string name, Vector2 value) => Rlgl.SetUniform(GetLocation(name), &value, (int)ShaderUniformDataType.Vec2, 1);
    public void SetUniform(string name, Vector3 value) => Rlgl.SetUniform(GetLocation(name), &value, (int)ShaderUniformDataType.Vec3, 1);
    public void SetUniform(string name, Vector4 value) => Rlgl.SetUniform(GetLocation(name), &value, (int)ShaderUniformDataType.Vec4, 1);
    public void SetTextureSlot(string name, int slot) => Rlgl.SetUniform(GetLocation(name), &slot, (int)ShaderUniformDataType.Int, 1);

    /// <summary>
    /// Sets a matrix. Our matrices are for row vectors and GLSL's for column vectors, so both look the same in memory. Transposing
    /// the matrix here undoes a transposition in Raylib.
    /// </summary>
    public void SetUniform(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(GetLocation(name), Matrix4x4.Transpose(value));

    public void Unload() => Rlgl.UnloadShaderProgram(Id);
}
