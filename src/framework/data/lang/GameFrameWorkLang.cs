namespace GameFramework;

/// <summary>The texts of framework and SDK, whatever game runs and before any does.</summary>
public sealed partial class GameFrameWorkLang
{
    const string Table = "Config/GFLanguageConfig";

    static GameFrameWorkLang? instance;

    readonly Dictionary<string, GFLanguageConfig> texts = [];

    static GameFrameWorkLang() => Game.Ended += () => instance = null;

    GameFrameWorkLang()
    {
        if (PlainJson.TryRead<List<GFLanguageConfig>>(Assets.Find<TextAsset>(Table)?.Text, out var rows)) ConfigRead.AddRows(texts, rows, row => row.id, "GFLanguageConfig");
        else CLog.Error("GFLanguageConfig配置文件不存在");
    }

    public static GameFrameWorkLang Instance => instance ??= new();

    /// <summary>In the current language, with real line breaks; the key itself where there is no text.</summary>
    public static string Get(string? key) => Get(key, LangModule.LangTypeStatic).Replace("\\n", "\n");

    public static string Get(string? key, ELangType language) =>
        key == null ? "" : Instance.texts.TryGetValue(key, out var row) ? row.Of(language) ?? row.EN ?? "" : key;
}
