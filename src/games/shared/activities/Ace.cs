namespace CommonGameModule.Activity;

/// <summary>What an activity takes and gives.</summary>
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
