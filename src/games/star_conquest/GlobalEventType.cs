namespace Proj_rivo;

/// <summary>More names of messages, besides <see cref="Constant.Event"/>. The comments describe the contents of the argument array.</summary>
public static class GlobalEventType
{
    public const string
        GamePause = "GamePause", // bool: paused, because the focus was lost
        ToolChange = "ToolChange", // the tool's type
        ChooseSkin = "ChooseSkin", // the skin's record
        ChooseSoldier = "ChooseSoldier", // int: soldier class
        RotateSoldier = "RotateSoldier", // int: soldier class
        CommodityChange = "CommodityChange",
        ShowShopTip = "ShowShopTip",
        PurchaseLimitedSuccess = "purchaseLimitedSuccess",
        SerialActivityCountDown = "SerialActivityCountDown", // the remaining time
        IsSerialActivityShow = "IsSerialActivityShow", // bool: whether the activity is shown
        Upgrade = "Upgrade",
        BossHealthChange = "BossHealthChange", // int: the boss's remaining troops
        SetActivityUIStatus = "SetActivityUIStatus";
}
