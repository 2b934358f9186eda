namespace Proj_rivo;

/// <summary>The label over a tower: its troops, and the lines that it may send along.</summary>
public sealed class StarCanvasEntity
{
    public bool IsActive { get; private set; }
    public SceneObject? CanvaUI { get; private set; }

    public void Init(SceneObject canvas) { }
    public void SetScoreNum(int score, bool isMax) { }
    public void SetLineNum(int lines, int maximum) { }
    public void SetShipType(Colour colour, int type) { }
    public void IniSetPos(Vector3 position, Vector3 starScale, int grade) { }
    public void SetPos(int grade) { }
    public void Clear() { }
}
