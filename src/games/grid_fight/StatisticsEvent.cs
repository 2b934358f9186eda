namespace Proj_serka;

/// <summary>IDs of the statistics that only the grid-fight game has.</summary>
public static class StatisticsEvent
{
    public const int GoldNumber = 1001;
}
