using static KVNSDK.SdkLog;

namespace KVNSDK;

/// <summary>Gives access to the publisher's user services: login, sharing, reviews and notices.</summary>
public sealed partial class AppUserManager : Component
{
    static readonly AppUserAndroid android = new();
    static AppUserManager? instance;

    static ISDK Sdk => KVNSDKManager.GetSdkInUse(android);

    /// <summary>The only instance, or null until the SDK is initialised.</summary>
    public static AppUserManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated()
    {
        instance = this;
        MsgDispatcher.AddEventListener(GlobalEventType.HttpServerErrorCode, HttpServerErrorCode);
    }

    protected override void OnDestroyed() => MsgDispatcher.RemoveEventListener(GlobalEventType.HttpServerErrorCode, HttpServerErrorCode);

    /// <summary>
    /// Prepares the manager for the next game: subscribes again, because the end of a game removes all listeners, and drops the previous
    /// game's review prompt.
    /// </summary>
    internal void ResubscribeForNextGame()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.HttpServerErrorCode, HttpServerErrorCode);
        MsgDispatcher.AddEventListener(GlobalEventType.HttpServerErrorCode, HttpServerErrorCode);
        driveEvaluate = null;
    }

    [KnownOutside] public bool IsShowGameCollection() => AppInfoManager.Instance!.ShowMoreGameStatic();

    public int GetOrganicInstallStatic() => LogAndReturnAnswer("getOrganicInstallStatic", Sdk.GetOrganicInstallStatic());

    [KnownOutside] public void GameServiceUnlockAchievements(int atype, string? achievementId, int increment)
    {
        Sdk.GameServiceUnlockAchievements(atype, achievementId, increment);
        CLog.SDKLog($"调用代理层gameServiceUnlockAchievements:atype[{atype}]achievementId[{achievementId}]increment[{increment}]");
    }

    [KnownOutside] public void GameServiceShowAchievements()
    {
        Sdk.GameServiceShowAchievements();
        CLog.SDKLog("调用代理层gameServiceShowAchievements:");
    }

    [KnownOutside] public bool GameServiceIsShowAchievements() => LogAndReturnAnswer("gameServiceIsShowAchievements", Sdk.GameServiceIsShowAchievements());
}
