namespace CommonGameModule;

/// <summary>Version stamp of the build, which is written to the log.</summary>
[KnownOutside("The build writes its version here.")]
public static class AppBuildVersion
{
    public const string m_AppBuildTestApkVer = "2407311616";

    public static void ShowAppBuildVersion()
    {
        AppSetting.appBuildTestApkVer = m_AppBuildTestApkVer;
        Log.Info("App打包版本：" + m_AppBuildTestApkVer);
    }
}
