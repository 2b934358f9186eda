namespace Proj_serka;

/// <summary>What this game counts besides the statistics that all games have.</summary>
public static class StatisticsEvent
{
    public const int GoldNumber = 1001;
}
