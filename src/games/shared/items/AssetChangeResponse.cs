namespace ItemModule;

/// <summary>What a game server tells of changed items.</summary>
[KnownOutside("For games whose servers keep the items.")]
public class AssetChangeResponse : IResponseData
{
    public Data? data;

    public class Data
    {
        public Ace? ace;
    }
}

public class Ace
{
    public List<ItemNetData> costs = [], finals = [], outputs = [];
}

public class ItemNetData
{
    public int id, number;
}

[KnownOutside("For games whose servers keep the items.")]
public class ItemData
{
    public int id, number;
}
