namespace CommonGameModule;

/// <summary>The stamp of the build.</summary>
[KnownOutside("Whoever packs the program stamps it here.")]
public static class AppBuildVersion
{
    public const string m_AppBuildTestApkVer = "2407311616";

    public static void ShowAppBuildVersion()
    {
        AppSetting.appBuildTestApkVer = m_AppBuildTestApkVer;
        Log.Info("App打包版本：" + m_AppBuildTestApkVer);
    }
}
