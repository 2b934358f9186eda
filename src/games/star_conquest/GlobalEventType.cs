namespace Proj_rivo;

/// <summary>The game's message names besides <see cref="Constant.Event"/>, with what the argument array holds.</summary>
public static class GlobalEventType
{
    public const string
        GamePause = "GamePause", // bool: paused, because the focus was lost
        ToolChange = "ToolChange", // tool type
        ChooseSkin = "ChooseSkin", // the skin's record
        ChooseSoldier = "ChooseSoldier", // int: class
        RotateSoldier = "RotateSoldier", // int: class
        CommodityChange = "CommodityChange",
        ShowShopTip = "ShowShopTip",
        PurchaseLimitedSuccess = "purchaseLimitedSuccess",
        SerialActivityCountDown = "SerialActivityCountDown", // remaining time
        IsSerialActivityShow = "IsSerialActivityShow", // bool
        Upgrade = "Upgrade",
        BossHealthChange = "BossHealthChange", // int: troops
        SetActivityUIStatus = "SetActivityUIStatus";
}
