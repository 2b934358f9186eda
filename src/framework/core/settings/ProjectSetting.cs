namespace GameFramework;

/// <summary>The content of the file "ProjectSetting.json": the build's default language and the languages that it contains.</summary>
public sealed class ProjectSetting
{
    /// <summary>The unchecked numbers from the file. langLibrary: one bit per language. defaultLang: an <see cref="ELangType"/>.</summary>
    public int langLibrary, defaultLang;

    /// <summary>The default language. Only valid after <see cref="VerifyLangValue"/> has returned true.</summary>
    public ELangType DefaultLang { get; private set; }
    public LocalELangLibrary LangLibrary { get; private set; }

    public bool VerifyLangValue()
    {
        if (defaultLang is < 0 or > (int)ELangType.In)
        {
            CLog.Log("DefaultLang格式错误");
            return false;
        }
        // One bit for each of 15 languages. All of them together are only valid as -1.
        if (langLibrary is 0 or < -1 or >= (1 << 15) - 1)
        {
            CLog.Log("LangLibrary格式错误" + langLibrary);
            return false;
        }
        DefaultLang = (ELangType)defaultLang;
        LangLibrary = (LocalELangLibrary)langLibrary;
        return true;
    }
}
