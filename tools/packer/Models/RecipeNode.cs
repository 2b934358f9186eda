using System.Numerics;

namespace Packer.Models;

/// <summary>An XML element of a solid or sound. Its methods throw an exception with the line if an attribute is missing, invalid or unknown.</summary>
sealed class RecipeNode(TemplateNode node)
{
    readonly HashSet<string> read = [];

    public string Element => node.Element;
    public IEnumerable<RecipeNode> Children => node.Children.Select(static child => new RecipeNode(child));

    public ContentException CreateException(string message) => new(node.Line, message, node.File);

    public string ReadTextAttribute(string name)
    {
        read.Add(name);
        return node[name] ?? throw CreateException($"'{Element}' needs a '{name}'.");
    }

    public T ReadValue<T>(string name)
    {
        try { return TextValue.ParseAs<T>(ReadTextAttribute(name)); }
        catch (FormatException failure) { throw CreateException($"{name}: {failure.Message}"); }
    }

    public T ReadValue<T>(string name, T otherwise)
    {
        read.Add(name);
        return node[name] == null ? otherwise : ReadValue<T>(name);
    }

    /// <summary>
    /// Returns the transform from the attributes "at", "turn" and "scale". "turn" is in degrees; a single number rotates around the vertical axis.
    /// </summary>
    public Matrix4x4 ReadTransform()
    {
        var turn = ReadValue("turn", Vector3.Zero);
        if (node["turn"]?.Trim().Contains(' ') == false) turn = new(0, turn.Y, 0);
        return Matrix4x4.CreateScale(ReadValue("scale", Vector3.One)) * Matrix4x4.CreateFromQuaternion(Angles.ToRotation(turn))
            * Matrix4x4.CreateTranslation(ReadValue("at", Vector3.Zero));
    }

    /// <summary>Throws if the element has an attribute that wasn't read, because such an attribute is unknown.</summary>
    public void CheckAllAttributesRead()
    {
        if (node.Attributes.Keys.FirstOrDefault(name => !read.Contains(name)) is { } unknown)
            throw CreateException($"'{Element}' has no '{unknown}'.");
    }
}
