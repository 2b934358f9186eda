namespace GameFramework;

public static class GameConst
{
    /// <summary>Keys of stored files and packages: never another value, never for secrets.</summary>
    public const string LocalDataKey = "Pelvar", FrameworkKey = "Tessaglo", DefaultKey = "MurelTovas";

    public const string
        UserDataFileName = "UserData.txt",
        MineGameMainScene = "MineGameMain",
        KeywordEncryption = "buildpackege",
        GameInfoFileName = "GADConfig",
        GPGameAssetsPackName = "_AssetPack";
    public const int ReportIntervalTimes = 30;
}
