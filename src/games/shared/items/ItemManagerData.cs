namespace ItemModule;

/// <summary>Saved data of the item module. The names of the fields are part of the file format.</summary>
public class ItemManagerData
{
    /// <summary>Time of the last save, in milliseconds of <see cref="TimeHelper"/>.</summary>
    public long saveTimestamp;
    public int lastExitDayOfYear;
    public List<ItemUserData> itemUserDatas = [];
    public List<ProductUserData> productUserDatas = [];
}
