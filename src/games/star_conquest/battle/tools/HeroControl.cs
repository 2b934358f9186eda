using Proj_rivo.Battle;
using Proj_rivo.Shop;
using static Proj_rivo.Constant;

namespace Proj_rivo;

/// <summary>Lets the player place heroes on towers before a battle.</summary>
public sealed class HeroControl : ControlBase<HeroControl>, IControl
{
    /// <summary>Values of <see cref="slideDirection"/>.</summary>
    public const int Undecided = 0, Upwards = 1, Aside = 2;
    const float Steepness = 1.5f, CardHeight = 100;

    readonly List<int> towerMarkEffects = [];
    /// <summary>The effect that marks the tower under the finger, or 0.</summary>
    int circleEffectId;
    bool isHeroSetting;
    Vector2 touchStart;
    /// <summary>The tower under the finger, which shows the dragged hero.</summary>
    Tower? selectedTower;

    public bool ActiveUpdate { get; set; }
    public Proj_peloPlayUI? playUI { get; set; }
    /// <summary>ID of the hero that is being dragged, or 0.</summary>
    public int curDragHeroId { get; set; }
    public List<Tower> playerCampTowers { get; } = [];
    /// <summary>The direction of the drag. A card leaves the list only if it is dragged upwards.</summary>
    public int slideDirection { get; private set; }

