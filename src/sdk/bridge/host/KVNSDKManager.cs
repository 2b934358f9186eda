using System.Collections;

namespace KVNSDK;

/// <summary>
/// Hosts the managers of the SDK on one object that is kept across scenes. The native SDK finds this object by its name and calls
/// methods of its components. <see cref="GetSdkInUse"/> selects the SDK that handles the managers' own calls.
/// </summary>
/// <remarks>
/// A call passes a manager, such as <see cref="AdsManager"/>, and its bridge to the phone's SDK, such as <see cref="AdsAndroid"/>. On the desktop,
/// <see cref="DesktopSDK"/> answers the bridge. Results that take longer return through <see cref="NativeMessages"/> to a method of the manager that is marked
/// with <see cref="FromNativeAttribute"/>.
/// </remarks>
public sealed class KVNSDKManager : Component
{
    public const string adsObjName = "KVNSDKManager";

    static readonly ISDK nothing = new NoSDK();
    static KVNSDKManager? instance;

    readonly TestGesture gesture = new();

    static KVNSDKManager() => App.Exited += () => (instance, useCommonGameActHelper, CloseAdsTips) = (null, true, false);

    public static KVNSDKManager Instance
    {
        get
        {
            if (instance is { IsAlive: true }) return instance;
            var host = Scenes.Find(adsObjName);
            if (host == null)
            {
                host = new(adsObjName);
                host.KeepAcrossScenes();
            }
            return instance = host.Add<KVNSDKManager>();
        }
    }

    /// <summary>Whether the native SDK has one class with all methods, instead of several classes.</summary>
    public static bool useCommonGameActHelper = true;

    public static bool IsIgnoreSDK => AppSetting.IsIgnoreSDK;
    public static bool IsXYXNativeMode => AppSetting.IsXYXNativeMode;

    /// <summary>The SDK of a mini-game platform, which replaces the phone's SDK. Null on phones and on the desktop.</summary>
    public ISDK? OtherPlatformSdk
    {
        internal get;
        set
        {
            CLog.DefaultLog("设置其他渠道SDK：" + value);
            field = value;
        }
    }

    /// <summary>Whether the managers have been created.</summary>
    public bool IsInstance { get; private set; }
    /// <summary>Whether the back key is ignored here, because the running game handles it itself.</summary>
    public bool IsIgnoreBackKey { get; set; }

    /// <summary>
    /// Returns the SDK that handles a manager's calls: one that does nothing if the SDK is disabled, that of the mini-game platform, or
    /// the bridge `android`.
    /// </summary>
    internal static ISDK GetSdkInUse(ISDK android)
    {
        if (IsIgnoreSDK) return nothing;
        return IsXYXNativeMode && Instance.OtherPlatformSdk is { } variant ? variant : android;
    }

    /// <summary>Creates the managers. Later calls only prepare them for the next game.</summary>
    public static void InitSDK()
    {
        Log.Info($"初始化SDK: useCommonGameActHelper={useCommonGameActHelper} 请确保请确保keep_sign_code={(useCommonGameActHelper ? 0 : 1)}");
        CloseAdsTips = false;
        VideoBtnManager.ResetConfigLoaded();
        if (Instance.IsInstance)
        {
            ReportManager.Instance!.InitReportManager();
            AdsManager.Instance!.IsOpenAdsRepory = false;
            IapManager.Instance!.UnregisterProducts();
            AppUserManager.Instance!.ResubscribeForNextGame();
            return;
        }
        CrashReports.EnableReports();
        Instance.InitKVNSDK();
        Instance.IsInstance = true;
    }

    void InitKVNSDK()
    {
        Object.GetOrAdd<AdsManager>();
        Object.GetOrAdd<IapManager>();
        Object.GetOrAdd<ReportManager>();
        Object.GetOrAdd<AppInfoManager>();
        Object.GetOrAdd<AppUserManager>();
        Object.GetOrAdd<SDKToolManager>();
        StartRoutine(InitSDKOpenFunction());
    }

    [KnownOutside] public void Shutdown()
    {
        IsInstance = false;
        Object.Destroy();
        instance = null;
    }

    protected override void OnFrame()
    {
        NativeMessages.DeliverWaitingMessages(Object);
        if (!IsInstance) return;
        if (!IsIgnoreBackKey && Input.WasKeyPressedThisFrame(Key.Escape) && !EvaluateUI.DismissIfOpen())
        {
            MsgDispatcher.SendMessage(GlobalEventType.AndroidBackKey);
            SDKToolManager.Instance!.ShowExitDialog();
        }
        gesture.Update();
    }

