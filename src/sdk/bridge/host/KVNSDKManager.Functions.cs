/*
 * Keeps the last known state of each SDK feature and makes the bound buttons follow it. A state is
 * queried from the managers on first use, then served from the dictionary until a refresh or a
 * native message replaces it. Binding a button attaches the feature's action and sets its
 * visibility; later state changes reach it only through the methods that walk the bound lists. The
 * managers must exist before a state is queried or the actions are filled in.
 */
using System.Collections;

namespace KVNSDK;

// Which features are on, and the buttons that show it.
public sealed partial class KVNSDKManager
{
    /// <summary>
    /// A missing key means that the SDK has not been asked yet, which differs from a stored false.
    /// </summary>
    readonly Dictionary<SDKOpenFunction, bool> states = [];
    readonly Dictionary<SDKOpenFunction, List<Button>> bound = [];
    readonly Dictionary<SDKOpenFunction, Action> actions = [];

    /// <summary>The player isn't told that no video is ready.</summary>
    public static bool CloseAdsTips;

    /// <summary>Buttons that are bound before the end of the first frame do nothing when clicked.</summary>
    IEnumerator InitSDKOpenFunction()
    {
        yield return Wait.EndOfFrame();
        var (ads, info, user, tools) = (AdsManager.Instance!, AppInfoManager.Instance!, AppUserManager.Instance!, SDKToolManager.Instance!);
        actions[SDKOpenFunction.AdsVideo] = AdsVideoFunction;
        // ShowShare has an entry that does nothing, so a click on a bound button has no effect
        // from here.
        actions[SDKOpenFunction.ShowShare] = () => { };
        actions[SDKOpenFunction.ShowLogin] = () => user.LoginComStatic(1);
        actions[SDKOpenFunction.ShowFeedback] = user.ShowFeedback;
        actions[SDKOpenFunction.GDPRUser] = user.ShowGDPRDialogStatic;
        actions[SDKOpenFunction.ShowPolicy] = tools.GotoPrivacyPolicyStatic;
        actions[SDKOpenFunction.ShowUserProtocol] = tools.GotoTermsServiceStatic;
        actions[SDKOpenFunction.ShowGameBanHao] = tools.ShowGameBanHao;
        actions[SDKOpenFunction.ShowOppoGameCenter] = tools.OpenOppoGameCenterStatic;
        actions[SDKOpenFunction.DrawVideo] = ads.ShowDrawVideoStatic;
        actions[SDKOpenFunction.PrivacyRecall] = info.OpenPrivacyRecallActStatic;
    }

    /// <summary>Playing the video is the button's own work; this tells the player when there is none.</summary>
    public void AdsVideoFunction()
    {
        // CloseAdsTips is tested first, so the SDK isn't queried while the message is turned off.
        // Readiness comes from the stored state, which ChangeVideoBtnState keeps current.
        if (!CloseAdsTips && !GetSDKOpenFunctionState(SDKOpenFunction.VideoIsReady, false))
            SDKToolManager.Instance!.ShowToast(GameFrameWorkLang.Get("Sdk_NoAdsTips"));
    }

    /// <summary>Asked of the SDK the first time, and when refreshed.</summary>
    public bool GetSDKOpenFunctionState(SDKOpenFunction function, bool refresh)
    {
        Tell(function, "==IsRefresh==", refresh);
        // Afterwards the key is certain to exist, so the lookup below can't throw.
        if (refresh || !states.ContainsKey(function)) SetSDKFunctionState(function, GetState(function));
        var state = states[function];
        Tell(function, "==Get==", state);
        return state;
    }

    /// <summary>
    /// Changes only the stored state. Callers update the buttons themselves.
    /// </summary>
    void SetSDKFunctionState(SDKOpenFunction function, bool state)
    {
        Tell(function, states.ContainsKey(function) ? "======" : "Add======", state);
        states[function] = state;
    }

    /// <summary>Games ask all the time; a silent log makes no texts.</summary>
    static void Tell(SDKOpenFunction function, string what, bool state)
    {
        if (CLog.IsShowLog) CLog.SDKLog($"{function}{what}{state}");
    }

