namespace ItemModule;

/// <summary>The module's message names with what the argument array holds, the currencies, and rewards as text.</summary>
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

    /// <summary>From "item;count"; none, and an error, for anything else.</summary>
    [KnownOutside] public static RewardData? GetRewardDataByStr(string? text) => Numbers(text, 2) is [var item, var count] ? new(item, count) : null;

    /// <summary>From a text that is one id; else 0, and an error.</summary>
    [KnownOutside] public static int GetRewardItemID(string? text) => Numbers(text, 1) is [var item] ? item : 0;

    static int[]? Numbers(string? text, int count)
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
