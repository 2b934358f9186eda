namespace Proj_serka;

/// <summary>A cell in the grid of one camp: x is the row, y the column. Row 0 is the front row of the player, but the back row of the enemy.</summary>
public record struct GridCell(int x, int y);
