/*
 * Stores the language choice in GlobalData and detects nothing itself: the queries here return a
 * constant or the caller's fallback.
 */
namespace GameFramework;

/// <summary>The language of the program, and its texts by key.</summary>
public sealed partial class LangModule : GameFrameModule
{
    public override int Priority => ModulePriority.LangModule;
    /// <summary>
    /// Ignores args and finishes within the call, as nothing is loaded.
    /// </summary>
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() { }

    /// <summary>
    /// Ignores library, so the result is whatever the caller passes as otherwise.
    /// </summary>
    public static ELangType GetAPPLangType(LocalELangLibrary library, ELangType otherwise) => otherwise;

    public void SetLocalLangLibrary(LocalELangLibrary library, ELangType otherwise) =>
        (GlobalData.localELangLibrary, GlobalData.appDefaultLangType) = (library, otherwise);

    public static bool CheckIsChinaPhone() => false;
}
