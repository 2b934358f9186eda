namespace Engine;

/// <summary>One of several choices; a press opens the list of them, a press elsewhere closes it.</summary>
public sealed class Dropdown : Selectable, IPointerClick, ISubmit
{
    /// <summary>Above whatever the window holds.</summary>
    const int ListOrder = 30_000;

    readonly List<SceneObject> items = [];
    string[] options = [];
    SceneObject? cover;
    int value;

    public string[] Options
    {
        get => options;
        set
        {
            options = value;
            Value = this.value;
            Show();
        }
    }

    /// <summary>The chosen option, from 0.</summary>
    public int Value
    {
        get => value;
        set
        {
            // A template may tell the value before the options.
            var wanted = options.Length == 0 ? Math.Max(0, value) : Math.Clamp(value, 0, options.Length - 1);
            if (wanted == this.value) return;
            this.value = wanted;
            Show();
            if (IsCreated) SafeCall.Run(ValueChanged, wanted);
        }
    }

    /// <summary>Shows the chosen option.</summary>
    public Label? Caption { get; set; }
    /// <summary>Appears when opened.</summary>
    public SceneObject? List { get; set; }
    /// <summary>The pattern of an option within the list; holds a label and takes presses.</summary>
    public SceneObject? Item { get; set; }
    public bool IsOpen => cover != null;

    public event Action<int>? ValueChanged;

    protected override void OnCreated()
    {
        List?.SetActive(false);
        Item?.SetActive(false);
        Show();
    }

    protected override void OnDisabled() => Close();

    public void OnPointerClick(PointerEvent pointer) => Open();
    public void OnSubmit() => Open();

    public void Open()
    {
        if (IsOpen || !IsInteractable || List == null || Item?.Parent == null || Object.GetInAncestors<Canvas>()?.Root is not { } canvas) return;
        cover = new("Cover", canvas.Object);
        cover.Add<TouchArea>().RectTransform.Fill();
        cover.Add<Button>().Clicked += Close;
        Raise(cover, ListOrder);
        for (var i = 0; i < options.Length; i++) AddItem(i, Item);
        List.SetActive(true);
        Raise(List, ListOrder + 1);
    }

    void AddItem(int index, SceneObject pattern)
    {
        var item = pattern.Clone(pattern.Parent);
        items.Add(item);
        if (item.GetInDescendants<Label>(inactiveToo: true) is { } label) label.Text = options[index];
        (item.Get<Button>() ?? item.Add<Button>()).Clicked += () =>
        {
            Close();
            Value = index;
        };
    }

    public void Close()
    {
        if (cover == null) return;
        cover.Destroy();
        cover = null;
        foreach (var item in items) item.Destroy();
        items.Clear();
        List?.SetActive(false);
    }

    static void Raise(SceneObject target, int order)
    {
        var canvas = target.GetOrAdd<Canvas>();
        (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayers.Names[^1], order);
        target.GetOrAdd<HitTester>();
    }

    void Show()
    {
        if (Caption != null) Caption.Text = value < options.Length ? options[value] : "";
    }
}
