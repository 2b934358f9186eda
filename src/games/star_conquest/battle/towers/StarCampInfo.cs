namespace Proj_rivo;

/// <summary>The number of towers and troops of a camp. <see cref="LevelControl.DealStarCampInfo"/> counts them.</summary>
public sealed class StarCampInfo
{
    public bool IsActive { get; private set; }
    /// <summary>The position of the camp in the display at the top.</summary>
    public int Index { get; private set; }
    public int CampID { get; private set; }
    public Colour CampColor { get; private set; }
    public int StarNum, SumScore;

    public void Init(int index, int camp, Colour colour)
    {
        IsActive = true;
        Index = index;
        CampID = camp;
        CampColor = colour;
        StarNum = 0;
        SumScore = 0;
    }

    public void Clear()
    {
        IsActive = false;
        Index = -1;
        CampID = -1;
        StarNum = 0;
        SumScore = 0;
    }
}
