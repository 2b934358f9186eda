namespace GameFramework;

/// <summary>Small services without state of their own, grouped by what they deal with.</summary>
public static partial class Utility
{
}