    sealed class NoSDK : ISDK;

    // Messages from the native SDK that concern the whole program.

    Action<string>? startGame;

    /// <summary>Raised when the SDK's own back button is pressed, with the button's code.</summary>
    [KnownOutside] public event Action<string>? BackPressed;

    /// <summary>Sets the method that starts a game when the platform requests it. It replaces the previous one.</summary>
    public void AdddStartGameAction(Action<string> start) => startGame = start;

    [FromNative]
    void onBackPressedCallback(string data)
    {
        var code = Util.GetValueAsText(Util.DataParse(data), "code");
        Log.Info("解析的PressedCallbackdic为:" + data);
        Log.Info("PressedCallback Code: " + code);
        if (code.Length == 0) Log.Info("callback data invalid");
        else BackPressed?.Invoke(code);
    }

    [FromNative]
    void onBackPressedCallbackIOS(string data) => onBackPressedCallback(data);

    [FromNative]
    void showEngineGame(string data)
    {
        Log.Info("收到平台层启动游戏需求:" + data);
        var name = Util.GetValueAsText(Util.DataParse(data), "gameName");
        if (startGame == null)
        {
            Log.Info("没有启动游戏的回调");
            return;
        }
        Log.Info(name);
        startGame(name);
    }

    [FromNative]
    void notifyScreenSizeChanged(string data)
    {
        Log.Info("notifyScreenSizeChanged:" + data);
        AdsManager.Instance?.NotifyScreenSizeChanged();
    }

    [FromNative]
    void applicationWillResignActive() => MsgDispatcher.SendMessage(GlobalEventType.ApplicationWillResignActive);

    [FromNative]
    void isRequestLocationInEeaOrUnknownCallback(string data)
    {
        Log.Info("isRequestLocationInEeaOrUnknownCallback:" + data);
        var isInEea = bool.TryParse(Util.GetValueAsText(Util.DataParse(data), "result"), out var result) && result;
        CLog.SDKLog("收到SDK发送的GDPR消息：" + isInEea);
        features.SetState(SDKOpenFunction.GDPRUser, isInEea);
        foreach (var button in features.GetButtons(SDKOpenFunction.GDPRUser)) button.Object.SetActive(isInEea);
    }

    // Features that the SDK can disable

    readonly FeatureSwitches features = new();

    /// <summary>Whether to hide the message that no video is available.</summary>
    public static bool CloseAdsTips;

    /// <summary>Enables the click actions of the features at the end of the frame. Buttons that are bound earlier get none.</summary>
    IEnumerator InitSDKOpenFunction()
    {
        yield return Wait.EndOfFrame();
        features.AddsClicks = true;
    }

    /// <summary>Returns whether a feature is enabled. The SDK is queried the first time and whenever `refresh` is set.</summary>
    public bool GetSDKOpenFunctionState(SDKOpenFunction function, bool refresh) => features.IsEnabled(function, refresh);

    /// <summary>Binds buttons to a feature: they are visible while it is enabled, and run its action when clicked.</summary>
    public void BindFunctionBtn(SDKOpenFunction function, Button[] buttons, params object?[] args) => features.BindButtons(function, buttons);

    /// <summary>Informs the player if no video is ready. The video itself is played by the button.</summary>
    public void AdsVideoFunction()
    {
        if (!CloseAdsTips && !features.IsEnabled(SDKOpenFunction.VideoIsReady, false))
            SDKToolManager.Instance!.ShowToast(GameFrameWorkLang.Get("Sdk_NoAdsTips"));
    }

    public void CheckVideoIsReady()
    {
        if (features.IsEnabled(SDKOpenFunction.AdsVideo, false)) ChangeVideoBtnState(AdsManager.Instance!.isVideoReady());
    }

    public void ChangeVideoBtnState(bool isReady)
    {
        if (!features.IsEnabled(SDKOpenFunction.AdsVideo, false)) return;
        features.SetState(SDKOpenFunction.VideoIsReady, isReady);
        foreach (var button in features.GetButtons(SDKOpenFunction.AdsVideo))
            (button as IKVNVideoBtn)?.SetButtonState(isReady ? BtnState.Active : BtnState.ActiveNotClick);
    }
}
