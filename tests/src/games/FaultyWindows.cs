/*
 * Feeds the search for window faults with windows that are wrong on purpose. FaultyWindows points
 * the search at this assembly and namespace, and each window takes the template of PlainUI and
 * spoils it while it is set up.
 */
using System.Numerics;

namespace Tests.Games.Faulty;

/// <summary>Windows with a missing outlet, overlapping buttons or texts that don't fit. <see cref="GameWindows"/> must find all of these faults.</summary>
sealed class FaultyWindows() : GameWindows("small_game", typeof(FaultyWindows).Namespace)
{
    /// <summary>
    /// The types are searched here and not in the assembly of the game.
    /// </summary>
    protected override System.Reflection.Assembly Code => typeof(FaultyWindows).Assembly;

    protected override ScriptedPlayer Play()
    {
        PackedGames.EnsurePacked();
        return base.Play();
    }
}

sealed class LostUI : BaseUI
{
    public override string UIPath => "Windows/PlainUI";
    protected override void InitializeComponent() => Get("btnLost");
}

sealed class CrowdedUI : BaseUI
{
    public override string UIPath => "Windows/PlainUI";

    protected override void Awake()
    {
        var button = Get("btnClose");
        // Both clones are shifted from the unchanged position of the original, so they end up at
        // 150 and 300.
        button.Clone(button.Parent).RectTransform!.AnchoredPosition += new Vector2(150, 0);
        button.Clone(button.Parent).RectTransform!.AnchoredPosition += new Vector2(300, 0);
        var row = new SceneObject("Row");
        row.SetParent(button.Parent);
        row.Add<RowLayout>();
        row.RectTransform!.SetSize(new(350, 80));
        for (var i = 0; i < 2; i++) button.Clone(row);
    }
}

sealed class TightUI : BaseUI
{
    public override string UIPath => "Windows/PlainUI";

    protected override void Awake()
    {
        var title = Get<Label>("title");
        // The seven Chinese characters get a box of 60 by 60, and they stay Chinese in the English
        // run too.
        title.Text = "征服所有的塔楼";
        title.RectTransform.SizeDelta = new(60, 60);
        var small = title.Object.Clone(title.Object.Parent).Get<Label>()!;
        (small.Text, small.Size, small.Object.Name) = ("fine print", 14, "Title");
        small.RectTransform.SizeDelta = new(300, 60);
    }
}
