namespace KVNSDK;

/// <summary>A share whose link opens the program where it is installed.</summary>
[KnownOutside]
public sealed class DynamicLinksData
{
    public string? title, content, urlparam;
}
