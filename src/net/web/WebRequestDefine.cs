namespace GameFramework;

/// <summary>Unused here.</summary>
[KnownOutside]
public static class WebRequestDefine
{
    public const int None = 0;
}
