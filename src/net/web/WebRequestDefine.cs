namespace GameFramework;

/// <summary>Known outside; nothing here reads it.</summary>
[KnownOutside]
public static class WebRequestDefine
{
    public const int None = 0;
}
