namespace Packer.Models;

/// <summary>The descriptions of all solids of a scope, and of parts that several solids copy.</summary>
sealed class SolidRecipes
{
    const int Deepest = 16;

    readonly Palette palette = new();
    readonly Dictionary<string, RecipeNode> recipes = [];
    int depth;

    public SolidRecipes(IEnumerable<TemplateNode> files)
    {
        foreach (var file in files)
            if (file.Element == "palette") palette.AddColours(file);
            else foreach (var solid in file.Children) recipes[solid.Name] = new(solid);
    }

    public SolidBuilder BuildSolid(string name)
    {
        depth = 0;
        var solid = new SolidBuilder();
        AddFormsToSolid(recipes[name], solid, palette);
        return solid;
    }

    /// <summary>Adds the forms of another solid. The attribute "paint" of the element <paramref name="by"/> can change their colours.</summary>
    public void AddSolidCopy(RecipeNode by, SolidBuilder solid, Palette colours)
    {
        var name = by.ReadTextAttribute("solid");
        if (!recipes.TryGetValue(name, out var recipe)) throw by.CreateException($"There is no solid '{name}'.");
        if (depth == Deepest) throw by.CreateException($"The solid '{name}' contains itself.");
        depth++;
        AddFormsToSolid(recipe, solid, colours.GetChangedPalette(by));
        depth--;
    }

    void AddFormsToSolid(RecipeNode recipe, SolidBuilder solid, Palette colours)
    {
        recipe.ReadTextAttribute("name");
        recipe.CheckAllAttributesRead();
        new SolidReader(solid, colours, this).AddElements(recipe.Children);
    }
}
