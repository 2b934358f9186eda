namespace Proj_rivo.Home;

/// <summary>The level selection. When the player leaves it, the window is only hidden.</summary>
public sealed class SelectStageUI : BaseUI
{
    const int columns = 4, minCells = 500, LastAtTop = 20, LevelsAbove = 17;
    /// <summary>Distance that a touch may move and still count as a tap, in screen pixels. Longer movements scroll the list.</summary>
    const float TapTolerance = 10;

    readonly Dictionary<SceneObject, CellData> cells = [];
    RecyclingList scrollList = null!;
    BackKey? backKey;
    /// <summary>Whether the current touch still counts as a tap.</summary>
    bool touchArmed;
    Vector2 touchStart;

    public SelectStageUI() => UINode = EUINode.UIPopup;

    protected override void InitializeComponent() => scrollList = Get<RecyclingList>("svContent");

    protected override void Awake() => Get<Button>("btnClose").AddClick(HideWindow);

    void HideWindow()
    {
        GameModule.PlaySound(AudioDefine.button01);
        SetVisible(false);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        scrollList.Columns = columns;
        scrollList.Fill = ShowLevelInCell;
        ShowLevels();
    }

    void ShowLevels()
    {
        var current = LevelControl.I.CurLevel;
        scrollList.Count = Math.Max(minCells, current);
        // Show some of the levels before the current one, too. The list counts its cells from 1, but levels begin at 0.
        scrollList.ScrollCellToStart(current <= LastAtTop ? 1 : current - LevelsAbove + 1);
    }

    void ShowLevelInCell(SceneObject cell, int position)
    {
        if (!cells.TryGetValue(cell, out var data)) cells[cell] = data = new(cell.Children[1].Get<Label>()!, cell.Children[2]);
        data.SetLevel(position - 1);
        cell.Find("Next")!.SetActive(data.Level == LevelControl.I.CurLevel);
    }

    protected override void VisibleImp(bool visible)
    {
        SetInputListening(visible);
        if (gameObject == null) return;
        gameObject.SetActive(visible);
        // Update the cells, because levels may have been won since the last visit.
        if (visible && scrollList.Fill != null)
        {
            scrollList.Refresh();
            ShowLevels();
        }
    }

    void SetInputListening(bool on)
    {
        InputManager.AddOrRemoveTouchListeners(on, OnTouchBegin, OnTouchMove, OnTouchEnd);
        backKey?.Dispose();
        backKey = on ? new(HideWindow) : null;
    }

    void OnTouchBegin(float x, float y) => (touchArmed, touchStart) = (true, new(x, y));
    void OnTouchMove(float x, float y) => touchArmed &= Vector2.Distance(touchStart, new(x, y)) < TapTolerance;

    void OnTouchEnd(float x, float y)
    {
        if (!touchArmed || FieldTouch.IsCancelled || EventSystem.Current is not { Selected: { Tag: Constant.Tags.Tag8 } chosen } events) return;
        events.Select(null);
        if (chosen.Parent == null || !cells.TryGetValue(chosen.Parent, out var cell)) return;
        // The player's next level isn't a repetition: it starts as from the home page, with its lesson.
        LevelControl.I.IsStageSelect = cell.Level != LevelControl.I.RealLevel;
        LevelControl.I.CurLevel = cell.Level;
        GameModule.PlaySound(AudioDefine.button01);
        CloseSelf();
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Enter, false);
    }

    public override void Dispose()
    {
        base.Dispose();
        SetInputListening(false);
    }
}
