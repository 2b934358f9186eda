/*
 * Creates the widgets from which the pages are put together. Place makes a bare rectangle, Picture
 * and Text add an image or a label to it, and Panel combines these. Button differs: it copies a
 * template and then sets its size, position and text.
 */
namespace Gallery;

/// <summary>Widgets by their centre, counted from that of their parent.</summary>
static class Parts
{
    public static readonly Colour Brown = Colour.Rgb(0x6B4A1E), Navy = Colour.Rgb(0x1E2A5E);

    public static SceneObject Place(SceneObject parent, string name, float x, float y, float width, float height)
    {
        var made = new SceneObject(name, parent);
        var half = new Vector2(width, height) / 2;
        // Both anchors lie in the parent's middle, so the offsets are plain corners: x = 190 with
        // width 112 reaches from 134 to 246.
        made.Add<Area>().SetAnchors(new(0.5f), new(0.5f), new Vector2(x, y) - half, new Vector2(x, y) + half);
        return made;
    }

    public static SceneObject Picture(SceneObject parent, string sprite, float x, float y, float width, float height, string? name = null)
    {
        var made = Place(parent, name ?? sprite, x, y, width, height);
        // A name without a slash is looked up in Common: "coin" becomes "Common/coin", while
        // "Icons/lock" stays as it is.
        made.Add<Image>().Sprite = Assets.Find<Sprite>(sprite.Contains('/') ? sprite : "Common/" + sprite);
        return made;
    }

    public static Label Text(SceneObject parent, string text, float size, float x, float y, float width, float height, Colour? plain = null)
    {
        var label = Place(parent, "Text", x, y, width, height).Add<Label>();
        (label.Text, label.Size, label.IsTouchable) = (text, size, false);
        // A given colour means plain text. Otherwise the text gets a navy edge of a fifth of its
        // size, 6 for size 30.
        if (plain is { } colour) label.Colour = colour;
        else (label.EdgeColour, label.EdgeWidth) = (Navy, size * 0.2f);
        return label;
    }

    public static Button Button(SceneObject parent, string colour, string text, float x, float y, float width, float height, Action? clicked = null)
    {
        // The colour is part of the template's path, so "Green" needs a template
        // "UI/Common/GreenButton".
        var made = Assets.Find<Template>($"UI/Common/{colour}Button")!.Instantiate(parent);
        made.Name = text;
        made.Area!.SetSize(new(width, height));
        made.Area.AnchoredPosition = new(x, y);
        var label = made.GetBelow<Label>(inactiveToo: true)!;
        (label.Text, label.Size) = (text, height * 0.42f);
        var button = made.Get<Button>()!;
        // The default message applies only without an action. It keeps the text passed in here,
        // even if the label changes later.
        button.Clicked += clicked ?? (() => GalleryScene.Tell($"{text} was pressed"));
        return button;
    }

    /// <summary>A cream panel with a ribbon for its title.</summary>
    public static SceneObject Panel(SceneObject parent, string title, float x, float y, float width, float height)
    {
        var panel = Picture(parent, "window", x, y, width, height, "Panel");
        // Its centre lies 14 below the panel's top edge and half its height is 52, so it stands
        // out 38 above the panel.
        var ribbon = Picture(panel, "ribbon", 0, height / 2 - 14, width - 96, 104);
        var text = Text(ribbon, title, 50, 0, 4, width - 180, 80);
        (text.EdgeColour, text.EdgeWidth) = (Colour.Rgb(0x9A4300), 10);
        return panel;
    }
}
