/*
 * Opens the other pages and keeps the message line that they write to. InitializeComponent stores
 * the label in a static field, so pages can call ShowMessage without a reference to this one, but
 * only after it has run. OpenLater connects the buttons and tabs.
 */
namespace Gallery;

/// <summary>Home page of the gallery, with a button for each other page. A label at its top shows what happened last.</summary>
public sealed class HomeUI : BaseUI
{
    static Label? happened;

    public HomeUI() => (UINode, OpenAnim) = (EUINode.UIMain, EUIAnim.FadeIn);

    /// <summary>
    /// Gives an empty text while there is no label yet, whereas ShowMessage requires one.
    /// </summary>
    public static string Happened => happened?.Text ?? "";
    public static void ShowMessage(string what) => happened!.Text = what;

    protected override void InitializeComponent() => happened = Get<Label>("happened");

    protected override void OpenLater()
    {
        Open<ButtonsUI>("btnButtons");
        Open<ControlsUI>("btnControls");
        Open<TextsUI>("btnTexts");
        Open<LevelsUI>("btnLevels");
        Open<CoinsUI>("btnCoins");
        Open<LayersUI>("btnLayers");
        Open<MotionUI>("btnMotion");
        Open<PagesUI>("btnPages");
        Open<ServicesUI>("btnServices");
        Get<Button>("btnAsk").AddClick(Ask);
        Get<Button>("btnWait").AddClick(Wait);
        Get<Button>("btnLanguage").AddClick(() =>
        {
            var languages = GameFrameEntry.GetModule<LangModule>();
            // English changes to Chinese, and any other language to English.
            languages.LangType = languages.LangType == ELangType.EN ? ELangType.ZH_CN : ELangType.EN;
        });
        // Choosing a tab also turns the previous one off. The test of `on` keeps that one from
        // being reported.
        foreach (var tab in Get("tabs").GetAllInBranch<Toggle>())
            tab.AddChange((on, chosen) => { if (on) ShowMessage(chosen.Object.Name); });
    }

    void Open<T>(string button) where T : BaseUI, new() => Get<Button>(button).AddClick(() => Module.Show<T>());

    static void Ask()
    {
        // The question is looked up at the click, so it follows the language chosen by then.
        var texts = GameFrameEntry.GetModule<LangModule>();
        ConfirmTips.ShowConfirm(texts.Get("Gallery.Question"), () => ShowMessage("Yes"), () => ShowMessage("No"));
    }

    static void Wait()
    {
        ConfirmTips.ShowLoadingUI();
        // Wait returns at once, and the scheduler closes the loading window later.
        Scheduler.RunAfter(2, ConfirmTips.CloseLoadingUI);
    }
}
