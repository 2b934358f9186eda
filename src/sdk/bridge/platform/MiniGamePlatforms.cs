namespace KVNSDK;

/// <summary>The mini-game platforms whose SDKs a build may carry. They are known by the names of their classes.</summary>
static class MiniGamePlatforms
{
    static readonly string[] classes = ["DYFunction.DY_ISDK", "KSFunction.KS_ISDK"];

    public static bool AreHere => Utility.AssemblyUtility.GameAssemblies.Any(name =>
        Array.Exists(classes, wanted => Utility.AssemblyUtility.LoadAssembly(name).GetType(wanted) != null));
}
