namespace CommonGameModule.Activity;

/// <summary>What an activity takes and gives.</summary>
public class Ace
{
    public List<ItemData> costs = [], outputs = [], finals = [];
}

public class ItemData
{
    public int id, number;
}