    /// <summary>
    /// Asks the managers directly and stores nothing. Numeric answers become bools here:
    /// GetDesignModeStatic returning 0 makes DesignMode true, and GetDrawVideoButtonStatusStatic
    /// must return 1 for DrawVideo. Values without a case, such as Reserved18, are false.
    /// </summary>
    static bool GetState(SDKOpenFunction function)
    {
        var (ads, info, user, tools) = (AdsManager.Instance!, AppInfoManager.Instance!, AppUserManager.Instance!, SDKToolManager.Instance!);
        return function switch
        {
            SDKOpenFunction.InstallVersion => info.IsInstallVersion(),
            SDKOpenFunction.FirstStartVer => info.IsFirstStartVer(),
            SDKOpenFunction.IsWifi => info.IsWifi(),
            SDKOpenFunction.isRootSystem => info.IsRootSystem(),
            SDKOpenFunction.ShowMoreGameStatic => info.ShowMoreGameStatic(),
            SDKOpenFunction.AdsVideo => ads.IsCanShowVideo(),
            SDKOpenFunction.DesignMode => info.GetDesignModeStatic() == 0,
            SDKOpenFunction.ShowShare => user.IsShowShare_Override(),
            SDKOpenFunction.ShowLogin => user.ShowLogin_Override(),
            SDKOpenFunction.ShowFeedback => user.IsShowFeedback(),
            SDKOpenFunction.GDPRUser => user.IsRequestLocationInEeaOrUnknownStatic(),
            SDKOpenFunction.ShowPolicy or SDKOpenFunction.ShowUserProtocol => tools.IsShowPolicy(),
            SDKOpenFunction.ShowRealName => tools.IsShowRealNameRegistration(),
            SDKOpenFunction.ShowContactInfo => tools.IsShowContactInformation(),
            SDKOpenFunction.VideoIsReady => ads.isVideoReady(),
            SDKOpenFunction.ShowEvaluate => user.IsShowEvaluate(),
            SDKOpenFunction.ShowGameBanHao => tools.GetGameBanHaoType() == 0,
            SDKOpenFunction.ShowOppoGameCenter => tools.CanShowOppoGameCenterStatic(),
            SDKOpenFunction.DrawVideo => ads.GetDrawVideoButtonStatusStatic() == 1,
            SDKOpenFunction.PrivacyRecall => info.ShowPrivacyRecallStatic(),
            _ => false,
        };
    }

    /// <summary>The buttons show themselves while the feature is on, and do its action when clicked.</summary>
    public void BindFunctionBtn(SDKOpenFunction function, Button[] buttons, params object?[] args)
    {
        // Later calls for the same function add to the existing list. Bind a button once, since
        // every call attaches the action again.
        if (!bound.TryGetValue(function, out var list)) bound[function] = list = [];
        foreach (var button in buttons)
        {
            // Functions without an action, such as IsWifi, control only the visibility of their
            // buttons.
            if (actions.TryGetValue(function, out var action)) button.Clicked += action;
            list.Add(button);
            button.Object.SetActive(GetSDKOpenFunctionState(function, false));
        }
        // Pruning at each binding keeps the list from growing as scenes come and go.
        CheckNull(function);
    }

    /// <summary>
    /// Reads the stored state, so set it before calling this. Destroyed buttons are skipped but
    /// stay in the list.
    /// </summary>
    void ReshsdkFunctionBtnState(SDKOpenFunction function)
    {
        foreach (var button in bound.GetValueOrDefault(function, []))
            if (button.IsAlive) button.Object.SetActive(GetSDKOpenFunctionState(function, false));
    }

    /// <summary>Buttons go with their scenes without a word.</summary>
    void CheckNull(SDKOpenFunction function) => bound.GetValueOrDefault(function)?.RemoveAll(static b => !b.IsAlive);

    /// <summary>
    /// Asks the ads manager for the current readiness instead of using the stored VideoIsReady.
    /// </summary>
    public void CheckVideoIsReady()
    {
        if (GetSDKOpenFunctionState(SDKOpenFunction.AdsVideo, false)) ChangeVideoBtnState(AdsManager.Instance!.isVideoReady());
    }

    /// <summary>
    /// While AdsVideo is off, neither the stored readiness nor the buttons change.
    /// </summary>
    public void ChangeVideoBtnState(bool isReady)
    {
        if (!GetSDKOpenFunctionState(SDKOpenFunction.AdsVideo, false)) return;
        // Stored before the buttons change, so that AdsVideoFunction agrees with what they show.
        SetSDKFunctionState(SDKOpenFunction.VideoIsReady, isReady);
        CheckNull(SDKOpenFunction.AdsVideo);
        // Bound buttons that don't implement IKVNVideoBtn are passed over. The others stay visible
        // and change only their button state.
        foreach (var button in bound.GetValueOrDefault(SDKOpenFunction.AdsVideo, []))
            (button as IKVNVideoBtn)?.SetButtonState(isReady ? BtnState.Active : BtnState.ActiveNotClick);
    }
}
