namespace Proj_rivo;

/// <summary>What a camp owns, counted anew whenever troops change.</summary>
public sealed class StarCampInfo
{
    public bool IsActive { get; private set; }
    /// <summary>The camp's place in the display.</summary>
    public int Index { get; private set; }
    public int CampID { get; private set; }
    public Colour CampColor { get; private set; }
    public int StarNum, SumScore;

    public void Init(int index, int camp, Colour colour) =>
        (IsActive, Index, CampID, CampColor, StarNum, SumScore) = (true, index, camp, colour, 0, 0);

    public void Clear() => (IsActive, Index, CampID, StarNum, SumScore) = (false, -1, -1, 0, 0);
}
