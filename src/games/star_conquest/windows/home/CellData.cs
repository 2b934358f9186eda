namespace Proj_rivo.Home;

/// <summary>A cell of the level list in SelectStageUI.</summary>
public sealed class CellData(Label levelText, SceneObject lockObj)
{
    const string Open = Constant.Tags.Tag8, Closed = "Untagged";

    /// <summary>The level's number on the lock, which hides the other text.</summary>
    readonly Label? lockedText = lockObj.Find("Level")?.Get<Label>();

    public int Level { get; private set; }

    public void SetLevel(int level)
    {
        Level = level;
        levelText.Text = level.ToString();
        if (lockedText != null) lockedText.Text = levelText.Text;
        lockObj.SetActive(level > LevelControl.I.RealLevel);
        // SelectStageUI only accepts taps on labels with this tag.
        levelText.Object.Tag = level <= LevelControl.I.CurLevel ? Open : Closed;
    }
}
