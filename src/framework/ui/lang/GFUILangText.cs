namespace GameFramework;

/// <summary>Shows a text of the framework in the current language. Works before any game is loaded.</summary>
public sealed class GFUILangText : LangTextBase
{
    protected override string GetTextForKey(string key) => GameFrameWorkLang.Get(key);
}
