namespace GameFramework;

/// <summary>Initialises the framework once when the program starts, before the first scene is loaded.</summary>
public static class APPInfo
{
    /// <summary>The platform of this build. The desktop version uses the Android build's packages, and a replacement for its SDK.</summary>
    public static EReleasePlatform releasePlatform => EReleasePlatform.RPAndroid;

    public static void InitializeApp()
    {
        Log.Filter = Secrets.MaskSecrets;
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
