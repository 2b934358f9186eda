namespace KVNSDK;

/// <summary>A notification of the device itself, which comes even when the game is closed.</summary>
public sealed class NotifyData
{
    /// <summary>A second one of the same id takes the place of the first.</summary>
    public string? notifyId;
    public string? content;
    /// <summary>When it comes, as "2026-01-31 18:30:00".</summary>
    public string? startTimeStr;
    /// <summary>0 once, 1 every day, 2 every week.</summary>
    public int repeatType;
    /// <summary>It doesn't repeat any more from then on.</summary>
    public string? endTimeStr;
    public string? title;
    public string? imgUrl;
    public string? mParams;
}
