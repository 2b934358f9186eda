namespace KVNSDK;

/// <summary>Features that the SDK can enable or disable.</summary>
public enum SDKOpenFunction
{
    InstallVersion,
    FirstStartVer,
    IsWifi,
    isRootSystem,
    ShowMoreGameStatic,
    AdsVideo,
    /// <summary>Contrary to its name, this is false while a store is reviewing the program, and otherwise true.</summary>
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
