namespace Engine;

/// <summary>
/// A list of font families. Each text is drawn with the first installed family that contains its letters. Missing letters come from the
/// default families, and then from any font of the system.
/// </summary>
public sealed class Font : Asset
{
    static string language = "";
    IReadOnlyList<string> families = [];

    /// <summary>The font of the game's design where it is installed, and similar fonts of other systems.</summary>
    public static Font Default { get; } = new()
    {
        Name = "Default",
        Families =
        [
            "Noto Sans CJK SC", "Source Han Sans SC", "PingFang SC", "Microsoft YaHei",
            "Noto Sans", "Helvetica Neue", "Segoe UI",
            "Noto Sans Thai", "Thonburi", "Leelawadee UI",
            "Noto Sans Arabic", "Geeza Pro",
            "Malgun Gothic", "Apple SD Gothic Neo", "Yu Gothic UI", "Hiragino Sans", "DejaVu Sans",
        ],
    };

    /// <summary>Names of the font families, in order of preference.</summary>
    public IReadOnlyList<string> Families
    {
        get => families;
        set
        {
            families = value;
            if (FontFaces.DiscardFaces(this)) Label.MarkAllForRebuild();
        }
    }

    /// <summary>
    /// Language code of the texts, such as "ja" or "zh-Hant". It selects the right variant of characters that are written differently
    /// in each language. Latin text then uses a family that has all special letters of this language.
    /// </summary>
    public static string Language
    {
        get => language;
        set
        {
            if (language == value) return;
            language = value;
            Label.MarkAllForRebuild();
        }
    }
}
