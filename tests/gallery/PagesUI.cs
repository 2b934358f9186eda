namespace Gallery;

/// <summary>Window with two tabs. The content of the second one is set while it is still hidden. Its list shows effects that scroll with their rows.</summary>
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
        cell.Find("Name")!.Get<Label>()!.SetFormattedText($"{pack}");
        cell.Find("Buy")!.Get<Button>()!.AddClick(() => HomeUI.ShowMessage($"{HomeUI.Happened} {pack}"));
        if (pack % 3 == 2) Effects.Show(Glow, cell.Find("Gift"));
    }
}
