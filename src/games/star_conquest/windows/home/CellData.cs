namespace Proj_rivo.Home;

/// <summary>A cell of the level list.</summary>
public sealed class CellData(SceneObject cell, Label levelText)
{
    public SceneObject Cell => cell;
    public Label LevelText => levelText;
    public int Level { get; private set; }

    public void SetLevel(int level) => Level = level;
}
