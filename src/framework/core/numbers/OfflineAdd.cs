namespace GameFramework;

/// <summary>A time in which more is earned than usual.</summary>
[KnownOutside]
public struct OfflineAdd
{
    public int starTime, endTime;
    /// <summary>What comes on top, in ten-thousandths of the usual.</summary>
    public int multiple;
}
