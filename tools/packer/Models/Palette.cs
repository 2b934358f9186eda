namespace Packer.Models;

/// <summary>
/// The named colours of all solids: &lt;palette&gt;&lt;colour name="roof" is="#FFFFFF" owner="1"/&gt;&lt;/palette&gt;.
/// </summary>
sealed class Palette
{
    readonly Dictionary<string, Paint> paints = [];

    public void Add(TemplateNode palette)
    {
        foreach (var node in palette.Children)
        {
            var recipe = new RecipeNode(node);
            paints[recipe.Text("name")] = new(recipe.Value<Colour>("is"), recipe.Value("owner", 0f));
            recipe.Finish();
        }
    }

    public Paint Find(string name, RecipeNode at) =>
        paints.TryGetValue(name, out var paint) ? paint
        : name.StartsWith('#') && Colour.TryParse(name, out var colour) ? new(colour, 0)
        : throw at.Fault($"The palette has no '{name}'.");
}
