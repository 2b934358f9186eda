namespace GameFramework;

/// <summary>Names of atlases that some methods use by default. Each game lists its own atlases in a class of the same name.</summary>
public static class UIAtlas
{
    public const string PublickIcon = "PublickIcon", PublickBg = "PublickBK", ItemIcon = "ItemIcon";

    /// <summary>Returns the path by which an atlas is loaded.</summary>
    internal static string GetPath(string atlas) => $"{AppSetting.UIAtlasDir}{atlas}.spriteatlas";
}