    /// <summary>Unlocks the heroes that the player's level allows. This normally happens after a victory, but the program may have ended before that.</summary>
    public void OnInit() => UnlockDueHeroes();

    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        instance = null;
        BindTouch(false);
    }

    // Newly unlocked heroes

    /// <summary>Unlocks all heroes up to the player's level.</summary>
    public static void UnlockDueHeroes()
    {
        var save = GameModule.LocalData;
        foreach (var (id, hero) in save.dic_heroData)
            if (!hero.isUnlock && GameModule.Config.dicHero.GetValueOrDefault(id) is { } row && row.unLockLevel <= save.RealLevelID) save.UnlockHero(id);
    }

    /// <summary>Introduces the next new hero on the home page.</summary>
    public static void ShowNextNewHero()
    {
        foreach (var (id, hero) in GameModule.LocalData.dic_heroData)
            if (hero is { isUnlock: true, isNew: true })
            {
                GameModule.UI.Show<HeroUnlockUI>(id);
                return;
            }
    }

    // Placing heroes on towers

    /// <summary>Finds the towers on which the player can place heroes in a new level.</summary>
    public void InitTowerInfo()
    {
        playerCampTowers.Clear();
        foreach (var tower in LevelControl.I.towerDic.Values)
            if (tower.CampID == Global.PlayCampID) playerCampTowers.Add(tower);
    }

    /// <summary>Starts or ends the placing of heroes, according to the state of the level.</summary>
    public void SetStatus()
    {
        var isPlacing = LevelControl.I.PlaySate == PlayStateEnum.PreRunning;
        if (isPlacing && !isHeroSetting)
        {
            isHeroSetting = true;
            BindTouch(true);
        }
        else if (!isPlacing && isHeroSetting) EndHeroPlacing();
        if (!isHeroSetting) playerCampTowers.Clear();
        playUI?.SetPreRunning();
    }

    public void CloseHeroSetting()
    {
        EndHeroPlacing();
        playerCampTowers.Clear();
    }

    void EndHeroPlacing()
    {
        isHeroSetting = false;
        BindTouch(false);
        // Another finger may still be dragging a hero. Put it back into the list.
        if (curDragHeroId != 0) CancelDrag();
        EndDragAndHideMarks();
        GameControl.I.ClearHeroCache();
    }

    /// <summary>Returns the IDs of the heroes on towers, or null if there are none.</summary>
    public List<int>? GetExitedHerosId()
    {
        List<int>? heroes = null;
        foreach (var tower in playerCampTowers)
            if (tower.HeroType != 0) (heroes ??= []).Add(tower.HeroType);
        return heroes;
    }

    public void BindTouch(bool bind) => InputManager.AddOrRemoveTouchListeners(bind, OnTouchBegin, OnTouchMove, OnTouchEnd);

    Tower? FindPlayerTowerAt(float x, float y) => FieldTouch.FindStarAtScreenPoint(x, y) is Tower tower && playerCampTowers.Contains(tower) ? tower : null;

    void OnTouchBegin(float x, float y)
    {
        (touchStart, slideDirection) = (new(x, y), Undecided);
        if (curDragHeroId != 0)
        {
            ShowTowerMarks();
            return;
        }
        if (FindPlayerTowerAt(x, y) is not { HeroType: not 0 } tower) return;
        // The figure stays on the tower until the finger leaves it.
        (selectedTower, slideDirection, curDragHeroId) = (tower, Upwards, tower.HeroType);
        playUI?.RestoreDragHeroItem(curDragHeroId);
        playUI?.DragHeroItem(curDragHeroId);
        tower.HeroType = 0;
        ShowTowerMarks();
        ShowCircleMark(tower);
        // Hide the card, which DragHeroItem has shown.
        UpdateDrag(x, y);
    }

    void OnTouchMove(float x, float y)
    {
        if (curDragHeroId != 0)
        {
            UpdateDrag(x, y);
            return;
        }
        if (slideDirection != Upwards && IsDraggedUpwards(new Vector2(x, y) - touchStart))
        {
            slideDirection = Upwards;
            playUI?.DragHeroItem(0);
        }
        else if (slideDirection == Undecided) slideDirection = Aside;
        CloseCircleMark();
    }

    /// <summary>
    /// Returns whether a drag takes the card out of the list. The drag's first movement must be steep. If it was flat, the finger can still rise above the card
    /// later, towards a tower on the other side.
    /// </summary>
    bool IsDraggedUpwards(Vector2 way) => slideDirection == Undecided ? MathF.Abs(way.Y) * Steepness > MathF.Abs(way.X) : way.Y > CardHeight;

    void UpdateDrag(float x, float y)
    {
        if (towerMarkEffects.Count == 0) ShowTowerMarks();
        playUI?.objdragItem?.SetPosition(x, y);
        var tower = FindPlayerTowerAt(x, y);
        // Hide the card over a tower, because the tower shows the hero.
        playUI?.objdragItem?.gameObject.SetActive(tower == null);
        if (tower == selectedTower) return;
        selectedTower?.CloseSelectedEffect(false);
        CloseCircleMark();
        selectedTower = tower;
        if (tower == null || tower.HeroType == curDragHeroId) return;
        tower.PlaySelectedEffect(curDragHeroId, false);
        ShowCircleMark(tower);
        GameModule.PlaySound(AudioDefine.lineSnaps);
    }

    void OnTouchEnd(float x, float y)
    {
        if (curDragHeroId == 0)
        {
            playUI?.UnSelectedHeroId();
            return;
        }
        if (FindPlayerTowerAt(x, y) is not { } tower) CancelDrag();
        else
        {
            PlaceHero(tower);
            playUI?.CancelDragHeroItem();
        }
        EndDragAndHideMarks();
    }

    /// <summary>Puts the dragged hero back into the list.</summary>
    void CancelDrag()
    {
        playUI?.RestoreDragHeroItem(curDragHeroId);
        selectedTower?.CloseSelectedEffect(selectedTower.HeroType == curDragHeroId);
        playUI?.CancelDragHeroItem();
    }

    void PlaceHero(Tower tower)
    {
        if (tower != selectedTower) selectedTower?.CloseSelectedEffect(false);
        if (tower.HeroType != curDragHeroId)
        {
            playUI?.RestoreDragHeroItem(tower.HeroType);
            tower.PlaySelectedEffect(curDragHeroId, true);
            tower.Celebrate();
            GameModule.PlaySound(AudioDefine.UpGrade);
        }
        MsgDispatcher.SendMessage(Event.PlayPreset);
    }

    void EndDragAndHideMarks()
    {
        (curDragHeroId, selectedTower) = (0, null);
        CloseTowerMarks();
        CloseCircleMark();
    }

    // Marks on towers

    void ShowTowerMarks()
    {
        CloseTowerMarks();
        foreach (var tower in playerCampTowers) towerMarkEffects.Add(GameModule.Effect.Show(EffectID.HeroBlueTriangle, tower.StarObj));
    }

    void CloseTowerMarks()
    {
        foreach (var uid in towerMarkEffects) GameModule.Effect.Close(uid);
        towerMarkEffects.Clear();
    }

    void ShowCircleMark(Tower tower)
    {
        CloseCircleMark();
        circleEffectId = GameModule.Effect.Show(EffectID.HeroBlueCircle, tower.StarObj);
    }

    void CloseCircleMark()
    {
        if (circleEffectId != 0) GameModule.Effect.Close(circleEffectId);
        circleEffectId = 0;
    }
}
