namespace KVNSDK;

/// <summary>A shared message whose link opens the program on devices that have it installed.</summary>
[KnownOutside]
public sealed class DynamicLinksData
{
    public string? title, content, urlparam;
}
