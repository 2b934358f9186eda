namespace Gallery;

/// <summary>Page with words in many scripts, and a longer text that must fit in every language.</summary>
public sealed class TextsUI : PageUI
{
    static readonly (string Language, string Tale)[] tales =
    [
        ("English", "Draw lines from tower to tower and send your <color=#2C74E6>soldiers</color> on their way. Whoever holds them <b>all</b> has won."),
        ("中文", "在塔楼之间画线，派出你的<color=#2C74E6>士兵</color>。谁占领了<b>所有</b>塔楼，谁就获得胜利！"),
        ("日本語", "塔から塔へ線を引いて、<color=#2C74E6>兵士</color>を送り出そう。すべての塔を手に入れた者が勝ちです。"),
        ("ไทย", "ลากเส้นจากหอคอยหนึ่งไปยังอีกหอคอยหนึ่งแล้วส่ง<color=#2C74E6>ทหาร</color>ของคุณออกไป ใครยึดได้ทั้งหมดเป็นผู้ชนะ"),
        ("العربية", "ارسم خطوطا من برج إلى برج وأرسل <color=#2C74E6>جنودك</color> في طريقهم. من يملك الأبراج الـ 7 كلها يفوز."),
    ];

    int shown = -1;

    protected override void OpenLater()
    {
        base.OpenLater();
        Get<Button>("btnTell").AddClick(() =>
        {
            ShowNextTale();
            HomeUI.ShowMessage(tales[shown].Language);
        });
    }

    protected override void Awake() => ShowNextTale();

    void ShowNextTale()
    {
        shown = (shown + 1) % tales.Length;
        Get<Label>("tale").Text = tales[shown].Tale;
        // This text is too long for the button, so the label reduces its font size.
        Get("btnTell").GetInDescendants<Label>(inactiveToo: true)!.Text = $"Tell it again in {tales[(shown + 1) % tales.Length].Language}";
    }
}
