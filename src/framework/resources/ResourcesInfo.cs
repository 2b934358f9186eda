namespace GameFramework;

/// <summary>A loaded package with its main asset.</summary>
public sealed partial class ResourcesInfo
{
    public object? mainObject;
}
