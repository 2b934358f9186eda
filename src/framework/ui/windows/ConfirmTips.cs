/*
 * Shows a question with one or two buttons, and a loading indicator, each copied from a template
 * on first use and then reused. The static ShowConfirm overloads look up the button texts and go
 * through Dialog, which creates the single instance and rebuilds the question dialog if its object
 * is gone. ShowQuestion then sets the texts and the visible buttons. A press runs the callback
 * stored for that button and hides the dialog, unless the callback has asked another question.
 */
namespace GameFramework;

using static GameFrameWorkLang;

/// <summary>
/// The framework's own question dialog and loading indicator. They work before any game is loaded, and aren't managed as windows. A
/// new question replaces the previous one.
/// </summary>
public sealed class ConfirmTips
{
    static ConfirmTips? instance;

    /// <summary>
    /// These objects can be destroyed while the instance lives on, so IsAlive is checked before
    /// they are reused.
    /// </summary>
    SceneObject? confirmObject, loadingObject;
    Label? contentText;
    Button? btnTrue, btnFalse, btnReconnect;
    /// <summary>
    /// The click handlers read these fields at the moment of the press, so a new question only has
    /// to overwrite them.
    /// </summary>
    Action? onTrue, onFalse, onReconnect;
    /// <summary>Number of questions that were asked so far.</summary>
    int questionCount;

    static ConfirmTips() => App.Exited += () => instance = null;

    ConfirmTips() { }

    public static void ShowConfirm(string content, Action? onTrue, Action? onFalse) =>
        ShowConfirm(content, onTrue, GameFrameWorkLangKey.True, GameFrameWorkLangKey.Fasle, onFalse);
    public static void ShowConfirm(string content, Action? onTrue, GameFrameWorkLangKey trueKey, GameFrameWorkLangKey falseKey, Action? onFalse) =>
        Dialog.ShowTwoButtons(content, onTrue, onFalse, Get(trueKey), Get(falseKey));
    [KnownOutside] public static void ShowConfirm(string content, Action? onTrue, string trueKey, string falseKey, Action? onFalse) =>
        Dialog.ShowTwoButtons(content, onTrue, onFalse, GetGameText(trueKey), GetGameText(falseKey));
    [KnownOutside]
    public static void ShowConfirm(string content, GameFrameWorkLangKey key, Action? callback) => Dialog.ShowOneButton(content, Get(key), callback);
    [KnownOutside] public static void ShowConfirm(string content, string key, Action? callback) => Dialog.ShowOneButton(content, GetGameText(key), callback);

    static string GetGameText(string key) => GameFrameEntry.GetModule<LangModule>().Get(key);

    [KnownOutside] public static void CloseConfirm()
    {
        // Reads the field instead of Dialog, because closing must not build a dialog. Neither
        // answer's callback runs.
        if (instance?.confirmObject is not { IsAlive: true } dialog) return;
        (instance.onTrue, instance.onFalse) = (null, null);
        dialog.SetActive(false);
    }

    public static void ShowLoadingUI()
    {
        instance ??= new();
        if (instance.loadingObject is not { IsAlive: true }) instance.loadingObject = CreateFromTemplate("UI/LoadingUI");
        ShowInFront(instance.loadingObject);
    }

    public static void CloseLoadingUI() => instance?.loadingObject?.SetActive(false);

    static ConfirmTips Dialog
    {
        get
        {
            instance ??= new();
            if (instance.confirmObject is not { IsAlive: true }) instance.BuildConfirmUI();
            return instance;
        }
    }

    void ShowTwoButtons(string content, Action? whenTrue, Action? whenFalse, string trueText, string falseText)
    {
        ShowQuestion(content, (btnTrue, trueText), (btnFalse, falseText));
        (onTrue, onFalse) = (whenTrue, whenFalse);
    }

    void ShowOneButton(string content, string text, Action? callback)
    {
        ShowQuestion(content, (btnReconnect, text));
        onReconnect = callback;
    }

    void ShowQuestion(string content, params ReadOnlySpan<(Button? Button, string Text)> answers)
    {
        // Hiding all three first means that a one-button question after a two-button one leaves
        // just btnReconnect visible.
        foreach (var button in (Button?[])[btnTrue, btnFalse, btnReconnect]) button?.Object.SetActive(false);
        foreach (var (button, text) in answers)
        {
            button?.Object.SetActive(true);
            // The dialog may still be inactive here, as it is shown last, so the search has to
            // include inactive objects.
            if (button?.Object.GetInDescendants<Label>(inactiveToo: true) is { } caption) caption.Text = text;
        }
        if (contentText != null) contentText.Text = content;
        questionCount++;
        ShowInFront(confirmObject);
    }

    void BuildConfirmUI()
    {
        confirmObject = CreateFromTemplate("UI/ConfirmUI");
        var parts = new OutletObjects(confirmObject);
        btnTrue = FindButton("btnTrue", "未完成订单界面的确认按钮未找到", () => onTrue);
        btnFalse = FindButton("btnFalse", "未完成订单界面的取消按钮未找到", () => onFalse);
        btnReconnect = FindButton("btnReconnect", "未完成订单界面的重连按钮未找到", () => onReconnect);
        contentText = parts.GetComponen<Label>("content");

        // Subscribes once per built dialog. A missing button is logged and stays null, which
        // ShowQuestion tolerates.
        Button? FindButton(string name, string missing, Func<Action?> answer)
        {
            var button = parts.GetComponen<Button>(name);
            if (button == null) CLog.Error(missing);
            else button.Clicked += () => RunAnswerAndHide(answer());
            return button;
        }
    }

    void RunAnswerAndHide(Action? action)
    {
        // Example: question 1 is answered, so this is 1. If the action asks another, questionCount
        // becomes 2 and the dialog stays open; otherwise it is hidden, even if the action throws.
        var answered = questionCount;
        try { action?.Invoke(); }
        finally
        {
            // The action may have asked a new question, which uses the same dialog.
            if (questionCount == answered) confirmObject?.SetActive(false);
        }
    }

    /// <summary>Shows a dialog in front of windows that were opened after it was created.</summary>
    static void ShowInFront(SceneObject? dialog)
    {
        dialog?.MakeLastSibling();
        dialog?.SetActive(true);
    }

    /// <summary>
    /// The copy starts inactive, so it doesn't appear before its texts are set. A missing template
    /// is logged and gives null, so the next request tries again.
    /// </summary>
    static SceneObject? CreateFromTemplate(string template)
    {
        var layer = GameFrameEntry.GetModule<UIModule>()._GetUINode(nameof(EUINode.UIStory));
        var made = Assets.Find<Template>(template)?.Instantiate(layer, active: false);
        if (made == null) CLog.Error($"没有模板[{template}]");
        return made;
    }
}
