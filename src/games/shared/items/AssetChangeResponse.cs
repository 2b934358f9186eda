/*
 * Carries item changes as nested plain data, down to lists of pairs of id and number.
 */
namespace ItemModule;

/// <summary>Message of a game server about changes to the player's items.</summary>
[KnownOutside("For games whose servers keep the items.")]
public class AssetChangeResponse : IResponseData
{
    /// <summary>
    /// Null until a reply fills it, as is the Ace inside, so check both before reading the lists.
    /// </summary>
    public Data? data;

    public class Data
    {
        public Ace? ace;
    }
}

[KnownOutside("For games with a shop.")]
public class Ace
{
    public List<ItemNetData> costs = [], finals = [], outputs = [];
}

[KnownOutside("For games with a shop.")]
public class ItemNetData
{
    public int id, number;
}

[KnownOutside("For games whose servers keep the items.")]
public class ItemData
{
    public int id, number;
}
