namespace GameFramework;

/// <summary>Known outside; nothing here reads it.</summary>
public static class WebRequestDefine
{
    public const int None = 0;
}
