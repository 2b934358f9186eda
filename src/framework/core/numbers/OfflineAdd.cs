namespace GameFramework;

/// <summary>A period of time in which a player earns more than usual while the game is closed.</summary>
[KnownOutside]
public struct OfflineAdd
{
    public int starTime, endTime;
    /// <summary>The additional earnings in ten-thousandths of the usual ones: 5000 means 50% more.</summary>
    public int multiple;
}
