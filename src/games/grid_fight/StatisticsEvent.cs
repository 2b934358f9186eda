namespace Proj_serka;

/// <summary>IDs of the statistics that only the grid-fight game has.</summary>
public static class StatisticsEvent
{
    /// <summary>Number of gold items, see <see cref="VirtualItem_Gold"/>.</summary>
    public const int GoldNumber = 1001;
}
