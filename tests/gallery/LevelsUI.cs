/*
 * Hands the list a function that dresses a cell for a level. Cells are reused, so Show has to set
 * everything that differs between levels, including what an earlier level left behind.
 */
namespace Gallery;

/// <summary>Page with a list of 5000 levels, which needs only a few cells.</summary>
public sealed class LevelsUI : PageUI
{
    const int Levels = 5000, Reached = 23;

    protected override void Awake()
    {
        var list = Get<RecyclingList>("list");
        // Set before Count, so that the function is there once the list has cells to fill.
        list.Fill = Show;
        list.Count = Levels;
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        // Cells count from 1, so Levels is itself the last one.
        Get<Button>("btnEnd").AddClick(() => Get<RecyclingList>("list").ScrollCellToStart(Levels, animated: true));
        Get<Button>("btnStart").AddClick(() => Get<RecyclingList>("list").ScrollCellToStart(1, animated: true));
    }

    static void Show(SceneObject cell, int level)
    {
        cell.Name = $"Level {level}";
        // Level 23 is open; level 24 is locked and answers "Level 24 opens after 23".
        var isOpen = level <= Reached;
        cell.Find("Face/Text")!.Get<Label>()!.SetFormattedText($"{level}");
        cell.Find("Face/Text")!.SetActive(isOpen);
        cell.Find("Face/Lock")!.SetActive(!isOpen);
        cell.Get<Image>()!.Colour = isOpen ? Colour.FromRgb(0x1F62BE) : Colour.FromRgb(0x1B2555);
        cell.Find("Face")!.Get<Image>()!.Sprite = Assets.Find<Sprite>(isOpen ? "Common/blue" : "Common/navy");
        var button = cell.Get<Button>()!;
        // Removes the handler of the level that this cell showed before, or one click would report
        // both.
        button.RemoveAllListeners();
        button.Clicked += () => HomeUI.ShowMessage(isOpen ? $"Level {level}" : $"Level {level} opens after {level - 1}");
    }
}
