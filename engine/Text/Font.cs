namespace Engine;

/// <summary>
/// A choice of font families; the first installed one that has a letter draws it. What none of them has
/// comes from the default ones, then from any font of the system.
/// </summary>
public sealed class Font : Asset
{
    static string language = "";
    IReadOnlyList<string> families = [];

    /// <summary>The heavy letters of the pictures where they are installed, and their likes on other systems.</summary>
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

    /// <summary>The families by name, best first.</summary>
    public IReadOnlyList<string> Families
    {
        get => families;
        set
        {
            families = value;
            if (FontFaces.Forget(this)) Label.ShapeAllAnew();
        }
    }

    /// <summary>
    /// The language of the texts, such as "ja" or "zh-Hant": some characters are written differently in each,
    /// and a family that lacks a letter of it draws none of its Latin texts.
    /// </summary>
    public static string Language
    {
        get => language;
        set
        {
            if (language == value) return;
            language = value;
            Label.ShapeAllAnew();
        }
    }
}
