namespace GameFramework;

/// <summary>Shows a text of the running game in the current language.</summary>
public sealed class UILangText : LangTextBase
{
    protected override string GetTextForKey(string key) => GameFrameEntry.GetModule<LangModule>().Get(key);
}
