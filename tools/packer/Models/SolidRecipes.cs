namespace Packer.Models;

/// <summary>The recipes of a scope's solids, built when wanted: by the package, or as part of another solid.</summary>
sealed class SolidRecipes
{
    readonly Palette palette = new();
    readonly Dictionary<string, RecipeNode> recipes = [];
    readonly Dictionary<string, SolidBuilder?> built = [];

    public SolidRecipes(IEnumerable<TemplateNode> files)
    {
        foreach (var file in files)
            if (file.Element == "palette") palette.Add(file);
            else foreach (var solid in file.Children) recipes[solid.Name] = new(solid);
    }

    /// <summary>The solid of that name, wanted by a recipe or by the package itself.</summary>
    public SolidBuilder Build(string name, RecipeNode? by = null)
    {
        var recipe = recipes.GetValueOrDefault(name) ?? throw by!.Fault($"There is no solid '{name}'.");
        if (built.TryGetValue(name, out var known)) return known ?? throw recipe.Fault($"The solid '{name}' is a part of itself.");
        built[name] = null;
        try
        {
            var solid = new SolidBuilder();
            new SolidReader(solid, palette, Build).Read(recipe.Children);
            recipe.Text("name");
            recipe.Finish();
            return built[name] = solid;
        }
        finally
        {
            if (built[name] == null) built.Remove(name);
        }
    }
}
