namespace Engine;

/// <summary>All open packages, in the order in which they were opened.</summary>
public static partial class Assets
{
    /// <summary>
    /// The asset of that name and kind of value in any open package, the latest opened first; none when
    /// nobody has it. A name may carry its package: "uiatlas/common:button". Sprites are found by their own name inside atlases.
    /// </summary>
    public static T? Find<T>(string name, string kind = "") where T : Asset => null;

    /// <summary>Opens the packages that the program needs before any game is chosen.</summary>
    internal static void OpenBuiltIn() { }
}
