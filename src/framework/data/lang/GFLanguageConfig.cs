namespace GameFramework;

/// <summary>A row of the table with the framework's own texts: a key, and the text in each language.</summary>
public sealed class GFLanguageConfig : BaseConfig
{
    public string id { get; set; } = "";
    public string? ZH_CN { get; set; }
    public string? ZH_TW { get; set; }
    public string? EN { get; set; }
    public string? JA { get; set; }
    public string? KO { get; set; }
    public string? RU { get; set; }
    public string? SP { get; set; }
    public string? Fr { get; set; }
    public string? Po { get; set; }
    public string? Ge { get; set; }
    public string? It { get; set; }
    public string? Ma { get; set; }
    public string? In { get; set; }
    public string? Th { get; set; }
    public string? Vi { get; set; }
    public string? PL { get; set; }
    public string? Tr { get; set; }
    public string? Sv { get; set; }
    public string? Ro { get; set; }
    public string? Ni { get; set; }

    public override object UniqueID => id;

    /// <summary>Returns the text in this language, or in English if the table has no column for the language.</summary>
    internal string? GetLanguageColumnOrEnglish(ELangType language) => language switch
    {
        ELangType.ZH_CN => ZH_CN, ELangType.ZH_TW => ZH_TW, ELangType.JA => JA, ELangType.KO => KO, ELangType.RU => RU,
        ELangType.SP => SP, ELangType.Fr => Fr, ELangType.Po => Po, ELangType.Ge => Ge, ELangType.It => It, ELangType.Ma => Ma,
        ELangType.Vi => Vi, ELangType.In => In, ELangType.PL => PL, ELangType.Tr => Tr, _ => EN,
    };
}

/// <summary>The keys of the texts about the SDK's user agreement and privacy policy.</summary>
[KnownOutside("For tables of other games, which contain texts with these keys.")]
public static class GFLangKey
{
    public const string Sdk_UserProtocol = "Sdk_UserProtocol", Sdk_Policy = "Sdk_Policy", Sdk_And = "Sdk_And";
}
