namespace KVNSDK;

/// <summary>The host of the SDK's managers. Results of the SDK arrive at its object by name.</summary>
public sealed partial class KVNSDKManager : Component
{
    static KVNSDKManager? instance;

    Action<string>? startGame;
    bool isStarted;

    static KVNSDKManager() => Game.Ended += () => instance = null;

    public static KVNSDKManager Instance
    {
        get
        {
            if (instance is { IsAlive: true }) return instance;
            var host = Scenes.Find(nameof(KVNSDKManager));
            if (host == null)
            {
                host = new(nameof(KVNSDKManager));
                host.KeepAcrossScenes();
            }
            return instance = host.Add<KVNSDKManager>();
        }
    }

    /// <summary>The SDK of a mini-game platform, where there is one.</summary>
    public ISDK? OtherPlatformSdk { get; set; }

    /// <summary>Brings the managers up; later calls only prepare them for the next game.</summary>
    public static void InitSDK()
    {
        if (Instance.isStarted)
        {
            ReportManager.Instance?.InitReportManager();
            return;
        }
        var host = Instance.Object;
        host.GetOrAdd<AdsManager>();
        host.GetOrAdd<ReportManager>();
        host.GetOrAdd<AppInfoManager>();
        host.GetOrAdd<AppUserManager>();
        host.GetOrAdd<SDKToolManager>();
        Instance.isStarted = true;
    }

    /// <summary>Who starts a game when the platform asks for one. There is one at a time.</summary>
    public void AdddStartGameAction(Action<string> start) => startGame = start;
}
