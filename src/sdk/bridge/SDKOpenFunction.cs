namespace KVNSDK;

/// <summary>What the SDK can switch on and off.</summary>
public enum SDKOpenFunction
{
    InstallVersion, FirstStartVer, IsWifi, isRootSystem, ShowMoreGameStatic, AdsVideo, DesignMode, ShowShare, ShowLogin,
    ShowFeedback, GDPRUser, ShowPolicy, ShowUserProtocol, ShowRealName, ShowContactInfo, VideoIsReady, ShowEvaluate,
    ShowGameBanHao, Reserved18, Reserved19, ShowOppoGameCenter, DrawVideo, PrivacyRecall,
}
