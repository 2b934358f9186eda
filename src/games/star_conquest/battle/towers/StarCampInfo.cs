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

    public void Init(int index, int camp, Colour colour) =>
        (IsActive, Index, CampID, CampColor, StarNum, SumScore) = (true, index, camp, colour, 0, 0);

    public void Clear() => (IsActive, Index, CampID, StarNum, SumScore) = (false, -1, -1, 0, 0);
}
