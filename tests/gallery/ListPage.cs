/*
 * Builds a scrolling list of levels from a single template cell, with two buttons that jump to its
 * ends. The list calls Show whenever a cell gets a level, and since cells are reused, Show sets
 * both the open and the locked look completely.
 */
namespace Gallery;

static class ListPage
{
    const int Levels = 5000, Open = 23;

    public static void Build(SceneObject page)
    {
        var panel = Parts.Panel(page, "Levels", 0, 0, 640, 920);
        var view = Parts.Place(panel, "List", 0, 22, 592, 690);
        view.Add<TouchArea>();
        view.Add<Mask>().Radius = 30;
        var list = view.Add<RecyclingList>();
        list.Content = Parts.Place(view, "Content", 0, 0, 592, 690);
        list.Cell = Parts.Button(list.Content, "Blue", "", 0, 0, 130, 130).Object;
        Parts.Picture(list.Cell, "Icons/lock", 0, 6, 52, 52, "Lock");
        (list.Columns, list.Spacing, list.Margin) = (4, new(14), 14);
        list.Fill = Show;
        list.Count = Levels;
        Parts.Button(panel, "Green", "To the end", -150, -386, 280, 90, () => list.ScrollTo(Levels, animated: true));
        Parts.Button(panel, "Blue", "To the start", 150, -386, 280, 90, () => list.ScrollTo(1, animated: true));
    }

    static void Show(SceneObject cell, int level)
    {
        cell.Name = $"Level {level}";
        var isOpen = level <= Open;
        // An earlier locked level may have hidden the label, so hidden objects must be searched
        // too.
        var text = cell.GetBelow<Label>(inactiveToo: true)!;
        text.Text = level.ToString();
        text.Object.SetActive(isOpen);
        cell.Find("Lock")!.SetActive(!isOpen);
        cell.Get<Image>()!.Colour = isOpen ? Colour.Rgb(0x1F62BE) : Colour.Rgb(0x1B2555);
        cell.Find("Face")!.Get<Image>()!.Sprite = Assets.Find<Sprite>(isOpen ? "Common/blue" : "Common/navy");
        var button = cell.Get<Button>()!;
        // Drops the handler of the cell's earlier level, and the default one that Parts.Button
        // attaches.
        button.RemoveAllListeners();
        button.Clicked += () => GalleryScene.Tell(isOpen ? $"Level {level}" : $"Level {level} opens after {level - 1}");
    }
}
