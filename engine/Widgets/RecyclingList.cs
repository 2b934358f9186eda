using System.Numerics;

namespace Engine;

/// <summary>
/// A scroll view for thousands of rows. It creates only as many cells as are visible, and reuses them while scrolling. A horizontal
/// list grows to the right, and its "columns" are arranged from top to bottom.
/// </summary>
public sealed class RecyclingList : ScrollView
{
    readonly List<SceneObject> cells = [];
    /// <summary>The list position that each cell shows, starting at 1. It is 0 for unused cells.</summary>
    readonly List<int> shown = [];
    /// <summary>For each cell, how to remove the listeners and effects that <see cref="Fill"/> has added to it.</summary>
    readonly List<List<Cleanup>> cleanups = [];
    SceneObject? cell;
    Vector2 spacing;
    Action<SceneObject, int>? fill;
    Vector2 placedIn;
    float margin;
    int count, columns = 1, first, last;

    /// <summary>The object that is cloned for each cell. It is an inactive child of the content.</summary>
    public SceneObject? Cell
    {
        get => cell;
        set
        {
            cell = value;
            value?.SetActive(false);
            Refresh();
        }
    }

    /// <summary>Horizontal and vertical distance between cells.</summary>
    public Vector2 Spacing { get => spacing; set { spacing = value; Refresh(); } }
    /// <summary>Number of cells in each row.</summary>
    public int Columns { get => columns; set { columns = Math.Max(1, value); Refresh(); } }
    /// <summary>Free space before the first row and after the last one.</summary>
    public float Margin { get => margin; set { margin = value; Refresh(); } }

    /// <summary>
    /// Called with a cell and its list position, starting at 1, to show that row's content. Click listeners and effects that it adds
    /// are removed before the cell shows another row. Those that it adds only to a new cell stay.
    /// </summary>
    public Action<SceneObject, int>? Fill
    {
        get => fill;
        set
        {
            fill = value;
            Refresh();
        }
    }

    /// <summary>Number of entries in the list.</summary>
    public int Count
    {
        get => count;
        set
        {
            count = Math.Max(0, value);
            Refresh();
        }
    }

    /// <summary>Returns the cell at a list position, starting at 1, or null if it isn't visible.</summary>
    [KnownOutside("For scripts that press a row")]
    public SceneObject? FindCell(int position) => position > 0 && shown.IndexOf(position) is >= 0 and var at ? cells[at] : null;

    /// <summary>Fills all visible cells again before the next frame is drawn.</summary>
    public void Refresh()
    {
        for (var i = 0; i < shown.Count; i++) shown[i] = 0;
        (first, last) = (0, 0);
        RequestLayout();
    }

    /// <summary>
    /// Scrolls until the cell at a list position is at the beginning of the view, or to the end of the list if there aren't enough rows
    /// after it.
    /// </summary>
    public void ScrollCellToStart(int position, bool animated = false)
    {
        UpdateContentSize();
        var row = (Math.Clamp(position, 1, Math.Max(1, count)) - 1) / columns;
        var wanted = ClampToRange(Along * (row * Step + (row > 0 ? Margin : 0)));
        if (animated) ScrollSmoothly(wanted);
        else ScrollAtOnce(wanted);
    }

    Vector2 Along => IsHorizontal ? Vector2.UnitX : Vector2.UnitY;
    Vector2 CellSize => cell?.RectTransform?.Size ?? Vector2.One;
    int Rows => (count + columns - 1) / columns;
    /// <summary>Distance from the start of one row to the start of the next.</summary>
    float Step => MathF.Max(1, Vector2.Dot(CellSize + spacing, Along));

    private protected override void UpdateContentSize()
    {
        if (Content?.RectTransform is not { } area || cell == null) return;
        var length = Math.Max(0, Rows * Step - Vector2.Dot(spacing, Along) + 2 * Margin);
        var size = area.Size * (Vector2.One - Along) + Along * length;
        if (size != area.Size) area.SetSize(size);
    }

