namespace AssetBundles;

/// <summary>What packages have in common on every platform.</summary>
public static class Utility
{
    /// <summary>Seconds of game time that a package stays open after the last one let go of it.</summary>
    public const int AssetUnloadinterval = 60;
    /// <summary>The folder that other builds write their packages into.</summary>
    public const string AssetBundlesOutputPath = "AssetBundles";

    /// <summary>The folder of the packages of this platform.</summary>
    public static string GetPlatformName() => App.ContentPlatform.ToString();
}
