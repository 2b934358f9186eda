/*
 * Shows the button for allowing tracking, the button for claiming the reward, or the claimed
 * notice, depending on the state in IDFAHelper. OnStart finds the widgets and reads the state, and
 * OnFrame then polls it, because the player may answer outside this panel. Clicks and the
 * automatic grant both end in OnClickReceiveAward.
 */
namespace KVNSDK;

/// <summary>
/// The panel that offers a reward for allowing tracking. If the player allows tracking while the panel is open, the reward is granted
/// automatically.
/// </summary>
[KnownOutside("For templates of other games.")]
public sealed class IDFAMono : Component
{
    public Button btnOpenIDFA = null!, btnReceiveAward = null!;
    /// <summary>Text that is shown after the reward was claimed.</summary>
    public SceneObject objReceiveTips = null!;
    public Action? ReceiveAwardCallBack;

    IDFAState startState;
    double nextCheckTime;

    protected override void OnStart()
    {
        if (Get<Outlets>() is { } parts)
        {
            btnOpenIDFA ??= parts.Find(nameof(btnOpenIDFA))!.Get<Button>()!;
            btnReceiveAward ??= parts.Find(nameof(btnReceiveAward))!.Get<Button>()!;
            objReceiveTips ??= parts.Find(nameof(objReceiveTips))!;
        }
        // Only a panel that started in NoOpenIDFA grants the reward by itself; one that opens in
        // NoReceiveAward waits for the click.
        startState = IDFAHelper.RefreshIDFAState();
        nextCheckTime = Clock.Time;
        btnOpenIDFA.AddClick(OnClickOpenIDFA);
        btnReceiveAward.AddClick(OnClickReceiveAward);
        RefreshView();
    }

    protected override void OnFrame()
    {
        if (IDFAHelper.idfaState == IDFAState.ReceiveAward || Clock.Time <= nextCheckTime) return;
        // Advances from the planned time, not from now. If a check due at 10 runs at 13.5, checks
        // follow in successive frames until the plan reaches 14.
        nextCheckTime++;
        var before = IDFAHelper.idfaState;
        if (IDFAHelper.RefreshIDFAState() == IDFAState.NoReceiveAward && startState == IDFAState.NoOpenIDFA)
        {
            IDFAHelper.MarkIDFAOpen();
            OnClickReceiveAward();
        }
        else if (IDFAHelper.idfaState != before) RefreshView();
    }

    public void OnClickOpenIDFA() => IDFAHelper.ClickOpenIDFA();

    public void OnClickReceiveAward()
    {
        // The claim is saved before the callback runs, so the callback already finds the state
        // ReceiveAward.
        IDFAHelper.ReceiveAward();
        RefreshView();
        ReceiveAwardCallBack?.Invoke();
    }

    /// <summary>
    /// In the state NoIDFA all three objects are hidden.
    /// </summary>
    public void RefreshView()
    {
        objReceiveTips.SetActive(IDFAHelper.idfaState == IDFAState.ReceiveAward);
        btnReceiveAward.Object.SetActive(IDFAHelper.idfaState == IDFAState.NoReceiveAward);
        btnOpenIDFA.Object.SetActive(IDFAHelper.idfaState == IDFAState.NoOpenIDFA);
    }
}
