using System.Numerics;

namespace Packer.Models;

/// <summary>Reads the XML description of a solid and builds its simple forms, groups, and repeated or mirrored copies.</summary>
sealed class SolidReader(SolidBuilder solid, Palette palette, SolidRecipes recipes)
{
    public void Read(IEnumerable<RecipeNode> nodes)
    {
        foreach (var node in nodes) Read(node);
    }

    void Read(RecipeNode node)
    {
        solid.Push(node.Place());
        var before = solid.Roughness;
        solid.Roughness = node.Value("rough", before);
        switch (node.Element)
        {
            case "turned": solid.Turned(node.Value("sides", 8), node.Value<Vector2[]>("profile"), PaintOf(node)); break;
            case "ball": solid.Ball(node.Value("radius", 0.5f), node.Value("sides", 8), node.Value("rings", 5), PaintOf(node)); break;
            case "box": solid.Box(node.Value<Vector3>("size"), PaintOf(node)); break;
            case "sheet": ReadSheet(node); break;
            case "island": Island.Build(solid, node, palette); break;
            case "copy": recipes.Copy(node, solid, palette); break;
            case "group": Read(node.Children); break;
            case "mirror": ReadMirror(node); break;
            case "around": ReadAround(node); break;
            default: throw node.CreateException($"There is no form '{node.Element}'.");
        }
        node.Finish();
        solid.Roughness = before;
        solid.Pop();
    }

    Paint PaintOf(RecipeNode node) => palette.Find(node.Text("colour"), node);

    /// <summary>Adds a flat polygon that is visible from both sides, such as a flag, wing or leaf.</summary>
    void ReadSheet(RecipeNode node)
    {
        var points = node.Value<Vector3[]>("points");
        for (var i = 1; i + 1 < points.Length; i++)
        {
            solid.Triangle(points[0], points[i], points[i + 1], PaintOf(node));
            solid.Triangle(points[0], points[i + 1], points[i], PaintOf(node));
        }
    }

    /// <summary>Adds the child elements, and a copy of them that is mirrored from left to right.</summary>
    void ReadMirror(RecipeNode node)
    {
        Read(node.Children);
        solid.Push(Matrix4x4.CreateScale(-1, 1, 1));
        Read(node.Children);
        solid.Pop();
    }

    /// <summary>Adds `count` copies of the child elements in a circle around the vertical axis. The copies' z axes point outwards.</summary>
    void ReadAround(RecipeNode node)
    {
        var (count, radius) = (node.Value<int>("count"), node.Value("radius", 0f));
        for (var i = 0; i < count; i++)
        {
            solid.Push(Matrix4x4.CreateTranslation(0, 0, radius) * Matrix4x4.CreateRotationY(i * MathF.Tau / count));
            Read(node.Children);
            solid.Pop();
        }
    }
}
