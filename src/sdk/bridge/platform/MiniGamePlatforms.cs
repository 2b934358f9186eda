namespace KVNSDK;

/// <summary>Detects whether the build includes the SDK of a mini-game platform, by the names of the SDKs' classes.</summary>
static class MiniGamePlatforms
{
    static readonly string[] classes = ["DYFunction.DY_ISDK", "KSFunction.KS_ISDK"];

    public static bool IsAnyIncluded => Utility.AssemblyUtility.GameAssemblies.Any(name =>
        Array.Exists(classes, wanted => Utility.AssemblyUtility.LoadAssembly(name).GetType(wanted) != null));
}
