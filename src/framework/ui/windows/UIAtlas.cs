namespace GameFramework;

public static class UIAtlas
{
    public const string PublickIcon = "PublickIcon", PublickBg = "PublickBK", ItemIcon = "ItemIcon";
}
