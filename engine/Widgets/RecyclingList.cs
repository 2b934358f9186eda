using System.Numerics;

namespace Engine;

/// <summary>
/// A scroll view for thousands of rows that owns only as many cells as are visible. A horizontal list runs to
/// the right, its "columns" one below the other.
/// </summary>
public sealed class RecyclingList : ScrollView
{
    readonly List<SceneObject> cells = [];
    /// <summary>The position that each cell shows, from 1; 0 for one that is put aside.</summary>
    readonly List<int> shown = [];
    /// <summary>What the fill operation gave to each cell.</summary>
    readonly List<List<Cleanup>> gifts = [];
    SceneObject? cell;
    Vector2 spacing;
    Action<SceneObject, int>? fill;
    Vector2 placedIn;
    float margin;
    int count, columns = 1, first, last;

    /// <summary>The pattern of a cell, inactive below the content.</summary>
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

    /// <summary>Between cells, across and down.</summary>
    public Vector2 Spacing { get => spacing; set { spacing = value; Refresh(); } }
    /// <summary>Cells side by side.</summary>
    public int Columns { get => columns; set { columns = Math.Max(1, value); Refresh(); } }
    /// <summary>Free room before the first and after the last row.</summary>
    public float Margin { get => margin; set { margin = value; Refresh(); } }

    /// <summary>
    /// Fills a cell; positions count from 1. Click listeners and effects that it gives are taken off before the
    /// cell shows another row; those that it gives only to a new cell stay.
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

    public int Count
    {
        get => count;
        set
        {
            count = Math.Max(0, value);
            Refresh();
        }
    }

    /// <summary>The cell that shows a position, while it is visible.</summary>
    public SceneObject? FindCell(int position) => position > 0 && shown.IndexOf(position) is >= 0 and var at ? cells[at] : null;

    /// <summary>Fills all visible cells anew before the next picture.</summary>
    public void Refresh()
    {
        for (var i = 0; i < shown.Count; i++) shown[i] = 0;
        (first, last) = (0, 0);
        Mark();
    }

    /// <summary>Brings a position to the beginning of the view, as far as the list reaches.</summary>
    public void ScrollTo(int position, bool animated = false)
    {
        Settle();
        var row = (Math.Clamp(position, 1, Math.Max(1, count)) - 1) / columns;
        var wanted = Limit(Along * (row * Step + (row > 0 ? Margin : 0)));
        if (animated) GlideTo(wanted);
        else JumpTo(wanted);
    }

    Vector2 Along => IsHorizontal ? Vector2.UnitX : Vector2.UnitY;
    Vector2 CellSize => cell?.RectTransform?.Size ?? Vector2.One;
    int Rows => (count + columns - 1) / columns;
    /// <summary>From one row to the next.</summary>
    float Step => MathF.Max(1, Vector2.Dot(CellSize + spacing, Along));

    private protected override void Settle()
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
        var rows = Vector2.Dot(View.Size, Along);
        var newFirst = Math.Clamp((int)MathF.Floor(from / Step), 0, Rows) * columns + 1;
        var newLast = Math.Min(count, Math.Clamp((int)MathF.Floor((from + rows) / Step) + 1, 0, Rows) * columns);
        if (placedIn != View.Size) PlaceShown(content.RectTransform!);
        if (newFirst == first && newLast == last) return;
        (first, last) = (newFirst, newLast);
        for (var i = 0; i < cells.Count; i++)
            if (shown[i] < first || shown[i] > last) shown[i] = 0;
        for (var position = first; position <= last; position++)
            if (!shown.Contains(position)) Show(position, content);
        for (var i = 0; i < cells.Count; i++)
            if (shown[i] == 0) cells[i].SetActive(false);
    }

    void Show(int position, SceneObject content)
    {
        var (free, isNew) = (shown.IndexOf(0), false);
        if (free < 0)
        {
            free = cells.Count;
            cells.Add(cell!.Clone(content, active: false));
            shown.Add(0);
            gifts.Add([]);
            isNew = true;
        }
        shown[free] = position;
        var target = cells[free];
        PlaceCell(target.RectTransform!, position - 1, content.RectTransform!);
        target.SetActive(true);
        if (fill != null) FillCell(target, position, gifts[free], isNew);
    }

    readonly record struct Cleanup(object Kind, Action Undo);

    /// <summary>Of the cell that is being filled.</summary>
    static List<Cleanup>? given;

    /// <summary>Whoever hangs something on a widget says how it is taken off again. Matters only while a cell is filled.</summary>
    public static void RegisterCleanup(object kind, Action takeOff) => given?.Add(new(kind, takeOff));

    void FillCell(SceneObject target, int position, List<Cleanup> own, bool isNew)
    {
        foreach (var gift in own) gift.Undo();
        own.Clear();
        Fill(own);
        if (!isNew || own.Count == 0) return;

        // What comes again belongs to the row, the rest to the cell.
        var first = own.ToArray();
        own.Clear();
        Fill(own);
        foreach (var gift in first)
            if (own.Exists(again => again.Kind.Equals(gift.Kind))) gift.Undo();

        void Fill(List<Cleanup> gifts)
        {
            given = gifts;
            try { fill!(target, position); }
            catch (Exception failure) { Log.Error(failure); }
            given = null;
        }
    }

    /// <summary>The list became wider or narrower.</summary>
    void PlaceShown(RectTransform content)
    {
        placedIn = View.Size;
        for (var i = 0; i < cells.Count; i++)
            if (shown[i] > 0) PlaceCell(cells[i].RectTransform!, shown[i] - 1, content);
    }

    /// <summary>Rows are centred where they don't fill the list's breadth.</summary>
    void PlaceCell(RectTransform target, int index, RectTransform content)
    {
        var (across, size) = (Vector2.One - Along, CellSize);
        var breadth = columns * (size + spacing) - spacing;
        var start = (content.Size - breadth) / 2 * across + Along * Margin;
        var at = start + (size + spacing) * (Along * (index / columns) + across * (index % columns));
        target.SetAnchors(new(0, 1), new(0, 1), new(at.X, -at.Y - size.Y), new(at.X + size.X, -at.Y));
    }
}
