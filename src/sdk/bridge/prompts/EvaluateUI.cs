namespace KVNSDK;

/// <summary>
/// Asks the player to rate the game: happy ones go to the store, the others may say what they miss. There is
/// one in a run; closed, it is only hidden, and comes back as it was left.
/// </summary>
public sealed partial class EvaluateUI
{
    const int MostShows = AppUserManager.MaxShowEvaluateCount;

    static EvaluateUI? instance;

    readonly EvaluateMode mode;
    SceneObject? root;
    Action? closed;

    static EvaluateUI() => Game.Ended += () => instance = null;

    EvaluateUI(string? pingjia) => mode = pingjia switch
    {
        SdkDefine.EvaluateDefine.EvaluateType0 => EvaluateMode.Close,
        SdkDefine.EvaluateDefine.EvaluateType1 => EvaluateMode.old,
        SdkDefine.EvaluateDefine.EvaluateType2p1 => EvaluateMode.new2Point1,
        SdkDefine.EvaluateDefine.EvaluateType2p4 => EvaluateMode.new2Point4,
        SdkDefine.EvaluateDefine.EvaluateType2p51 => EvaluateMode.new2Point51,
        _ => EvaluateMode.new2Point5,
    };

    int StarsForStore => mode switch { EvaluateMode.new2Point5 => 5, EvaluateMode.new2Point1 => 1, _ => 4 };

    /// <summary>The first prompt of a run decides the mode for all.</summary>
    internal static void Show(string? pingjia, SceneObject? template, Action? closeCallback)
    {
        instance ??= new(pingjia);
        instance.Open(template);
        instance.closed = closeCallback;
        CountShow();
        instance.Report("open" + GlobalData.ShowEvaluateUICount);
        UserDataPrefs.OnSave();
    }

    void Open(SceneObject? template)
    {
        if (root is { IsAlive: true }) root.SetActive(true);
        else Build(template);
    }

    static void CountShow()
    {
        GlobalData.CheckNewDay();
        GlobalData.LastShowEvaluateUIDay = GlobalData.Day;
        if (++GlobalData.ShowEvaluateUICount >= MostShows) GlobalData.SetIsShowEvaluate(1);
    }

    /// <summary>Two of the layouts are counted, each under its own name.</summary>
    void Report(string label)
    {
        var id = mode switch
        {
            EvaluateMode.old => "pingjia",
            EvaluateMode.new2Point4 or EvaluateMode.new2Point5 or EvaluateMode.new2Point1 => "xingpinjia",
            _ => null,
        };
        if (id != null) ReportManager.Instance!.ReportEvent(id, label, 0);
    }

    /// <summary>The player has answered and isn't asked again.</summary>
    static void SetRated()
    {
        GlobalData.SetIsShowEvaluate(1);
        UserDataPrefs.OnSave();
    }

    void Close()
    {
        root?.SetActive(false);
        closed?.Invoke();
    }
}
