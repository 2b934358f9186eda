namespace GameFramework;

/// <summary>Runs once when the program starts, before the first scene.</summary>
public static class APPInfo
{
    /// <summary>The desktop plays the build of phones, with their packages and a stand-in for their SDK.</summary>
    public static EReleasePlatform releasePlatform => EReleasePlatform.RPAndroid;

    public static void InitializeApp()
    {
        CLog.Log("InitAppInfo");
        ScriptingDefineSymbols();
        KVNSDKManager.InitSDK();
        GameFrameWorkMono.Init();
        GameFrameworkLoad.DefineScene();
        if (ServerAddress.RemoteLog.Length > 0) _ = RemoteLogManager.Instance;
    }

    public static void ScriptingDefineSymbols()
    {
        AppSetting.EPlatformType = releasePlatform;
        AppSetting.IsReleaseAB = true;
        CLog.Log("IsReleaseAB");
        AppSetting.IsGameColletion = true;
        CLog.Log("GameColletion");
    }
}
