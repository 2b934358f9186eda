/*
 * Supplies the windows that the window tests open. PlainUI writes each hook call into a static
 * list and closes itself by its button; the derived windows inherit its template and vary the
 * layer, the animations, the loading display or the failures. They are separate types because the
 * UI module keeps one window per type name. A test reads the list after stepping the game.
 */
namespace Tests.Framework.Windows;

/// <summary>A window that records the calls of its hooks.</summary>
public class PlainUI : BaseUI
{
    /// <summary>
    /// Shared by all derived windows and not emptied when a window closes, so a test has to clear
    /// it before it compares.
    /// </summary>
    public static List<string> Hooks { get; } = [];

    public Button btnClose = null!;
    public int Presses;

    public override string UIPath => "Windows/PlainUI";

    protected override void InitializeComponent()
    {
        Hooks.Add("component");
        btnClose = Get<Button>("btnClose");
    }

    protected override void Initialize() => Hooks.Add("initialize");
    protected override void VisibleBefore(bool visible) => Hooks.Add("visible " + visible);
    protected override void InitializeSkin() => Hooks.Add("skin");
    protected override void Awake() => Hooks.Add("awake");
    public override void Refresh() => Hooks.Add("refresh");

    /// <summary>
    /// The button gets its listener only here, after the opening animation, so earlier presses
    /// neither count nor close the window.
    /// </summary>
    protected override void OpenLater()
    {
        Hooks.Add("later");
        btnClose.AddClick(() =>
        {
            Presses++;
            CloseSelf();
        });
    }

    protected override void CloseBefore() => Hooks.Add("before");

    public override void Dispose()
    {
        Hooks.Add("dispose");
        base.Dispose();
    }
}

public sealed class SecondUI : PlainUI;

public sealed class ThirdUI : PlainUI;

public sealed class GrowingUI : PlainUI
{
    public GrowingUI() => (OpenAnim, CloseAnim) = (EUIAnim.ScaleIn, EUIAnim.FadeOut);
}

public sealed class MessageUI : PlainUI
{
    public MessageUI() => (UINode, EnableLoading) = (EUINode.UIPopup, true);
}

public sealed class StoryUI : PlainUI
{
    public StoryUI() => UINode = EUINode.UIStory;
}

/// <summary>A window with a listener, a routine and two parts that must end with it. Disposing of the first part fails.</summary>
public sealed class BusyUI : PlainUI
{
    public const string Message = "BusyUI";

    public int Messages, Steps;
    public bool IsPartDisposed;

    /// <summary>
    /// Replaces the recording hook, so "awake" isn't added for this window. The failing part comes
    /// first and the flag of the second shows whether disposal went on after the exception.
    /// </summary>
    protected override void Awake()
    {
        Own(new Part(static () => throw new InvalidOperationException("part failed")));
        Own(new Part(() => IsPartDisposed = true));
        Listen(Message, _ => Messages++);
        StartWindowRoutine(CountSteps());
    }

    System.Collections.IEnumerator CountSteps()
    {
        // The routine yields before it counts: Steps is 0 after the first run and grows by one
        // with each further resumption.
        for (; ; Steps++) yield return null;
    }

    sealed class Part(Action dispose) : IDisposable
    {
        public void Dispose() => dispose();
    }
}

/// <summary>A window without a template.</summary>
public sealed class MissingUI : BaseUI
{
    public MissingUI() => EnableLoading = true;
}

public sealed class FailingUI : PlainUI
{
    public FailingUI() => CloseAnim = EUIAnim.Customize;

    protected override void Awake() => throw new InvalidOperationException("awake failed");
    protected override void CloseBefore() => throw new InvalidOperationException("before failed");
    /// <summary>
    /// Without a yield this is no iterator, so it throws when it is called and not when the routine
    /// is first advanced.
    /// </summary>
    protected override System.Collections.IEnumerator CloseAnimCustomize() => throw new InvalidOperationException("animation failed");
}
