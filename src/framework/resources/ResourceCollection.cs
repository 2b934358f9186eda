namespace GameFramework;

/// <summary>What a build says about the group of servers that it belongs to.</summary>
public sealed partial class ResourceCollection
{
    /// <summary>None when the build has no such table.</summary>
    public static ResourceCollection? Load() => null;
    public void CheckDomainGroup() { }
}
