/*
 * Maps colour names to paints for the solids. AddColours fills the palette from palette elements,
 * FindColour resolves a name or a literal such as "#6FCB5E", and GetChangedPalette derives a copy
 * for a solid with other colours.
 */
namespace Packer.Models;

/// <summary>
/// The named colours of all solids: &lt;palette&gt;&lt;colour name="roof" is="#FFFFFF" owner="1"/&gt;&lt;/palette&gt;.
/// </summary>
sealed class Palette
{
    readonly Dictionary<string, Paint> paints;

    public Palette() => paints = [];
    Palette(Palette other) => paints = new(other.paints);

    public void AddColours(TemplateNode palette)
    {
        foreach (var node in palette.Children)
        {
            var recipe = new RecipeNode(node);
            // A later colour with the same name replaces the earlier one.
            paints[recipe.ReadTextAttribute("name")] = new(recipe.ReadValue<Colour>("is"), recipe.ReadValue("owner", 0f));
            recipe.CheckAllAttributesRead();
        }
    }

    /// <summary>Returns this palette with the changes in an element's attribute, such as paint="fur #6FCB5E, fur-dark #4FA746".</summary>
    public Palette GetChangedPalette(RecipeNode node)
    {
        // Without changes the same instance is returned, not a copy. Otherwise colours are looked
        // up in this palette, not in the changed one, so "roof wall, wall roof" swaps the two.
        var changes = TextValue.Split(node.ReadValue("paint", ""));
        if (changes.Length == 0) return this;
        var changed = new Palette(this);
        foreach (var change in changes)
            changed.paints[change.Split(' ')[0]] = change.Split(' ') is [_, var colour]
                ? FindColour(colour, node)
                : throw node.CreateException($"paint: '{change}' is not a name and a colour.");
        return changed;
    }

    /// <summary>
    /// Names in the palette come before literals. A literal has the owner share 0.
    /// </summary>
    public Paint FindColour(string name, RecipeNode at) =>
        paints.TryGetValue(name, out var paint) ? paint
        : name.StartsWith('#') && Colour.TryParse(name, out var colour) ? new(colour, 0)
        : throw at.CreateException($"The palette has no '{name}'.");
}
