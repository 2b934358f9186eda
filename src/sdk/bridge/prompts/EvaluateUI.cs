namespace KVNSDK;

/// <summary>
/// The prompt that asks players to rate the game. A good rating leads to the store, a bad one to the feedback page. There is only one
/// prompt per run of the program. Closing only hides it, so it reappears in the same state.
/// </summary>
public sealed class EvaluateUI
{
    const int MostShows = AppUserManager.MaxShowEvaluateCount;

    static EvaluateUI? instance;

    readonly EvaluateMode mode;
    SceneObject? root;
    Action? closed;

    static EvaluateUI() => App.Exited += () => instance = null;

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

    /// <summary>Shows the prompt. Its first call in a run decides the variant for all later ones.</summary>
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

    /// <summary>Counts an event of the prompt in analytics. The variants have different counters, and some have none.</summary>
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

    /// <summary>Remembers that the player has answered, so that the prompt doesn't appear again.</summary>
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

    // The template contains three layouts, of which only that of the current variant is shown.

    const float PortraitWidth = 720, PortraitScale = 0.66f, LandscapeHeight = 950;

    readonly Dictionary<string, SceneObject?> parts = [];

    void Build(SceneObject? template)
    {
        var windows = GameFrameEntry.GetModule<UIModule>();
        var layer = windows._GetUINode(nameof(EUINode.UIMessage));
        root = template ?? Assets.Find<Template>("UI/EvaluateUI")?.Instantiate(layer);
        if (root == null)
        {
            CLog.Error("没有模板[UI/EvaluateUI]");
            return;
        }
        root.SetParent(layer);
        root.LocalScale = new(ScaleFor(windows.canvas));
        root.RectTransform?.Fill();

        parts.Clear();
        foreach (var info in root.Get<IUIoutlet>()?.OutletInfos ?? []) parts[info.Name] = info.Object as SceneObject;
        foreach (var layout in (string[])["Old", "New", "XunWenpingjia"]) Show(layout, false);
        switch (mode)
        {
            case EvaluateMode.new2Point51: AskFirst(); break;
            case EvaluateMode.old: Classic(); break;
            default: Stars(); break;
        }
    }

    static float ScaleFor(SceneObject canvas)
    {
        if (canvas.Get<CanvasScaler>() is not { } scaler) return 1;
        if (AppSetting.IsPortrait) return scaler.Reference.X == PortraitWidth ? PortraitScale : 1;
        return Math.Min(1, canvas.RectTransform!.Height / LandscapeHeight);
    }

    void AskFirst()
    {
        Show("XunWenpingjia", true);
        SetText("XwTitle", "EvaluateUI.xunwenTitle");
        Bind("btnXwNo", Close, "EvaluateUI.xunwenNo");
        Bind("btnXwGoEvaluate", () =>
        {
            SetRated();
            AppUserManager.Instance!.ShowEvaluate();
            Close();
        }, "EvaluateUI.xunwenYes");
    }

    void Classic()
    {
        Show("Old", true);
        Bind("btnGoEvaluate", () => Answer("like", AppUserManager.Instance!.ShowEvaluate));
        Bind("btnUnLike", () => Answer("feedback", AppUserManager.Instance!.ShowFeedback));
        Bind("btnWait", () =>
        {
            Report("close");
            Close();
        });

        void Answer(string label, Action page)
        {
            Report(label);
            page();
            SetRated();
            Close();
        }
    }

    void Stars()
    {
        Show("New", true);
        SetText("New_title", "EvaluateUI.Title");
        SetText("New_Des", "EvaluateUI.Des");
        Bind("NewBtnFasle", Close, "EvaluateUI.False");
        Bind("NewBtnTrue", () =>
        {
            AppUserManager.Instance!.ShowFeedback();
            Close();
        }, "EvaluateUI.True");
        Bind("NewBtnNext", () =>
        {
            Report("close");
            Close();
        }, "EvaluateUI.Ignore");
        foreach (var star in Part("NoChoise")?.GetAllInDescendants<Button>(inactiveToo: true) ?? []) star.Clicked += () => Choose(Util.IntOf(star.Object.Name));
        AskFeedback(false);
    }

    /// <summary>Handles the player's rating. Few stars lead to the question whether the player wants to send feedback.</summary>
    void Choose(int stars)
    {
        SetRated();
        Report("click" + stars);
        if (stars >= StarsForStore)
        {
            AppUserManager.Instance!.ShowEvaluate();
            Close();
            return;
        }
        var chosen = Part("Choise")?.GetAllInDescendants<Image>(inactiveToo: true) ?? [];
        for (var i = 0; i < chosen.Count; i++) chosen[i].Object.SetActive(i < stars);
        AskFeedback(true);
    }

    void AskFeedback(bool asks)
    {
        foreach (var name in (string[])["Choise", "NewBtnTrue", "NewBtnFasle"]) Show(name, asks);
        Show("NewBtnNext", !asks);
    }

    SceneObject? Part(string name)
    {
        if (!parts.TryGetValue(name, out var part)) CLog.Error($"评价界面未找到[{name}]，请在Outlet中设置");
        return part;
    }

    void Show(string name, bool visible) => Part(name)?.SetActive(visible);

    void SetText(string name, string key)
    {
        if (Part(name)?.GetInDescendants<Label>(inactiveToo: true) is { } label) label.Text = GameFrameWorkLang.Get(key);
    }

    void Bind(string name, Action click, string? key = null)
    {
        Part(name)?.Get<Button>()?.AddClick(click);
        if (key != null) SetText(name, key);
    }
}
