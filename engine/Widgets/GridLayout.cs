using System.Numerics;

namespace Engine;

/// <summary>Children of one size in rows, from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    Vector2 cellSize = new(100), cellSpacing;
    int columns;

    public Vector2 CellSize { get => cellSize; set => Change(ref cellSize, value); }
    /// <summary>Across and down.</summary>
    public Vector2 CellSpacing { get => cellSpacing; set => Change(ref cellSpacing, value); }
    /// <summary>0 for as many as fit.</summary>
    public int Columns { get => columns; set => Change(ref columns, value); }

    public override Vector2 ContentSize => BlockSize(FindChildren().Count) + PaddingSize;

    int ColumnsNow => columns > 0 ? columns : Math.Max(1, (int)((Room.X + cellSpacing.X + 0.01f) / MathF.Max(1, cellSize.X + cellSpacing.X)));

    Vector2 BlockSize(int count)
    {
        if (count == 0) return Vector2.Zero;
        var across = ColumnsNow;
        var cells = new Vector2(Math.Min(across, count), (count + across - 1) / across);
        return cells * (cellSize + cellSpacing) - cellSpacing;
    }

    protected override void Arrange()
    {
        var children = FindChildren();
        var block = BlockSize(children.Count);
        var start = (Room - block) * Align + new Vector2(0, block.Y - cellSize.Y);
        var across = ColumnsNow;
        for (var i = 0; i < children.Count; i++)
        {
            children[i].SetSize(cellSize);
            PlaceChild(children[i], start + new Vector2(i % across, -(i / across)) * (cellSize + cellSpacing));
        }
    }
}