    private protected override void OnMoved()
    {
        if (Content is not { } content || cell == null) return;
        var from = Vector2.Dot(ScrolledBy, Along) - Margin;
        var viewLength = Vector2.Dot(View.Size, Along);
        var newFirst = Math.Clamp((int)MathF.Floor(from / Step), 0, Rows) * columns + 1;
        var newLast = Math.Min(count, Math.Clamp((int)MathF.Floor((from + viewLength) / Step) + 1, 0, Rows) * columns);
        if (placedIn != View.Size) RepositionShownCells(content.RectTransform!);
        if (newFirst == first && newLast == last) return;
        (first, last) = (newFirst, newLast);
        for (var i = 0; i < cells.Count; i++)
            if (shown[i] < first || shown[i] > last) shown[i] = 0;
        for (var position = first; position <= last; position++)
            if (!shown.Contains(position)) ShowCellAt(position, content);
        for (var i = 0; i < cells.Count; i++)
            if (shown[i] == 0) cells[i].SetActive(false);
    }

    void ShowCellAt(int position, SceneObject content)
    {
        var (free, isNew) = (shown.IndexOf(0), false);
        if (free < 0)
        {
            free = cells.Count;
            cells.Add(cell!.Clone(content, active: false));
            shown.Add(0);
            cleanups.Add([]);
            isNew = true;
        }
        shown[free] = position;
        var target = cells[free];
        PlaceCell(target.RectTransform!, position - 1, content.RectTransform!);
        target.SetActive(true);
        if (fill != null) FillCell(target, position, cleanups[free], isNew);
    }

    readonly record struct Cleanup(object Kind, Action Undo);

    /// <summary>The clean-up actions of the cell that is being filled, or null outside of <see cref="Fill"/>.</summary>
    static List<Cleanup>? currentCleanups;

    /// <summary>
    /// Registers how to undo a listener or effect that was just added to a widget, so that it is removed before its cell shows another row. Does nothing unless
    /// a cell is being filled. <paramref name="kind"/> must be equal each time the same thing is added.
    /// </summary>
    public static void RegisterCellCleanup(object kind, Action undo) => currentCleanups?.Add(new(kind, undo));

    void FillCell(SceneObject target, int position, List<Cleanup> own, bool isNew)
    {
        foreach (var cleanup in own) cleanup.Undo();
        own.Clear();
        CallFill(own);
        if (!isNew || own.Count == 0) return;

        // Fill a new cell twice: what is added again belongs to the row and is removed with it. What is added only the first time
        // belongs to the cell and stays.
        var addedFirst = own.ToArray();
        own.Clear();
        CallFill(own);
        foreach (var cleanup in addedFirst)
            if (own.Exists(again => again.Kind.Equals(cleanup.Kind))) cleanup.Undo();

        void CallFill(List<Cleanup> added)
        {
            currentCleanups = added;
            try { fill!(target, position); }
            catch (Exception failure) { Log.Error(failure); }
            currentCleanups = null;
        }
    }

    /// <summary>Moves the visible cells to their positions after the size of the view has changed.</summary>
    void RepositionShownCells(RectTransform content)
    {
        placedIn = View.Size;
        for (var i = 0; i < cells.Count; i++)
            if (shown[i] > 0) PlaceCell(cells[i].RectTransform!, shown[i] - 1, content);
    }

    /// <summary>Moves a cell to its position. Rows are centred if they are narrower than the list.</summary>
    void PlaceCell(RectTransform target, int index, RectTransform content)
    {
        var (across, size) = (Vector2.One - Along, CellSize);
        var breadth = columns * (size + spacing) - spacing;
        var start = (content.Size - breadth) / 2 * across + Along * Margin;
        var at = start + (size + spacing) * (Along * (index / columns) + across * (index % columns));
        target.SetAnchorsAndOffsets(new(0, 1), new(0, 1), new(at.X, -at.Y - size.Y), new(at.X + size.X, -at.Y));
    }
}
