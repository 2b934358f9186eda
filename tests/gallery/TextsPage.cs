namespace Gallery;

static class TextsPage
{
    static readonly string[] lines =
    [
        "Every tower counts", "每座塔楼都很重要", "كل برج له قيمته", "หอคอยทุกแห่งมีความหมาย", "Каждая башня важна", "すべての塔が大切", "모든 탑이 중요해요", "हर मीनार मायने रखती है",
    ];

    public static void Build(SceneObject page)
    {
        var panel = Parts.Panel(page, "Texts", 0, 0, 640, 920);
        var column = Parts.Place(panel, "Lines", 0, -40, 580, 760).Add<ColumnLayout>();
        (column.Spacing, column.Align) = (12, new(0.5f, 0.5f));
        for (var i = 0; i < lines.Length; i++)
            Parts.Text(column.Object, lines[i], 42, 0, 0, 580, 74, i % 2 == 0 ? Parts.Brown : null);
    }
}
