using System.Numerics;

namespace Packer.Models;

/// <summary>Reads the XML description of a solid and builds its simple forms, groups, and repeated or mirrored copies.</summary>
sealed class SolidReader(SolidBuilder solid, Palette palette, SolidRecipes recipes)
{
    public void AddElements(IEnumerable<RecipeNode> nodes)
    {
        foreach (var node in nodes) AddElements(node);
    }

    void AddElements(RecipeNode node)
    {
        solid.PushTransform(node.ReadTransform());
        var before = solid.Roughness;
        solid.Roughness = node.ReadValue("rough", before);
        switch (node.Element)
        {
            case "turned": solid.AddSurfaceOfRevolution(node.ReadValue("sides", 8), node.ReadValue<Vector2[]>("profile"), ReadPaint(node)); break;
            case "ball": solid.AddBall(node.ReadValue("radius", 0.5f), node.ReadValue("sides", 8), node.ReadValue("rings", 5), ReadPaint(node)); break;
            case "box": solid.AddBox(node.ReadValue<Vector3>("size"), ReadPaint(node)); break;
            case "sheet": AddSheet(node); break;
            case "island": Island.Build(solid, node, palette); break;
            case "copy": recipes.AddSolidCopy(node, solid, palette); break;
            case "group": AddElements(node.Children); break;
            case "mirror": AddWithMirroredCopy(node); break;
            case "around": AddCopiesInCircle(node); break;
            default: throw node.CreateException($"There is no form '{node.Element}'.");
        }
        node.CheckAllAttributesRead();
        solid.Roughness = before;
        solid.PopTransform();
    }

    Paint ReadPaint(RecipeNode node) => palette.FindColour(node.ReadTextAttribute("colour"), node);

    /// <summary>Adds a flat polygon that is visible from both sides, such as a flag, wing or leaf.</summary>
    void AddSheet(RecipeNode node)
    {
        var points = node.ReadValue<Vector3[]>("points");
        for (var i = 1; i + 1 < points.Length; i++)
        {
            solid.AddTriangle(points[0], points[i], points[i + 1], ReadPaint(node));
            solid.AddTriangle(points[0], points[i + 1], points[i], ReadPaint(node));
        }
    }

    /// <summary>Adds the child elements, and a copy of them that is mirrored from left to right.</summary>
    void AddWithMirroredCopy(RecipeNode node)
    {
        AddElements(node.Children);
        solid.PushTransform(Matrix4x4.CreateScale(-1, 1, 1));
        AddElements(node.Children);
        solid.PopTransform();
    }

    /// <summary>Adds `count` copies of the child elements in a circle around the vertical axis. The copies' z axes point outwards.</summary>
    void AddCopiesInCircle(RecipeNode node)
    {
        var (count, radius) = (node.ReadValue<int>("count"), node.ReadValue("radius", 0f));
        for (var i = 0; i < count; i++)
        {
            solid.PushTransform(Matrix4x4.CreateTranslation(0, 0, radius) * Matrix4x4.CreateRotationY(i * MathF.Tau / count));
            AddElements(node.Children);
            solid.PopTransform();
        }
    }
}
