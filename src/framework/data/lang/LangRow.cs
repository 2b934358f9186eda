namespace GameFramework;

/// <summary>Base of the rows of language tables: a key, and a value for each language. The fields have the names of the table's columns.</summary>
public abstract class LangRow<T> : BaseConfig
{
    public string id = "";
    public T? zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi, In, Th, PL, Tr, Sv, Ro, Nl, Nb, Fi, Hu, Cs;

    public override object UniqueID => id;

    public T? GetValue(ELangType language) => language switch
    {
        ELangType.ZH_CN => zh_cn, ELangType.ZH_TW => zh_tw, ELangType.EN => en, ELangType.JA => ja, ELangType.KO => ko,
        ELangType.RU => ru, ELangType.SP => sp, ELangType.Fr => fr, ELangType.Po => po, ELangType.Ge => ge, ELangType.AR => ar,
        ELangType.It => It, ELangType.Ma => Ma, ELangType.Vi => Vi, ELangType.In => In, ELangType.Th => Th, ELangType.PL => PL,
        ELangType.Tr => Tr, ELangType.Sv => Sv, ELangType.Ro => Ro, ELangType.Nl => Nl, ELangType.Nb => Nb, ELangType.Fi => Fi,
        ELangType.Hu => Hu, ELangType.Cs => Cs, _ => default,
    };
}

/// <summary>A row of the language table: a text in each language.</summary>
[Table("LanguageConfig")]
public sealed class LangData : LangRow<string>;

/// <summary>A row of the table of images that contain text: the names of the atlas and the sprite for each language.</summary>
[Table("MLanguageImageConfig")]
public sealed class ImageData : LangRow<string[]>;
