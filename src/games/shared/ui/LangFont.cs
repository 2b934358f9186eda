namespace GameCollection;

/// <summary>Selects the font families that suit the current language.</summary>
public static class LangFont
{
    const string Path = "Font/SIMHEI";

    static readonly Dictionary<ELangType, string[]> fontNameByLang = new()
    {
        [ELangType.ZH_TW] = ["Noto Sans CJK TC", "Source Han Sans TC", "Microsoft JhengHei", "PingFang TC"],
        [ELangType.JA] = ["Noto Sans CJK JP", "Source Han Sans", "Yu Gothic UI", "Hiragino Sans"],
        [ELangType.KO] = ["Noto Sans CJK KR", "Source Han Sans K", "Malgun Gothic", "Apple SD Gothic Neo"],
    };

    /// <summary>Applies the font families for the current language. Must be called again when the language changes.</summary>
    public static void SetLangFont()
    {
        if (Assets.Find<Font>(Path) is { } font)
            font.Families = fontNameByLang.GetValueOrDefault(GameFrameEntry.GetModule<LangModule>().LangType) ?? Font.Default.Families;
    }
}
