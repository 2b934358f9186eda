namespace ItemModule;

/// <summary>Saved as it stands.</summary>
public class ItemManagerData
{
    /// <summary>Milliseconds of <see cref="TimeHelper"/>.</summary>
    public long saveTimestamp;
    public int lastExitDayOfYear;
    public List<ItemUserData> itemUserDatas = [];
    public List<ProductUserData> productUserDatas = [];
}
