/*
 * Holds the atlas names as constants, so that callers share one spelling.
 */
namespace Proj_serka;

public static class UIAtlas
{
    public const string ItemIcon = "ItemIcon", PublickBG = "PublickBG", PublickBK = "PublickBK", Character = "Character", SkinUI = "SkinUI";
}
