namespace Proj_serka;

/// <summary>A cell of one camp's grid: x is the row, y the column. The player's row 0 is his front, the enemy's row 0 his back.</summary>
public record struct GridCell(int x, int y);
