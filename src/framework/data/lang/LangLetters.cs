namespace GameFramework;

/// <summary>
/// The languages by their common names, for the choice of letters: many characters are written differently
/// in Chinese, Japanese and Korean.
/// </summary>
static class LangLetters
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
