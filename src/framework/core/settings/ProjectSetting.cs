namespace GameFramework;

/// <summary>The file "ProjectSetting.json" beside the packages: the default language and those carried.</summary>
public sealed class ProjectSetting
{
    /// <summary>The numbers as they stand in the file.</summary>
    public int langLibrary, defaultLang;

    /// <summary>Valid after <see cref="VerifyLangValue"/> said so.</summary>
    public ELangType DefaultLang { get; private set; }
    public LocalELangLibrary LangLibrary { get; private set; }

    public bool VerifyLangValue()
    {
        if (defaultLang is < 0 or > (int)ELangType.In)
        {
            CLog.Log("DefaultLang格式错误");
            return false;
        }
        if (langLibrary == 0 || (uint)langLibrary + 1 >= 1 << 15)
        {
            CLog.Log("LangLibrary格式错误" + langLibrary);
            return false;
        }
        DefaultLang = (ELangType)defaultLang;
        LangLibrary = (LocalELangLibrary)langLibrary;
        return true;
    }
}
