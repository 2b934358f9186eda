using System.Numerics;

namespace Engine;

/// <summary>Arranges its children in a grid of equal cells, row by row from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    Vector2 cellSize = new(100), cellSpacing;
    int columns;

    public Vector2 CellSize { get => cellSize; set => SetFieldAndRequestLayout(ref cellSize, value); }
    /// <summary>Horizontal and vertical distance between cells.</summary>
    public Vector2 CellSpacing { get => cellSpacing; set => SetFieldAndRequestLayout(ref cellSpacing, value); }
    /// <summary>Number of columns, or 0 for as many as fit into the width.</summary>
    public int Columns { get => columns; set => SetFieldAndRequestLayout(ref columns, value); }

    public override Vector2 ContentSize => CalculateContentSize(GetChildrenToArrange().Count) + PaddingSize;

    int ColumnsNow => columns > 0 ? columns : Math.Max(1, (int)((Room.X + cellSpacing.X + 0.01f) / MathF.Max(1, cellSize.X + cellSpacing.X)));

    Vector2 CalculateContentSize(int count)
    {
        if (count == 0) return Vector2.Zero;
        var across = ColumnsNow;
        var cells = new Vector2(Math.Min(across, count), (count + across - 1) / across);
        return cells * (cellSize + cellSpacing) - cellSpacing;
    }

    protected override void Arrange()
    {
        var children = GetChildrenToArrange();
        var block = CalculateContentSize(children.Count);
        var start = (Room - block) * Align + new Vector2(0, block.Y - cellSize.Y);
        var across = ColumnsNow;
        for (var i = 0; i < children.Count; i++)
        {
            children[i].SetSize(cellSize);
            MoveChild(children[i], start + new Vector2(i % across, -(i / across)) * (cellSize + cellSpacing));
        }
    }
}
