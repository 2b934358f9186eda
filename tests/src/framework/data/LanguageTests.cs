/*
 * Tests how the language is chosen, stored and used to look up texts. Each test runs a headless
 * game on a temporary folder, and Open gives the language module a small package with a text table
 * and an image table. The system's language and the table package are static state, so tests set
 * them before they create or query the module. Built-in texts are looked up separately and need no
 * such package.
 */
using System.Globalization;
using Tests.Packages;

namespace Tests.Framework.Data;

public class LanguageTests : IDisposable
{
    const LocalELangLibrary Carried = LocalELangLibrary.ZH_CN | LocalELangLibrary.EN;

    readonly TemporaryFolder folder = new();
    /// <summary>
    /// Static and changed by the tests, so Dispose restores it.
    /// </summary>
    readonly CultureInfo system = App.SystemLanguage;
    HeadlessGame game;

    public LanguageTests() => game = Start();

    public void Dispose()
    {
        game.Dispose();
        App.SystemLanguage = system;
        folder.Dispose();
    }

    HeadlessGame Start()
    {
        var started = new HeadlessGame(new() { DataFolder = folder.Path });
        KVNSDKManager.InitSDK();
        return started;
    }

    /// <summary>
    /// The tables must be in place before the module is initialized. English is the fallback if the
    /// library lacks the system's language.
    /// </summary>
    static LangModule Open(string rows, LocalELangLibrary library = Carried)
    {
        ConfigRead.configRes = new()
        {
            MyAssetBundle = new PackageWriter().Add("LanguageConfig.json", rows)
                .Add("MLanguageImageConfig.json", """[{"id":"logo","en":["Common","logo_en"]}]""").Open(),
        };
        var module = GameFrameEntry.GetModule<LangModule>();
        GameFrameEntry.Initialize(module);
        module.SetLocalLangLibrary(library, ELangType.EN);
        return module;
    }

    /// <summary>
    /// Swahili isn't carried and falls back to English. Simplified Chinese takes traditional
    /// Chinese if only that is carried, and English if neither is.
    /// </summary>
    [Theory]
    [InlineData("zh-CN", Carried, ELangType.ZH_CN)]
    [InlineData("en-GB", Carried, ELangType.EN)]
    [InlineData("sw-KE", Carried, ELangType.EN)]
    [InlineData("zh-CN", LocalELangLibrary.ZH_TW | LocalELangLibrary.EN, ELangType.ZH_TW)]
    [InlineData("zh-CN", LocalELangLibrary.EN, ELangType.EN)]
    public void The_first_start_follows_the_systems_language(string culture, LocalELangLibrary library, ELangType expected)
    {
        App.SystemLanguage = CultureInfo.GetCultureInfo(culture);
        Assert.Equal(expected, LangModule.GetAPPLangType(library, ELangType.EN));
        // GetAPPLangType also stores its result as the current language.
        Assert.Equal(expected, LangModule.LangTypeStatic);
    }

    [Fact]
    public void The_players_choice_survives_a_restart()
    {
        // An English system would choose EN by itself, so ZH_CN after the restart can come only
        // from the stored choice.
        App.SystemLanguage = CultureInfo.GetCultureInfo("en-GB");
        var module = Open("[]");
        // Korean isn't in the library, so this assignment is ignored.
        module.LangType = ELangType.KO;
        Assert.Equal(ELangType.EN, module.LangType);
        module.LangType = ELangType.ZH_CN;
        game.Dispose();
        game = Start();
        Assert.Equal(ELangType.ZH_CN, Open("[]").LangType);
    }

    [Fact]
    public void Texts_are_found_by_key_in_the_current_language()
    {
        App.SystemLanguage = CultureInfo.GetCultureInfo("en-GB");
        // The JSON text contains an escaped backslash before the n, which Get turns into a line
        // break. Of two rows with the same id, the first one counts.
        var module = Open("""[{"id":"hello","zh_cn":"你好","en":"Hello\\n{0}"},{"id":"hello","en":"twice"},{"id":"broken","en":"{0"}]""");
        Assert.Equal("Hello\n{0}", module.Get("hello"));
        Assert.Equal("Hello\nAnna", module.GetFormat("hello", "Anna"));
        Assert.Equal("你好", new Lang("hello").GetValue(ELangType.ZH_CN));
        // A known key without a Japanese text gives an empty string. The language number 25 and an
        // unknown key give the key itself, and null gives an empty string.
        Assert.Equal(("", "hello", "none", ""), (module.Get("hello", ELangType.JA), module.Get("hello", (ELangType)25), module.Get("none"), module.Get(null)));
        // A broken placeholder returns the text unformatted instead of throwing.
        Assert.Equal("{0", module.GetFormat("broken", 1));
        Assert.Equal(["Common", "logo_en"], module.GetImageData("logo"));
        Assert.Equal(["", ""], module.GetImageData("logo", ELangType.ZH_CN));
    }

    [Fact]
    public void A_language_table_that_is_loaded_later_is_used()
    {
        var module = Open("""[{"id":"hello","en":"Hello"}]""");
        var tables = ConfigRead.configRes;
        // Without tables the key is returned. This miss must not be remembered, or the later table
        // would have no effect.
        ConfigRead.configRes = null;
        Assert.Equal("hello", module.Get("hello"));
        ConfigRead.configRes = tables;
        Assert.Equal("Hello", module.Get("hello", ELangType.EN));
    }

    [Fact]
    public void Built_in_texts_are_available_without_a_game()
    {
        App.SystemLanguage = CultureInfo.GetCultureInfo("zh-CN");
        LangModule.GetAPPLangType(Carried, ELangType.EN);
        Assert.Equal("确认", GameFrameWorkLang.Get(GameFrameWorkLang.GameFrameWorkLangKey.True));
        Assert.Equal("保存失败，请检查设备的剩余空间", GameFrameWorkLang.Get("GF.SaveDataError"));
        Assert.Equal(("none", ""), (GameFrameWorkLang.Get("none"), GameFrameWorkLang.Get((string?)null)));
        // There is no Thai text, so the English one is used.
        Assert.Equal("Later", GameFrameWorkLang.Get("EvaluateUI.Ignore", ELangType.Th));
    }

    [Fact]
    public void Every_built_in_text_exists_in_all_languages_of_the_build()
    {
        foreach (var row in PlainJson.Read<List<GFLanguageConfig>>(Assets.Find<TextAsset>("Config/GFLanguageConfig")!.Text)!)
            Assert.False(string.IsNullOrWhiteSpace(row.ZH_CN) || string.IsNullOrWhiteSpace(row.EN), row.id);
    }
}
