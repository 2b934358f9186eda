using System.Globalization;

namespace GameFramework;

/// <summary>
/// Manages the current language, and returns the running game's texts and images in this language. The language tables are read
/// when the first text or image is requested.
/// </summary>
public sealed class LangModule : GameFrameModule
{
    static readonly string[] noImage = ["", ""];

    Dictionary<string, LangData>? texts;
    Dictionary<string, ImageData>? images;
    bool hasTexts, hasImages;
    ELangType langType;

    public override int Priority => ModulePriority.LangModule;

    public override void Init(object?[] args)
    {
        (texts, images) = ([], []);
        FinishInit();
    }

    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() => texts?.Clear();

    /// <summary>Returns the text of a key in this language, or the key itself if it has no text.</summary>
    public string Get(string? key, ELangType language)
    {
        if (texts != null) LoadTextTableOnce(texts);
        if (texts == null) ReportManager.Instance?.Reportclient_error(1003, "多语言集合为空");
        else if (key != null && texts.TryGetValue(key, out var row))
        {
            if (row == null) ReportManager.Instance?.Reportclient_error(1004, $"多语言配置为空，当前语种{language}");
            else if (Enum.IsDefined(language)) return row.GetValue(language) ?? "";
        }
        return key ?? "";
    }

    /// <summary>Returns the text of a key in the current language, with "\n" converted to line breaks.</summary>
    public string Get(string? key) => Get(key, LangType).Replace("\\n", "\n");

    public string GetFormat(string? key, params object?[] args) => GetFormat(key, LangType, args);

    public string GetFormat(string? key, ELangType language, params object?[] args)
    {
        var text = Get(key, language).Replace("\\n", "\n");
        try { return string.Format(CultureInfo.CurrentCulture, text, args); }
        catch (FormatException)
        {
            CLog.Error($"多语言[{key}]格式错误：{text}");
            return text;
        }
    }

    /// <summary>Returns the names of the atlas and the sprite of an image in the current language. Both are empty if the image doesn't exist.</summary>
    public string[] GetImageData(string? key) => GetImageData(key, LangType);

    public string[] GetImageData(string? key, ELangType language)
    {
        if (images != null) LoadImageTableOnce(images);
        return key != null && images?.GetValueOrDefault(key)?.GetValue(language) is { Length: > 1 } image ? image : noImage;
    }

    /// <summary>Replaces the game's own language table.</summary>
    [KnownOutside] public void SetLangData(Dictionary<string, LangData>? table)
    {
        texts = table ?? texts;
        hasTexts = true;
    }

    [KnownOutside] public void SetImageData(Dictionary<string, ImageData> table) => (images, hasImages) = (table, true);

    void LoadTextTableOnce(Dictionary<string, LangData> table)
    {
        if (hasTexts || !CanReadTables()) return;
        CLog.LangLog("Lang:设置多语言数据");
        ConfigRead.AddRows(table, ConfigRead.ReadConfigList<LangData>("LanguageConfig"), row => row.id, "语言表");
        hasTexts = true;
    }

    void LoadImageTableOnce(Dictionary<string, ImageData> table)
    {
        if (hasImages || !CanReadTables()) return;
        CLog.LangLog("Lang:设置多语言数据图片");
        ConfigRead.AddRows(table, ConfigRead.ReadConfigList<ImageData>("MLanguageImageConfig"), row => row.id, "多语言图片表");
        hasImages = true;
    }

    static bool CanReadTables()
    {
        if (ConfigRead.HasTables) return true;
        CLog.Error("Lang:配置文件AB资源为null");
        return false;
    }

    // The current language: the player's choice. Without one, the device's language if the build contains it, otherwise the default language

    const string ChosenLanguage = "ELangType";
    const int SimplifiedChinese = 1;

    /// <summary>The current language. Unlike <see cref="LangType"/>, it is also available before the module is created.</summary>
    public static ELangType LangTypeStatic
    {
        get;
        private set
        {
            field = value;
            Font.Language = LanguageTags.GetTag(value);
        }
    }
    public static ELangType DefaultLangStatic { get; private set; } = ELangType.EN;
    public static LocalELangLibrary LangLibraryStatic { get; private set; }
    /// <summary>
    /// Whether both the device's language and the chosen one are simplified Chinese. Once <see cref="CheckIsChinaPhone"/> has set it to false, it
    /// stays false.
    /// </summary>
    public static bool IsChinaPhone { get; private set; } = true;

    static LangModule() => App.Exited += () =>
        (LangTypeStatic, DefaultLangStatic, LangLibraryStatic, IsChinaPhone) = (default, ELangType.EN, default, true);

