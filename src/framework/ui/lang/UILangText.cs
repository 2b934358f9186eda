namespace GameFramework;

/// <summary>A text of the running game.</summary>
public sealed class UILangText : LangTextBase
{
    protected override string Read(string key) => GameFrameEntry.GetModule<LangModule>().Get(key);
}
