namespace Packer.Models;

/// <summary>The recipes of a scope's solids, and of the parts that several of them have.</summary>
sealed class SolidRecipes
{
    const int Deepest = 16;

    readonly Palette palette = new();
    readonly Dictionary<string, RecipeNode> recipes = [];
    int depth;

    public SolidRecipes(IEnumerable<TemplateNode> files)
    {
        foreach (var file in files)
            if (file.Element == "palette") palette.Add(file);
            else foreach (var solid in file.Children) recipes[solid.Name] = new(solid);
    }

    public SolidBuilder Build(string name)
    {
        depth = 0;
        var solid = new SolidBuilder();
        Follow(recipes[name], solid, palette);
        return solid;
    }

    /// <summary>Adds another recipe's forms, in other colours where the copy names some.</summary>
    public void Copy(RecipeNode by, SolidBuilder solid, Palette colours)
    {
        var name = by.Text("solid");
        if (!recipes.TryGetValue(name, out var recipe)) throw by.CreateException($"There is no solid '{name}'.");
        if (depth == Deepest) throw by.CreateException($"The solid '{name}' is a part of itself.");
        depth++;
        Follow(recipe, solid, colours.With(by));
        depth--;
    }

    void Follow(RecipeNode recipe, SolidBuilder solid, Palette colours)
    {
        recipe.Text("name");
        recipe.Finish();
        new SolidReader(solid, colours, this).Read(recipe.Children);
    }
}
