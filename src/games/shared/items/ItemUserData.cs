namespace ItemModule;

/// <summary>Saved count or remaining time of one of the player's items. The names of the fields are part of the file format.</summary>
public class ItemUserData
{
    const int Ended = -999;

    public int itemId;
    /// <summary>Number of items. Negative if more were removed than the player had.</summary>
    public long itemCount;
    /// <summary>Remaining seconds of an item that the player has for a limited time, or -999 when they are over. 0 for all other items.</summary>
    public int holdTime;

    bool isCopy;
    int? updateId;
    float OSTimer;

    /// <summary>Gives the player this item for a limited time, starting now.</summary>
    [KnownOutside] public void HoldItem(int seconds)
    {
        if (isCopy)
        {
            GlobalItemManager.Instance.HoldItem(itemId, seconds);
            return;
        }
        holdTime = seconds;
        if (seconds <= 0) return;
        itemCount = 1;
        GlobalItemManager.Instance.PublishItemCount(this);
        OSTimer = 0;
        updateId ??= UpdateManager.AddHandle(Update);
    }

    [KnownOutside] public void Update()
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

    /// <summary>Returns a copy for windows. Calls to the copy's methods change the original.</summary>
    public ItemUserData Clone() => new() { itemId = itemId, itemCount = itemCount, holdTime = holdTime, isCopy = true };
}
