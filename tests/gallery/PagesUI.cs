namespace Gallery;

/// <summary>Two pages, the second of which is written before it is seen, and effects that stay with their rows.</summary>
public sealed class PagesUI : PageUI
{
    const int Packs = 300, Price = 250, Glow = 103;

    public PagesUI() => UINode = EUINode.UIPopup;

    static EffectModule Effects => GameFrameEntry.GetModule<EffectModule>();

    protected override void Awake()
    {
        var list = Get<RecyclingList>("list");
        list.Fill = Show;
        list.Count = Packs;
        var cost = Get<Label>("cost");
        cost.Text = string.Format(GameFrameEntry.GetModule<LangModule>().Get("Gallery.Costs"), Price);
    }

    void Show(SceneObject cell, int pack)
    {
        cell.Name = $"Pack {pack}";
        cell.Find("Name")!.Get<Label>()!.WriteText($"{pack}");
        cell.Find("Buy")!.Get<Button>()!.AddClick(() => HomeUI.ShowMessage($"{HomeUI.Happened} {pack}"));
        if (pack % 3 == 2) Effects.Show(Glow, cell.Find("Gift"));
    }
}
