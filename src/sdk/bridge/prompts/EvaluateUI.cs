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

    /// <summary>Whether the prompt is visible.</summary>
    internal static bool IsOpen => instance is { root: { IsAlive: true, IsActive: true } };

    /// <summary>Shows the review prompt. The first call in a run of the program determines the prompt's variant for all later calls.</summary>
    internal static void Show(string? pingjia, SceneObject? prompt, Action? closeCallback)
    {
        instance ??= new(pingjia);
        instance.Open(prompt);
        instance.closed = closeCallback;
        CountShownPrompt();
        instance.ReportAction("open" + GlobalData.ShowEvaluateUICount);
        UserDataPrefs.OnSave();
    }

    /// <summary>Dismisses the prompt when the back key is pressed. Returns false if the prompt isn't open, so that the key has its usual effect.</summary>
    internal static bool DismissIfOpen()
    {
        if (!IsOpen) return false;
        instance!.ReportAction("close");
        instance.Close();
        return true;
    }

    void Open(SceneObject? prompt)
    {
        if (root is { IsAlive: true }) root.SetActive(true);
        else BuildPrompt(prompt);
    }

    static void CountShownPrompt()
    {
        GlobalData.CheckNewDay();
        GlobalData.LastShowEvaluateUIDay = GlobalData.Day;
        GlobalData.ShowEvaluateUICount++;
        if (GlobalData.ShowEvaluateUICount >= MostShows) GlobalData.SetIsShowEvaluate(1);
    }

    /// <summary>Reports the player's action in the review prompt to analytics. The counter depends on the variant, and some variants have none.</summary>
    void ReportAction(string label)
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
    static void MarkAsAnswered()
    {
        GlobalData.SetIsShowEvaluate(1);
        UserDataPrefs.OnSave();
    }

    void Close()
    {
        root?.SetActive(false);
        closed?.Invoke();
    }

    /// <summary>Opens a page and closes the prompt. Closes it only after this frame, because the page appears in the next one.</summary>
    async void ReplaceWithPage(Action showPage)
    {
        showPage();
        await Wait.EndOfFrame(root);
        Close();
    }

    // The template contains three layouts, of which only that of the current variant is shown.

    const float PortraitWidth = 720, PortraitScale = 0.66f, LandscapeHeight = 950;

    readonly Dictionary<string, SceneObject?> parts = [];

    /// <summary>Prepares a copy of the prompt's template. If <paramref name="prompt"/> is null, copies the built-in template.</summary>
    void BuildPrompt(SceneObject? prompt)
    {
        var windows = GameFrameEntry.GetModule<UIModule>();
        var layer = windows._GetUINode(nameof(EUINode.UIMessage));
        root = prompt ?? Assets.Find<Template>("UI/EvaluateUI")?.Instantiate(layer);
        if (root == null)
        {
            CLog.Error("没有模板[UI/EvaluateUI]");
            return;
        }
        root.SetParent(layer);
        root.LocalScale = new(GetPromptScale(windows.canvas));
        root.RectTransform?.FillParent();

        parts.Clear();
        foreach (var info in root.Get<IUIoutlet>()?.OutletInfos ?? []) parts[info.Name] = info.Object as SceneObject;
        foreach (var layout in (string[])["Old", "New", "XunWenpingjia"]) SetPartVisible(layout, false);
        switch (mode)
        {
            case EvaluateMode.new2Point51: ShowQuestionLayout(); break;
            case EvaluateMode.old: ShowClassicLayout(); break;
            default: ShowStarsLayout(); break;
        }
    }

    static float GetPromptScale(SceneObject canvas)
    {
        if (canvas.Get<CanvasScaler>() is not { } scaler) return 1;
        if (AppSetting.IsPortrait) return scaler.Reference.X == PortraitWidth ? PortraitScale : 1;
        return Math.Min(1, canvas.RectTransform!.Height / LandscapeHeight);
    }

    void ShowQuestionLayout()
    {
        SetPartVisible("XunWenpingjia", true);
        SetTranslatedText("XwTitle", "EvaluateUI.xunwenTitle");
        BindButton("btnXwNo", Close, "EvaluateUI.xunwenNo");
        BindButton("btnXwGoEvaluate", () =>
        {
            MarkAsAnswered();
            ReplaceWithPage(AppUserManager.Instance!.ShowEvaluate);
        }, "EvaluateUI.xunwenYes");
    }

    void ShowClassicLayout()
    {
        SetPartVisible("Old", true);
        BindButton("btnGoEvaluate", () => Answer("like", AppUserManager.Instance!.ShowEvaluate));
        BindButton("btnUnLike", () => Answer("feedback", AppUserManager.Instance!.ShowFeedback));
        BindButton("btnWait", () =>
        {
            ReportAction("close");
            Close();
        });

        void Answer(string label, Action page)
        {
            ReportAction(label);
            MarkAsAnswered();
            ReplaceWithPage(page);
        }
    }

    void ShowStarsLayout()
    {
        SetPartVisible("New", true);
        SetTranslatedText("New_title", "EvaluateUI.Title");
        SetTranslatedText("New_Des", "EvaluateUI.Des");
        BindButton("NewBtnFasle", Close, "EvaluateUI.False");
        BindButton("NewBtnTrue", () => ReplaceWithPage(AppUserManager.Instance!.ShowFeedback), "EvaluateUI.True");
        BindButton("NewBtnNext", () =>
        {
            ReportAction("close");
            Close();
        }, "EvaluateUI.Ignore");
        foreach (var star in FindPart("NoChoise")?.GetAllInBranch<Button>(inactiveToo: true) ?? [])
            star.Clicked += () => OnStarsChosen(Util.GetInt(star.Object.Name));
        SetFeedbackQuestionVisible(false);
    }

    /// <summary>Handles the player's rating. Few stars lead to the question whether the player wants to send feedback.</summary>
    void OnStarsChosen(int stars)
    {
        MarkAsAnswered();
        ReportAction("click" + stars);
        if (stars >= StarsForStore)
        {
            ReplaceWithPage(AppUserManager.Instance!.ShowEvaluate);
            return;
        }
        var chosen = FindPart("Choise")?.GetAllInBranch<Image>(inactiveToo: true) ?? [];
        for (var i = 0; i < chosen.Count; i++) chosen[i].Object.SetActive(i < stars);
        SetFeedbackQuestionVisible(true);
    }

    void SetFeedbackQuestionVisible(bool asks)
    {
        foreach (var name in (string[])["Choise", "NewBtnTrue", "NewBtnFasle"]) SetPartVisible(name, asks);
        SetPartVisible("NewBtnNext", !asks);
    }

    SceneObject? FindPart(string name)
    {
        if (!parts.TryGetValue(name, out var part)) CLog.Error($"评价界面未找到[{name}]，请在Outlet中设置");
        return part;
    }

    void SetPartVisible(string name, bool visible) => FindPart(name)?.SetActive(visible);

    void SetTranslatedText(string name, string key)
    {
        if (FindPart(name)?.GetInDescendants<Label>(inactiveToo: true) is { } label) label.Text = GameFrameWorkLang.Get(key);
    }

    void BindButton(string name, Action click, string? key = null)
    {
        FindPart(name)?.Get<Button>()?.AddClick(click);
        if (key != null) SetTranslatedText(name, key);
    }
}
