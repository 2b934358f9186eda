namespace KVNSDK;

/// <summary>
/// The host of the SDK's managers, on an object that outlives scenes. The native SDK knows this object's
/// name and calls its components by theirs; every operation of a manager goes where <see cref="Route"/> says.
/// </summary>
public sealed partial class KVNSDKManager : Component
{
    public const string adsObjName = "KVNSDKManager";

    static readonly ISDK nothing = new NoSDK();
    static KVNSDKManager? instance;

    readonly TestGesture gesture = new();

    static KVNSDKManager() => Game.Ended += () => (instance, useCommonGameActHelper, CloseAdsTips) = (null, true, false);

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

    /// <summary>One class of the native SDK has the methods of all.</summary>
    public static bool useCommonGameActHelper = true;

    public static bool IsIgnoreSDK => AppSetting.IsIgnoreSDK;
    public static bool IsXYXNativeMode => AppSetting.IsXYXNativeMode;

    /// <summary>The SDK of a mini-game platform, which answers in place of the phone's.</summary>
    public ISDK? OtherPlatformSdk
    {
        internal get;
        set
        {
            CLog.DefaultLog("设置其他渠道SDK：" + value);
            field = value;
        }
    }

    /// <summary>The managers are up.</summary>
    public bool IsInstance { get; private set; }
    /// <summary>For games that listen to the back key themselves.</summary>
    public bool IsIgnoreBackKey { get; set; }

    /// <summary>Who answers the operations of a manager: nobody, the mini-game platform, or the manager's bridge to the phone.</summary>
    internal static ISDK Route(ISDK android) => IsIgnoreSDK ? nothing : IsXYXNativeMode && Instance.OtherPlatformSdk is { } variant ? variant : android;

    /// <summary>Brings the managers up; later calls only prepare them for the next game.</summary>
    public static void InitSDK()
    {
        Log.Info($"初始化SDK: useCommonGameActHelper={useCommonGameActHelper} 请确保请确保keep_sign_code={(useCommonGameActHelper ? 0 : 1)}");
        CloseAdsTips = false;
        VideoBtnManager.ResetConfigLoaded();
        if (Instance.IsInstance)
        {
            ReportManager.Instance!.InitReportManager();
            AdsManager.Instance!.IsOpenAdsRepory = false;
            IapManager.Instance!.CloseShop();
            AppUserManager.Instance!.PrepareForGame();
            return;
        }
        CrashReports.Enable();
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

    public void Shutdown()
    {
        IsInstance = false;
        Object.Destroy();
        instance = null;
    }

    protected override void OnFrame()
    {
        NativeMessages.DeliverTo(Object);
        if (!IsInstance) return;
        if (!IsIgnoreBackKey && Input.WasKeyPressed(Key.Escape))
        {
            MsgDispatcher.SendMessage(GlobalEventType.AndroidBackKey);
            SDKToolManager.Instance!.ShowExitDialog();
        }
        gesture.Update();
    }

    sealed class NoSDK : ISDK;
}
