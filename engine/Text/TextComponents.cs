/*
 * Registers the text components by name and ties each listed property name to a getter and a
 * setter, through which its value is read and written.
 */
namespace Engine;

sealed class TextComponents : IComponentList
{
    public void AddComponentTypes()
    {
        // A name need not match its member: "stands" sets Place, "font-size" sets Size and
        // "touchable" sets TakesPresses. Renaming a member therefore leaves the registered name as
        // it is.
        ComponentTypes.Add<Label>("label")
            .With("text", l => l.Text, (l, v) => l.Text = v)
            .With("font", l => l.Font, (l, v) => l.Font = v)
            .With("font-size", l => l.Size, (l, v) => l.Size = v)
            .With("weight", l => l.Weight, (l, v) => l.Weight = v)
            .With("align", l => l.Align, (l, v) => l.Align = v)
            .With("stands", l => l.Place, (l, v) => l.Place = v)
            .With("wraps", l => l.Wraps, (l, v) => l.Wraps = v)
            .With("minimum-size", l => l.MinimumSize, (l, v) => l.MinimumSize = v)
            .With("line-spacing", l => l.LineSpacing, (l, v) => l.LineSpacing = v)
            .With("edge-colour", l => l.EdgeColour, (l, v) => l.EdgeColour = v)
            .With("edge-width", l => l.EdgeWidth, (l, v) => l.EdgeWidth = v)
            .With("touchable", l => l.TakesPresses, (l, v) => l.TakesPresses = v)
            .With("reads-markup", l => l.ReadsMarkup, (l, v) => l.ReadsMarkup = v);
        // Registered by its name alone, without properties.
        ComponentTypes.Add<JumpLook>("jump-look");
        // Property names belong to one type: "text" here goes through InputField.Text, not
        // Label.Text.
        ComponentTypes.Add<InputField>("input-field")
            .With("maximum-length", f => f.MaximumLength, (f, v) => f.MaximumLength = v)
            .With("text-part", f => f.TextPart, (f, v) => f.TextPart = v)
            .With("hint", f => f.Hint, (f, v) => f.Hint = v)
            .With("text", f => f.Text, (f, v) => f.Text = v);
    }
}
