namespace AssetBundles;

/// <summary>Constants and names that apply to bundles on every platform.</summary>
public static class Utility
{
    /// <summary>Time for which a bundle stays open after its last reference was released, in seconds of game time.</summary>
    public const int AssetUnloadinterval = 60;
    /// <summary>Name of the folder into which other builds write their bundles.</summary>
    public const string AssetBundlesOutputPath = "AssetBundles";

    /// <summary>Returns the name of the folder that contains the bundles for this platform.</summary>
    public static string GetPlatformName() => App.ContentPlatform.ToString();
}
