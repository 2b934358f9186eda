namespace Proj_serka.Battle;

/// <summary>
/// Offers to continue a lost fight for a video. The window's argument is the time for the decision in seconds, a float. Nothing in this game opens the window.
/// </summary>
public sealed class ReliveUI : BaseUI
{
    float total;
    int adId = -1;

    public ReliveUI() => UINode = EUINode.UIWindow;

    protected override void Awake()
    {
        total = GetArg<float>(0);
        SetReliveTime(total);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        Get<UIVideoBtn>("btnRelive").AddVideoPlayCallBack(watched =>
        {
            if (!watched) return;
            LevelControl.I.Relax_Relive();
            CloseSelf();
        });
        Get<Button>("btnSkip").AddClick(static () => MsgDispatcher.SendMessage(GlobalEventType.Relax_Skip));
        adId = AdsManager.Instance!.ShowInformationFlow(Get<RectTransform>("InformationFlowRoot"));
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        AdsManager.Instance!.RemoveInformationFlow(adId);
    }

    /// <summary>Shows the remaining seconds. The code that opens the window has to call this method regularly.</summary>
    public void SetReliveTime(float remaining)
    {
        if (gameObject is not { IsAlive: true }) return;
        Get<Image>("cdProgress").Fill = total > 0 ? remaining / total : 0;
        Get<Label>("timeCD").Text = MathF.Ceiling(remaining).ToString("0");
    }
}
