namespace KVNSDK;

/// <summary>Features that the SDK switches on and off.</summary>
public enum SDKOpenFunction
{
    InstallVersion,
    FirstStartVer,
    IsWifi,
    isRootSystem,
    ShowMoreGameStatic,
    AdsVideo,
    /// <summary>Reads backwards: off while the program is under review by a store.</summary>
    DesignMode,
    ShowShare,
    ShowLogin,
    ShowFeedback,
    GDPRUser,
    ShowPolicy,
    ShowUserProtocol,
    ShowRealName,
    ShowContactInfo,
    VideoIsReady,
    ShowEvaluate,
    ShowGameBanHao,
    Reserved18,
    Reserved19,
    ShowOppoGameCenter,
    DrawVideo,
    PrivacyRecall,
}
