namespace ItemModule;

/// <summary>How many of an item the player has, or how long yet. Saved as it stands.</summary>
public class ItemUserData
{
    const int Ended = -999;

    public int itemId;
    /// <summary>Below 0 where more was taken than there was.</summary>
    public long itemCount;
    /// <summary>Seconds left of an item that doesn't last; 0 for all others, -999 when it is over.</summary>
    public int holdTime;

    int? updateId;
    float OSTimer;

    /// <summary>The player has it for so many seconds from now.</summary>
    public void HoldItem(int seconds)
    {
        holdTime = seconds;
        if (seconds <= 0) return;
        itemCount = 1;
        GlobalItemManager.Instance.TellStatistics(this);
        OSTimer = 0;
        updateId ??= UpdateManager.AddHandle(Update);
    }

    public void Update()
    {
        OSTimer += Clock.Delta;
        if (OSTimer >= 1)
        {
            OSTimer--;
            holdTime--;
        }
        if (holdTime > 0) return;
        holdTime = Ended;
        if (updateId is { } id) UpdateManager.RemoveHandleById(id);
        updateId = null;
    }

    public ItemUserData Clone() => (ItemUserData)MemberwiseClone();
}
