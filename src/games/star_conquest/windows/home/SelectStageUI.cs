namespace Proj_rivo.Home;

/// <summary>The list of all levels. It is only hidden when the player leaves it.</summary>
public sealed class SelectStageUI : BaseUI
{
    const int columns = 4, minCells = 500, LastAtTop = 20, RowsAbove = 17;

    readonly Dictionary<SceneObject, CellData> cells = [];
    RecyclingList scrollList = null!;
    BackKey? backKey;
    /// <summary>Nobody holds his finger quite still; from here on he scrolls.</summary>
    const float Steadiness = 10;

    /// <summary>A touch has begun and hasn't moved.</summary>
    bool touchArmed;
    Vector2 touchStart;

    public SelectStageUI() => UINode = EUINode.UIPopup;

    protected override void InitializeComponent() => scrollList = Get<RecyclingList>("svContent");

    protected override void Awake() => Get<Button>("btnClose").AddClick(Leave);

    void Leave()
    {
        GameModule.PlaySound(AudioDefine.button01);
        SetVisible(false);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        scrollList.Columns = columns;
        scrollList.Fill = Fill;
        ShowLevels();
    }

    void ShowLevels()
    {
        var current = LevelControl.I.CurLevel;
        scrollList.Count = Math.Max(minCells, current);
        scrollList.ScrollTo(current <= LastAtTop ? 1 : current - RowsAbove + 1);
    }

    void Fill(SceneObject cell, int position)
    {
        if (!cells.TryGetValue(cell, out var data)) cells[cell] = data = new(cell.Children[1].Get<Label>()!, cell.Children[2]);
        data.SetLevel(position - 1);
        cell.Find("Next")!.SetActive(data.Level == LevelControl.I.CurLevel);
    }

    protected override void VisibleImp(bool visible)
    {
        Listen(false);
        if (visible) Listen(true);
        if (gameObject == null) return;
        gameObject.SetActive(visible);
        // Levels may have been won since the last visit.
        if (visible && scrollList.Fill != null)
        {
            scrollList.Refresh();
            ShowLevels();
        }
    }

    void Listen(bool on)
    {
        InputManager.SetTouchListeners(on, OnTouchBegin, OnTouchMove, OnTouchEnd);
        backKey?.Dispose();
        backKey = on ? new(Leave) : null;
    }

    void OnTouchBegin(float x, float y) => (touchArmed, touchStart) = (true, new(x, y));
    void OnTouchMove(float x, float y) => touchArmed &= Vector2.Distance(touchStart, new(x, y)) < Steadiness;

    void OnTouchEnd(float x, float y)
    {
        if (!touchArmed || EventSystem.Current is not { Selected: { Tag: Constant.Tags.Tag8 } chosen } events) return;
        events.Select(null);
        if (chosen.Parent == null || !cells.TryGetValue(chosen.Parent, out var cell)) return;
        // The next level comes as it does from the home page, with its lesson.
        LevelControl.I.IsStageSelect = cell.Level != LevelControl.I.RealLevel;
        LevelControl.I.CurLevel = cell.Level;
        GameModule.PlaySound(AudioDefine.button01);
        CloseSelf();
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Enter, false);
    }

    public override void Dispose()
    {
        base.Dispose();
        Listen(false);
    }
}