    public ELangType LangType
    {
        get => langType;
        set
        {
            if (value == langType) return;
            if (!Enum.IsDefined(value) || !LangLibraryStatic.HasFlag(GetLibraryFlag(value)))
            {
                CLog.LangLog("当前选择的语言，本地没有相应的语言库，即将使用默认语言");
                langType = DefaultLangStatic;
                return;
            }
            langType = LangTypeStatic = value;
            GameFrameEntry.GetModule<UIModule>().RefreshLang();
            Preferences.SetInt(ChosenLanguage, (int)value);
            Preferences.Save();
            CLog.LangLog($"主动设置语言={value}");
        }
    }

    /// <summary>Sets the languages that the build contains and its default language, and selects the current language from them.</summary>
    public void SetLocalLangLibrary(LocalELangLibrary library, ELangType standard)
    {
        (GlobalData.localELangLibrary, GlobalData.appDefaultLangType) = (library, standard);
        langType = GetAPPLangType(library, standard);
        CheckIsChinaPhone();
    }

    /// <summary>
    /// Selects the current language from those that the build contains. Can be called before the module is created, because the first scene
    /// shows texts already.
    /// </summary>
    public static ELangType GetAPPLangType(LocalELangLibrary library, ELangType standard)
    {
        if (AppSetting.PSetting is { } project && project.VerifyLangValue())
        {
            (library, standard) = (project.LangLibrary, project.DefaultLang);
            CLog.LangLog($"使用工程配置文件里面填写的语言设置：DefaultLang=[{standard}] LangLibrary=[{library}]");
        }
        (LangLibraryStatic, DefaultLangStatic) = (library, standard);
        LangTypeStatic = ReadChosenLanguage() ?? GetLanguageForDevice(library, standard);
        CLog.LangLog("APP语言环境为:" + LangTypeStatic);
        return LangTypeStatic;
    }

    /// <summary>Returns the language that the player has chosen, or null if there is none.</summary>
    static ELangType? ReadChosenLanguage()
    {
        const int None = -1;
        var chosen = Preferences.GetInt(ChosenLanguage, None);
        CLog.LangLog($"检查APP 是否主动设置过语言=[{chosen != None}]");
        if (chosen == None) return null;
        CLog.LangLog("APP主动设置的语言:" + chosen);
        if (Enum.IsDefined((ELangType)chosen)) return (ELangType)chosen;
        CLog.Warning($"没有编号为[{chosen}]的语言");
        return null;
    }

    static ELangType GetLanguageForDevice(LocalELangLibrary library, ELangType standard)
    {
        var code = AppInfoManager.Instance?.GetLocaleLanguageCode() ?? -1;
        CLog.LangLog("系统语言：" + code);
        var device = ConvertSdkLanguage(code);
        if (device == null || device == standard)
        {
            CLog.LangLog("不属于5大语言，使用默认语言：" + standard);
            return standard;
        }
        var bit = GetLibraryFlag(device.Value);
        if (library.HasFlag(bit)) return device.Value;
        Log.Info($"本地未配置{bit}语言库，准备回退到默认语言库--{standard}");
        if (code == SimplifiedChinese && library.HasFlag(LocalELangLibrary.ZH_TW))
        {
            Log.Info("本地配置繁体语言库，简体手机使用繁体语言库");
            standard = ELangType.ZH_TW;
        }
        CLog.LangLog($"本地版本库没有当前语言[{bit}]：回退到默认语言[{standard}]");
        return standard;
    }

    /// <summary>Updates and returns <see cref="IsChinaPhone"/>: whether the notices that are required in China must be shown.</summary>
    public static bool CheckIsChinaPhone()
    {
        var isSystem = AppInfoManager.Instance?.GetSystemLanguage() == SimplifiedChinese;
        var isChosen = LangTypeStatic == ELangType.ZH_CN;
        Log.Info("是否为简体地区：" + isSystem);
        Log.Info("是否为简体语言：" + isChosen);
        return IsChinaPhone &= isSystem && isChosen;
    }

    static LocalELangLibrary GetLibraryFlag(ELangType language) => (LocalELangLibrary)(1 << (int)language);

    /// <summary>Converts the SDK's number of a language. Returns null for unknown numbers.</summary>
    static ELangType? ConvertSdkLanguage(int code) => code switch
    {
        0 => ELangType.EN, 1 => ELangType.ZH_CN, 2 => ELangType.ZH_TW, 3 => ELangType.Fr, 4 => ELangType.It, 5 => ELangType.Ge,
        6 or 7 => ELangType.SP, 8 => ELangType.Nl, 9 => ELangType.RU, 10 => ELangType.KO, 11 => ELangType.JA, 12 => ELangType.Hu,
        13 => ELangType.Po, 14 => ELangType.AR, 15 => ELangType.Nb, 16 => ELangType.PL, 17 => ELangType.Tr, 19 => ELangType.Ro,
        22 => ELangType.In, 23 => ELangType.Vi, 25 => ELangType.Ma, 26 => ELangType.Th, 27 => ELangType.Sv, 28 => ELangType.Fi,
        29 => ELangType.Cs, _ => null,
    };
}
