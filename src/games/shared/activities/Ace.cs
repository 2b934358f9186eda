namespace CommonGameModule.Activity;

/// <summary>Items that an activity costs and gives.</summary>
[KnownOutside("For games whose servers keep the activities' rewards.")]
public class Ace
{
    public List<ItemData> costs = [], outputs = [], finals = [];
}

[KnownOutside("For games whose servers keep the activities' rewards.")]
public class ItemData
{
    public int id, number;
}
