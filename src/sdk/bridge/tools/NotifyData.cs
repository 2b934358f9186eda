namespace KVNSDK;

/// <summary>A notification that the device shows at a certain time, even if the game is closed.</summary>
public sealed class NotifyData
{
    /// <summary>ID of the notification. A new notification replaces an earlier one with the same ID.</summary>
    public string? notifyId;
    public string? content;
    /// <summary>Time of the first notification, such as "2026-01-31 18:30:00".</summary>
    public string? startTimeStr;
    /// <summary>Repetition: 0 none, 1 daily, 2 weekly.</summary>
    public int repeatType;
    /// <summary>Time at which the repetition ends.</summary>
    public string? endTimeStr;
    public string? title;
    public string? imgUrl;
    public string? mParams;
}
