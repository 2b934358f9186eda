namespace GameFramework;

public static class GameConst
{
    /// <summary>
    /// Encryption keys of saves and packages. Don't change them, because existing files couldn't be read any more. Don't use them for secrets,
    /// because every copy of the program contains them.
    /// </summary>
    public const string LocalDataKey = "Pelvar", FrameworkKey = "Tessaglo", DefaultKey = "MurelTovas";

    public const string
        UserDataFileName = "UserData.txt",
        MineGameMainScene = "MineGameMain",
        KeywordEncryption = "buildpackege",
        GameInfoFileName = "GADConfig";

    [KnownOutside] public const string GPGameAssetsPackName = "_AssetPack";
    [KnownOutside] public const int ReportIntervalTimes = 30;
}
