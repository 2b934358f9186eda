namespace Engine;

/// <summary>Lets the player choose one of several options. A press opens the list of options, and a press beside the list closes it.</summary>
public sealed class Dropdown : Selectable, IPointerClick, ISubmit
{
    /// <summary>Sorting order of the open list. It is higher than any order used inside a window.</summary>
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
            // Limit the index to the new options.
            Value = this.value;
            UpdateCaption();
        }
    }

    /// <summary>Index of the chosen option, starting at 0.</summary>
    public int Value
    {
        get => value;
        set
        {
            // A template may set the value before the options, so an upper limit applies only once there are options.
            var wanted = options.Length == 0 ? Math.Max(0, value) : Math.Clamp(value, 0, options.Length - 1);
            if (wanted == this.value) return;
            this.value = wanted;
            UpdateCaption();
            if (IsCreated) SafeCall.Run(ValueChanged, wanted);
        }
    }

    /// <summary>The label that shows the chosen option.</summary>
    public Label? Caption { get; set; }
    /// <summary>The object that contains the options. It is active only while the dropdown is open.</summary>
    public SceneObject? List { get; set; }
    /// <summary>The object that is cloned for each option. It is a child of the list, contains a label and can be pressed.</summary>
    public SceneObject? Item { get; set; }
    public bool IsOpen => cover != null;

    public event Action<int>? ValueChanged;

    protected override void OnCreated()
    {
        List?.SetActive(false);
        Item?.SetActive(false);
        UpdateCaption();
    }

    protected override void OnDisabled() => Close();

    public void OnPointerClick(PointerEvent pointer) => Open();
    public void OnSubmit() => Open();

    public void Open()
    {
        if (IsOpen || !IsInteractable || List == null || Item?.Parent == null || Object.GetInAncestors<Canvas>()?.Root is not { } canvas) return;
        cover = new("Cover", canvas.Object);
        cover.Add<TouchArea>().RectTransform.FillParent();
        cover.Add<Button>().Clicked += Close;
        BringToFront(cover, ListOrder);
        for (var i = 0; i < options.Length; i++) AddItem(i, Item);
        List.SetActive(true);
        BringToFront(List, ListOrder + 1);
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

    static void BringToFront(SceneObject target, int order)
    {
        var canvas = target.GetOrAdd<Canvas>();
        (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayers.Names[^1], order);
        target.GetOrAdd<HitTester>();
    }

    void UpdateCaption()
    {
        if (Caption != null) Caption.Text = value < options.Length ? options[value] : "";
    }
}
