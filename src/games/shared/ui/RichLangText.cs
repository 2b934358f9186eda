namespace GameCollection;

/// <summary>A text of the running game with marks for colours and sizes.</summary>
public sealed class RichLangText : LangTextBase
{
    protected override string ReadText(string key) => GameFrameEntry.GetModule<LangModule>().Get(key);
}
