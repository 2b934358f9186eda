namespace GameFramework;

/// <summary>A text that the player sees, by its key. Tables hold these where they name something.</summary>
public sealed class Lang
{
    [Names<LangData>] public string key = "";

    public Lang() { }
    public Lang(string key) => this.key = key;

    /// <summary>In the current language.</summary>
    public string Value => GameFrameEntry.GetModule<LangModule>().Get(key);
    [KnownOutside] public string GetValue(ELangType language) => GameFrameEntry.GetModule<LangModule>().Get(key, language);
}
