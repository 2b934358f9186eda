namespace Proj_rivo;

/// <summary>A tower: grows troops while it sends none, changes hands, and passes soldiers on when it is full.</summary>
public sealed class Tower : StarEntity
{
    public StarCanvasEntity? StarCanva { get; private set; }
    /// <summary>1 general, 2 defense, 3 attack.</summary>
    public int towerType { get; private set; }
    public bool IsAutoAddScore { get; set; } = true;
    public int CurScoreMaxNum { get; private set; }
    /// <summary>The hero on it, 0 without one.</summary>
    public int HeroType { get; set; }

    public void ChangeCamp(int camp) { }
    public void CheckGradeChange() { }
    public void RefreshStarCanvas(bool withColour) { }
    public void SetTowerCanvas(StarCanvasEntity canvas) { }
    public void SetTowerHeroType(int hero) { }
    public void PlaySelectedEffect(int hero, bool keep) { }
    public void CloseSelectedEffect(bool remove) { }
    public void RefreshTowerStyle(int sceneSkin) { }
    public void SetDizzyEffectShow(bool show) { }
}
