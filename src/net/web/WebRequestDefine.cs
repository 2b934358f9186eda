namespace GameFramework;

/// <summary>Constants that this program doesn't use.</summary>
[KnownOutside]
public static class WebRequestDefine
{
    public const int None = 0;
}
