using System.Globalization;

namespace GameFramework;

/// <summary>
/// The current language, and the texts and pictures of the running game in it. Its tables are read when
/// the first text is asked for.
/// </summary>
public sealed partial class LangModule : GameFrameModule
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

    /// <summary>The text of a key; the key itself where there is none.</summary>
    public string Get(string? key, ELangType language)
    {
        if (texts != null) LoadTexts(texts);
        if (texts == null) ReportManager.Instance?.Reportclient_error(1003, "多语言集合为空");
        else if (key != null && texts.TryGetValue(key, out var row))
        {
            if (row == null) ReportManager.Instance?.Reportclient_error(1004, $"多语言配置为空，当前语种{language}");
            else if (Enum.IsDefined(language)) return row.Of(language) ?? "";
        }
        return key ?? "";
    }

    /// <summary>In the current language, with real line breaks.</summary>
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

    /// <summary>The names of atlas and sprite; both empty where there is no such picture.</summary>
    public string[] GetImageData(string? key) => GetImageData(key, LangType);

    public string[] GetImageData(string? key, ELangType language)
    {
        if (images != null) LoadImages(images);
        return key != null && images?.GetValueOrDefault(key)?.Of(language) is { Length: > 1 } image ? image : noImage;
    }

    /// <summary>Takes the place of the game's own table.</summary>
    public void SetLangData(Dictionary<string, LangData>? table)
    {
        texts = table ?? texts;
        hasTexts = true;
    }

    public void SetImageData(Dictionary<string, ImageData> table) => (images, hasImages) = (table, true);

    void LoadTexts(Dictionary<string, LangData> table)
    {
        if (hasTexts || !MayLoad()) return;
        CLog.LangLog("Lang:设置多语言数据");
        ConfigRead.AddRows(table, ConfigRead.ReadConfigList<LangData>("LanguageConfig"), row => row.id, "语言表");
        hasTexts = true;
    }

    void LoadImages(Dictionary<string, ImageData> table)
    {
        if (hasImages || !MayLoad()) return;
        CLog.LangLog("Lang:设置多语言数据图片");
        ConfigRead.AddRows(table, ConfigRead.ReadConfigList<ImageData>("MLanguageImageConfig"), row => row.id, "多语言图片表");
        hasImages = true;
    }

    static bool MayLoad()
    {
        if (ConfigRead.HasTables) return true;
        CLog.Error("Lang:配置文件AB资源为null");
        return false;
    }
}
