namespace GameCollection;

/// <summary>
/// Shows a text of the running game in its current language. The text can contain tags for colours and sizes. Only templates of other games
/// contain this component.
/// </summary>
public sealed class RichLangText : LangTextBase
{
    protected override string GetTextForKey(string key) => GameFrameEntry.GetModule<LangModule>().Get(key);
}
