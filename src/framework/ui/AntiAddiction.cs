using System.Collections;
using System.Numerics;

namespace GameFramework;

/// <summary>
/// A notice about healthy gaming: a line of text that scrolls through a strip at the edge of the screen. It is shown once per run of
/// the program, and only if the languages of the device and the game are simplified Chinese.
/// </summary>
public sealed class AntiAddiction : Component, IAntiAddiction
{
    const string
        Tips1 = "抵制不良游戏,拒绝盗版游戏.注意自我保护,谨防受骗上当.适度游戏益脑,沉迷游戏伤身.合理安排时间,享受健康生活。",
        TipsBy8 = Tips1 + "本游戏适合8周岁(含)以上的用户使用，为了您的健康，请合理控制游戏时间。";
    const float Duration = 20, Height = 50;
    const int CommonPage = 2;

    static bool isShown, isClosed;

    string content = "";
    bool isRunning;
    Vector2 screen;
    Tween<Vector2>? scroll;

    /// <summary>The rectangle of the scrolling text.</summary>
    public RectTransform AntiAddictionTxt { get; set; } = null!;

    static AntiAddiction() => App.Exited += () => (isShown, isClosed) = (false, false);

    protected override void OnStart()
    {
        PrepareScroll();
        if (!isRunning) Object.SetActive(false);
    }

    void PrepareScroll()
    {
        if (scroll != null) return;
        content = AppUserManager.Instance?.GetUnderAgeLimitLevelStatic() is not (null or 0) ? Tips1 : TipsBy8;
        scroll = AntiAddictionTxt.TweenPosition(Vector2.Zero, Duration).SetEase(Ease.Linear).SetLoops(-1).SetReusable();
        scroll.Pause();
    }

    public void InitAntiAddiction(SceneObject parent, RectTransform rect, bool isTop, float offsetY)
    {
        if (isShown) return;
        screen = rect.Size;
        Object.SetParent(parent);
        Object.LocalScale = Vector3.One;
        var width = screen.X;
        if (AppSetting.IsBangs && !AppSetting.IsPortrait) width += 2 * AppSetting.BangsPixel;
        var area = Object.RectTransform!;
        area.SetSize(new(width, area.Height));
        area.AnchoredPosition = new(0, isTop ? offsetY : -(screen.Y - Height + offsetY));
    }

    public void ShowAntiAddiction(string? colour, string? text)
    {
        if (isShown)
        {
            CLog.Log("已经显示过防沉迷提示了");
            return;
        }
        isShown = true;
        if (!CheckCanShow()) return;
        PrepareScroll();
        if (!string.IsNullOrEmpty(text)) content = text;
        var label = AntiAddictionTxt.Get<Label>()!;
        label.Text = content;
        label.Colour = Colour.TryParse(colour, out var chosen) ? chosen : Colour.White;
        isRunning = true;
        Object.SetActive(true);
        StartRoutine(RestartScroll());
    }

    public static bool CheckCanShow()
    {
        var can = LangModule.CheckIsChinaPhone();
        if (SDKToolManager.Instance?.GetAppInfoPageVersion() != CommonPage) return can;
        CLog.Log("显示防沉迷失败----启用公共信息页");
        return false;
    }

    IEnumerator RestartScroll()
    {
        // Wait a frame, because the width of the text is only known after the next layout.
        yield return null;
        scroll!.ChangeEnd(new(-AntiAddictionTxt.Width - screen.X, 0)).Restart();
    }

    public void CloseAntiAddiction()
    {
        if (!isShown || isClosed) return;
        if (!IsAlive)
        {
            CLog.Warning("CloseAntiAddiction, this = null");
            return;
        }
        Object.SetActive(false);
        scroll?.Kill();
        isClosed = true;
    }
}
