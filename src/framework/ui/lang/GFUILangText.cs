namespace GameFramework;

/// <summary>A text of the framework itself; it needs no game.</summary>
public sealed class GFUILangText : LangTextBase
{
    protected override string Read(string key) => GameFrameWorkLang.Get(key);
}
