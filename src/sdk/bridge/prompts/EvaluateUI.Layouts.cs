/*
 * Builds the review prompt and connects the buttons of the layout that mode selects. Build fills
 * the parts table first, because Show, SetText and Bind find their targets there, then hides all
 * layouts and lets AskFirst, Classic or Stars reveal one. The click handlers report the action,
 * record the answer, open a page through AppUserManager and close the prompt, each doing only the
 * steps that fit its button.
 */
namespace KVNSDK;

// The three layouts that one template holds.
public sealed partial class EvaluateUI
{
    const float PortraitWidth = 720, PortraitScale = 0.66f, LandscapeHeight = 950;

    /// <summary>
    /// A value is null if the outlet's object isn't a SceneObject. Part then returns null without
    /// logging, unlike for a name that is missing.
    /// </summary>
    readonly Dictionary<string, SceneObject?> parts = [];

    void Build(SceneObject? template)
    {
        var windows = GameFrameEntry.GetModule<UIModule>();
        var layer = windows._GetUINode(nameof(EUINode.UIMessage));
        // An object supplied by the caller is used itself, not copied; only the built-in template
        // is instantiated.
        root = template ?? Assets.Find<Template>("UI/EvaluateUI")?.Instantiate(layer);
        if (root == null)
        {
            CLog.Error("没有模板[UI/EvaluateUI]");
            return;
        }
        root.SetParent(layer);
        root.LocalScale = new(ScaleFor(windows.canvas));
        root.Area?.Fill();

        parts.Clear();
        // If two outlets share a name, the later one wins.
        foreach (var info in root.Get<IUIoutlet>()?.OutletInfos ?? []) parts[info.Name] = info.Object as SceneObject;
        foreach (var layout in (string[])["Old", "New", "XunWenpingjia"]) Show(layout, false);
        switch (mode)
        {
            case EvaluateMode.new2Point51: AskFirst(); break;
            case EvaluateMode.old: Classic(); break;
            // Every mode without its own case gets the stars, even Close.
            default: Stars(); break;
        }
    }

    /// <summary>
    /// In portrait the scale is 0.66 for a reference width of exactly 720, otherwise 1. In
    /// landscape it only ever shrinks: a canvas height of 760 gives 760 / 950 = 0.8, while 1080 is
    /// capped at 1.
    /// </summary>
    static float ScaleFor(SceneObject canvas)
    {
        if (canvas.Get<CanvasScaler>() is not { } scaler) return 1;
        if (AppSetting.IsPortrait) return scaler.Reference.X == PortraitWidth ? PortraitScale : 1;
        return Math.Min(1, canvas.Area!.Height / LandscapeHeight);
    }

    /// <summary>
    /// Only the yes button calls SetRated. Declining just closes the prompt and leaves the question
    /// unanswered.
    /// </summary>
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

        // Praise and complaint both count as an answer, whereas btnWait closes without calling
        // SetRated.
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
        // The rating comes from the name of the star's object, so renaming stars in the template
        // changes what they count for. Inactive stars are connected too.
        foreach (var star in Part("NoChoise")?.GetAllBelow<Button>(inactiveToo: true) ?? []) star.Clicked += () => Choose(Util.IntOf(star.Object.Name));
        AskFeedback(false);
    }

    /// <summary>Few stars lead to the question whether the player wants to say why.</summary>
    void Choose(int stars)
    {
        SetRated();
        Report("click" + stars);
        // In mode new2Point5 the limit is 5: five stars open the review page, while four light the
        // first four images and ask for feedback. In new2Point1 the limit is 1, so a single star
        // is enough.
        if (stars >= StarsForStore)
        {
            AppUserManager.Instance!.ShowEvaluate();
            Close();
            return;
        }
        var chosen = Part("Choise")?.GetAllBelow<Image>(inactiveToo: true) ?? [];
        for (var i = 0; i < chosen.Count; i++) chosen[i].Object.SetActive(i < stars);
        AskFeedback(true);
    }

    /// <summary>
    /// The skip button and the feedback question exclude each other, so the player sees one or the
    /// other.
    /// </summary>
    void AskFeedback(bool asks)
    {
        foreach (var name in (string[])["Choise", "NewBtnTrue", "NewBtnFasle"]) Show(name, asks);
        Show("NewBtnNext", !asks);
    }

    /// <summary>
    /// Logs an unknown name and returns null, so callers skip that part and the rest of the layout
    /// still works.
    /// </summary>
    SceneObject? Part(string name)
    {
        if (!parts.TryGetValue(name, out var part)) CLog.Error($"评价界面未找到[{name}]，请在Outlet中设置");
        return part;
    }

    void Show(string name, bool visible) => Part(name)?.SetActive(visible);

    void SetText(string name, string key)
    {
        if (Part(name)?.GetBelow<Label>(inactiveToo: true) is { } label) label.Text = GameFrameWorkLang.Get(key);
    }

    /// <summary>
    /// Without a key the button keeps the text of the template.
    /// </summary>
    void Bind(string name, Action click, string? key = null)
    {
        Part(name)?.Get<Button>()?.AddClick(click);
        if (key != null) SetText(name, key);
    }
}
