namespace ItemModule;

/// <summary>How many of an item the player has, or how long yet. Saved as it stands.</summary>
[KnownOutside]
public class ItemUserData
{
    const int Ended = -999;

    public int itemId;
    /// <summary>Below 0 where more was taken than there was.</summary>
    public long itemCount;
    /// <summary>Seconds left of an item that doesn't last; 0 for all others, -999 when it is over.</summary>
    public int holdTime;

    bool isCopy;
    int? updateId;
    float OSTimer;

    /// <summary>The player has it for so many seconds from now.</summary>
    public void HoldItem(int seconds)
    {
        if (isCopy)
        {
            GlobalItemManager.Instance.HoldItem(itemId, seconds);
            return;
        }
        holdTime = seconds;
        if (seconds <= 0) return;
        itemCount = 1;
        GlobalItemManager.Instance.PublishStatistics(this);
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
            GlobalItemManager.Instance.SyncItemSnapshot(this);
        }
        if (holdTime > 0) return;
        holdTime = Ended;
        GlobalItemManager.Instance.SyncItemSnapshot(this);
        if (updateId is { } id) UpdateManager.RemoveHandleById(id);
        updateId = null;
    }

    /// <summary>For windows to read. What it is asked to do, the item itself does.</summary>
    public ItemUserData Clone() => new() { itemId = itemId, itemCount = itemCount, holdTime = holdTime, isCopy = true };
}
