namespace GameFramework;

/// <summary>A key of the language table. Tables use this type for texts that the player sees, such as names.</summary>
public sealed class Lang
{
    [Names<LangData>] public string key = "";

    public Lang() { }
    public Lang(string key) => this.key = key;

    /// <summary>The text in the current language.</summary>
    public string Value => GameFrameEntry.GetModule<LangModule>().Get(key);
    [KnownOutside] public string GetValue(ELangType language) => GameFrameEntry.GetModule<LangModule>().Get(key, language);
}
