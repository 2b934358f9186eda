/*
 * Shows a column of lines in several scripts, and below it a tale that a button retells in the
 * next language. The position in the tales is a local variable of Build, shared by the button's
 * handler and TellNext, so it lasts as long as the button does.
 */
namespace Gallery;

static class TextsPage
{
    static readonly string[] lines =
    [
        "Every tower counts", "每座塔楼都很重要", "كل برج له قيمته", "หอคอยทุกแห่งมีความหมาย", "Каждая башня важна", "すべての塔が大切", "모든 탑이 중요해요",
    ];

    static readonly (string Language, string Tale)[] tales =
    [
        ("English", "Draw lines from tower to tower and send your <color=#2C74E6>soldiers</color> on their way. Whoever holds them <b>all</b> has won."),
        ("中文", "在塔楼之间画线，派出你的<color=#2C74E6>士兵</color>。谁占领了<b>所有</b>塔楼，谁就获得胜利！"),
        ("日本語", "塔から塔へ線を引いて、<color=#2C74E6>兵士</color>を送り出そう。すべての塔を手に入れた者が勝ちです。"),
        ("ไทย", "ลากเส้นจากหอคอยหนึ่งไปยังอีกหอคอยหนึ่งแล้วส่ง<color=#2C74E6>ทหาร</color>ของคุณออกไป ใครยึดได้ทั้งหมดเป็นผู้ชนะ"),
        ("العربية", "ارسم خطوطا من برج إلى برج وأرسل <color=#2C74E6>جنودك</color> في طريقهم. من يملك الأبراج الـ 7 كلها يفوز."),
    ];

    public static void Build(SceneObject page)
    {
        var panel = Parts.Panel(page, "Texts", 0, 0, 640, 920);
        var column = Parts.Place(panel, "Lines", 0, 130, 580, 460).Add<ColumnLayout>();
        (column.Spacing, column.Align) = (6, new(0.5f, 0.5f));
        // Alternates the two styles of Parts.Text: even lines are plain brown, odd ones pass null
        // and get an edge.
        for (var i = 0; i < lines.Length; i++)
            Parts.Text(column.Object, lines[i], 38, 0, 0, 580, 58, i % 2 == 0 ? Parts.Brown : null);

        var tale = Parts.Text(panel, "", 32, 0, -205, 560, 170, Parts.Brown);
        tale.Wraps = true;
        // Starts before the first tale, so that the call of TellNext below shows index 0.
        var told = -1;
        var button = Parts.Button(panel, "Blue", "Tell", 0, -370, 360, 92);
        // Removes the default handler of Parts.Button, which would report "Tell was pressed" as
        // well.
        button.RemoveAllListeners();
        button.Clicked += () =>
        {
            // Comes first, so that the message names the tale now on display.
            TellNext();
            GalleryScene.Tell($"A tale in {tales[told].Language}");
        };
        TellNext();

        void TellNext()
        {
            // After the last of the five tales, index 4, it returns to 0. The button already names
            // the one after: English is shown with "Tell it again in 中文".
            told = (told + 1) % tales.Length;
            tale.Text = tales[told].Tale;
            // Too long for the button: it shrinks.
            button.Object.GetBelow<Label>(inactiveToo: true)!.Text = $"Tell it again in {tales[(told + 1) % tales.Length].Language}";
        }
    }
}
