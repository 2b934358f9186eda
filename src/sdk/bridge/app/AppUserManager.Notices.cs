namespace KVNSDK;

// The notice about healthy gaming, which some countries require.
public sealed partial class AppUserManager
{
    const int CommonPage = 2;

    IAntiAddiction? antiAddiction;

    public void ShowAntiAddiction(bool IsTop, float OffsetY, string? ContentCorlor, string? txtContent)
    {
        if (SDKToolManager.Instance!.GetAppInfoPageVersion() == CommonPage)
        {
            CLog.SDKLog("显示防沉迷失败----启用公共信息页");
            return;
        }
        var windows = GameFrameEntry.GetModule<UIModule>();
        // Load the notice on first use, not at the start: few players see it, but all would wait for it.
        antiAddiction ??= Assets.Find<Template>("AntiAddiction")?.Instantiate(Object).Get<IAntiAddiction>();
        antiAddiction?.InitAntiAddiction(windows._GetUINode(nameof(EUINode.UIMessage)), windows.UIRoot, IsTop, OffsetY);
        antiAddiction?.ShowAntiAddiction(ContentCorlor, txtContent);
    }

    public void CloseAntiAddiction()
    {
        if (SDKToolManager.Instance!.GetAppInfoPageVersion() != CommonPage) antiAddiction?.CloseAntiAddiction();
    }
}
