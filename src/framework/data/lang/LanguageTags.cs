namespace GameFramework;

/// <summary>
/// Returns the standard language tags, such as "zh-Hans". The text renderer selects glyphs by them, because many characters are drawn
/// differently in Chinese, Japanese and Korean.
/// </summary>
static class LanguageTags
{
    public static string GetTag(ELangType language) => language switch
    {
        ELangType.ZH_CN => "zh-Hans",
        ELangType.ZH_TW => "zh-Hant",
        ELangType.SP => "es",
        ELangType.Po => "pt",
        ELangType.Ge => "de",
        ELangType.Ma => "ms",
        ELangType.In => "id",
        _ => language.ToString().ToLowerInvariant(),
    };
}
