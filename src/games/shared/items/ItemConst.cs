namespace ItemModule;

/// <summary>Names of the item module's messages, with their arguments in the comments; IDs of the currencies; and methods that parse rewards.</summary>
public static class ItemConst
{
    public const string
        ItemUI_RefreshStore = "ItemUI_RefreshStore", // int: the product's unique id
        ItemUI_RefreshUserItem = "ItemUI_RefreshUserItem", // int: item
        Item_Change = "Item_ItemChange", // int: item; long: amount
        Item_Use = "Item_Use", // int: item; long: count
        ItemUI_ProductReset = "ItemUI_ProductReset", // int: the product's unique id
        ItemUI_ProductReward = "ItemUI_ProductReward"; // int: the product's unique id; int: purchases; the caller's tag

    public static readonly int ItemId_Gold = 1000, ItemId_Diamond = 1001;

    const string Failed = "通过配置字符串转奖励数据失败, ", NoText = "数据为空", WrongText = "数据有误", NoNumber = "数据转换有误";

    /// <summary>Parses a reward in the form "itemId;count". Logs an error and returns null if the text is invalid.</summary>
    [KnownOutside] public static RewardData? GetRewardDataByStr(string? text) => ParseNumbers(text, 2) is [var item, var count] ? new(item, count) : null;

    /// <summary>Parses a text that contains only an item ID. Logs an error and returns 0 if the text is invalid.</summary>
    [KnownOutside] public static int GetRewardItemID(string? text) => ParseNumbers(text, 1) is [var item] ? item : 0;

    static int[]? ParseNumbers(string? text, int count)
    {
        if (string.IsNullOrEmpty(text)) return Fail(NoText);
        var parts = text.Split(';');
        if (parts.Length != count) return Fail(WrongText);
        var numbers = new int[count];
        for (var i = 0; i < count; i++)
            if (!int.TryParse(parts[i], out numbers[i])) return Fail(NoNumber);
        return numbers;

        static int[]? Fail(string reason)
        {
            Log.Error(Failed + reason);
            return null;
        }
    }
}
