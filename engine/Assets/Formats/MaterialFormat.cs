using System.Numerics;

namespace Engine;

/// <summary>Reads the XML of a material: a shader with its parameters, such as &lt;material shader="widget" grey="1" tint="#FF8800"/&gt;.</summary>
static class MaterialFormat
{
    public static Material Read(string xml, PackageEntry entry)
    {
        var node = TemplateNode.Read(xml, entry.Path);
        var material = new Material(node["shader"] ?? throw new FormatException("It names no shader.")) { Name = entry.Name };
        foreach (var (name, text) in node.Attributes)
            if (name == "texture") material.Texture = Assets.Find<Texture>(text) ?? throw new FormatException($"There is no texture '{text}'.");
            else if (name == "colour") material.Colour = TextValue.ParseAs<Colour>(text);
            else if (name != "shader") material.SetVectorParameter(name, ReadValue(text));
        return material;
    }

    /// <summary>Parses a colour or up to four numbers. Missing numbers are 0.</summary>
    public static Vector4 ReadValue(string text)
    {
        if (Colour.TryParse(text, out var colour)) return colour.ToVector();
        var given = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return TextValue.ParseAs<Vector4>(string.Join(' ', [.. given, .. Enumerable.Repeat("0", Math.Max(0, 4 - given.Length))]));
    }
}
