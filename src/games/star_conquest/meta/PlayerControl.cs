namespace Proj_rivo.Player;

/// <summary>
/// Changes the player's gold and tools, and shows the home page's soldiers. The soldier of the selected class is on the front stand, the others beside him.
/// </summary>
public sealed class PlayerControl : ControlBase<PlayerControl>, IControl
{
    const int ModelIdsPerClass = 1000, FirstModelId = 3000;
    const float maxDragDistance = 200, DragHeight = 950, MinTurn = 0.3f, TurnTime = 0.3f;

    /// <summary>The home page's soldiers by soldier class and skin. Of each class, only the one in the current skin is visible.</summary>
    readonly Dictionary<int, Dictionary<int, SceneObject>> homeSoldiers = [];
    readonly Dictionary<int, SceneObject> classStands = [];
    /// <summary>
    /// Positions of the three stands on the home page: in front, and for the classes after and before the one in front. They are local, because the home scene
    /// may move as a whole.
    /// </summary>
    Vector3 frontPosition, nextPosition, previousPosition;
    bool isFingerMove;
    float dragStartX, dragOffset;
    (SceneObject? Item, double Time) lastPurchase;

    static LocalDataManager Data => GameModule.LocalData;

    public bool ActiveUpdate { get; set; }
    /// <summary>Whether the skin shop is open. The player can then turn the soldiers with a finger.</summary>
    public bool isShopUIOn { get; set; }
    /// <summary>ID of the soldier class on the front stand.</summary>
    public int curSelectNo { get; private set; } = SoldierClass.Attack.Id;

    public void OnInit()
    {
        MsgDispatcher.AddEventListener(Constant.Event.LoadGameScreen, SetUpSoldierStands);
        MsgDispatcher.AddEventListener(Constant.Event.LogicLoading, OnLoadingProgress);
        MsgDispatcher.AddEventListener(GlobalEventType.RotateSoldier, OnSoldierClassSelected);
    }

    public void OnDispose()
    {
        instance = null;
        MsgDispatcher.RemoveEventListener(Constant.Event.LoadGameScreen, SetUpSoldierStands);
        MsgDispatcher.RemoveEventListener(Constant.Event.LogicLoading, OnLoadingProgress);
        MsgDispatcher.RemoveEventListener(GlobalEventType.RotateSoldier, OnSoldierClassSelected);
    }

    // Gold and tools

    /// <summary>Adds `amount` to the player's gold or to the count of a tool. Shows a message and returns false if there isn't enough gold.</summary>
    public bool ChangeToolCount(ToolType tool, int amount, bool unused = false)
    {
        switch (tool)
        {
            case ToolType.Gold when amount < 0 && Data.goldNum + amount < 0:
                GameModule.PlaySound(AudioDefine.error01);
                SDKToolManager.Instance?.ShowToast(GameModule.Lang.Get("NoGold"));
                return false;
            case ToolType.Gold:
                Data.goldNum = (int)Math.Min(int.MaxValue, (long)Data.goldNum + amount);
                UIControl.I.RefreshTopInfoUI();
                break;
            default:
                if (Tool.Find(tool) is { } counted) Data.GetToolCount(counted) += amount;
                break;
        }
        MsgDispatcher.SendMessage(GlobalEventType.ToolChange, tool);
        return true;
    }

    /// <summary>
    /// Pays the price of a purchase, and shows coins that fly to it. Returns false if there isn't enough gold, or if this is the second press of a double
    /// click, which mustn't buy anything.
    /// </summary>
    public bool TryPayForPurchase(int price, SceneObject purchase)
    {
        const double doubleClickTime = 0.35;
        if (purchase == lastPurchase.Item && Clock.UnscaledTime - lastPurchase.Time < doubleClickTime) return false;
        if (!ChangeToolCount(ToolType.Gold, -price)) return false;
        lastPurchase = (purchase, Clock.UnscaledTime);
        EffectControl.I.ShowCoinsFlyingToPurchase(purchase);
        return true;
    }

    // Skins of the soldiers in battles

    /// <summary>Returns the entity ID of the player's soldiers of a class, in their current skin.</summary>
    public int GetSkinEntityByType(int unit) => GetModelId(unit, SoldierClass.Find(unit) is { } soldierClass ? Data.GetNumber(soldierClass.Skin) : 0);

    /// <summary>Returns the entity ID of a computer camp's or a boss's soldiers of a class.</summary>
    public int GetSkinEntityByRandomType(int unit, int camp)
    {
        var skins = SoldierClass.Find(unit)?.EnemySkins(LevelControl.I);
        return GetModelId(unit, skins?[Math.Clamp(camp - Constant.Global.RedCampID, 0, skins.Length - 1)] ?? 0);
    }

    static int GetModelId(int unit, int skin) => skin % 100 + unit * ModelIdsPerClass + FirstModelId;

    // Soldiers of the home page

    bool AreStandsSetUp => classStands.Count == SoldierClass.All.Length;
    static bool HasEyes => GameModule.Config.funcSettingConfig.ModelWithEye;
    public static string SkinAtlas => HasEyes ? UIAtlas.SkinAndToolIconWithEye : UIAtlas.SkinAndToolIcon;

    void SetUpSoldierStands(object?[]? args)
    {
        // The loading window has listened to this message for longer, so it has already called GameControl.InitScene.
        if (GameControl.I.SceneRoot is not { } scene) return;
        var hasEyes = HasEyes;
        scene.NormalGroupWithEye?.Parent?.SetActive(hasEyes);
        scene.NormalGroup?.Parent?.SetActive(!hasEyes);
        foreach (var soldierClass in SoldierClass.All)
        {
            if (soldierClass.Stand(scene, hasEyes) is not { } stand) return;
            classStands[soldierClass.Id] = stand;
            homeSoldiers.TryAdd(soldierClass.Id, []);
        }
        // In the scene's template, the attackers are in front.
        frontPosition = GetPosition(SoldierClass.Attack);
        nextPosition = GetPosition(SoldierClass.General);
        previousPosition = GetPosition(SoldierClass.Defense);
        DressSoldiers();

        Vector3 GetPosition(SoldierClass soldierClass) => classStands[soldierClass.Id].LocalPosition;
    }

    /// <summary>Dresses the soldiers again when everything is loaded, because the home scene may be ready before the soldiers' templates.</summary>
    void OnLoadingProgress(object?[]? args)
    {
        if (args.TryRead(out bool isLoaded) && isLoaded) DressSoldiers();
    }

    /// <summary>Plays an effect on the soldier who wears the new skin.</summary>
    public void PlayNewSkinEffect(int unit)
    {
        if (classStands.TryGetValue(unit, out var stand)) GameModule.Effect.Show(Constant.EffectID.UnitUpgraded, stand.LocalPosition, stand.Parent);
    }

    public void DressSoldiers()
    {
        foreach (var soldierClass in SoldierClass.All) ChangeSkinUse(soldierClass.Id, Data.GetNumber(soldierClass.Skin));
    }

    /// <summary>Shows the home page's soldier of this class in this skin.</summary>
    public void ChangeSkinUse(int unit, int skin)
    {
        if (!homeSoldiers.TryGetValue(unit, out var soldiers)) return;
        if (!soldiers.ContainsKey(skin)) CreatorHomeSoldier(skin);
        foreach (var (id, soldier) in soldiers) soldier.SetActive(id == skin);
    }

    /// <summary>Creates a soldier with this skin on the stand of its class. Returns false if the skin is unknown.</summary>
    public bool CreatorHomeSoldier(int skin)
    {
        if (!GameModule.Config.dicSkin.TryGetValue(skin, out var row)) return false;
        // Create a new copy: a soldier from the battles' object pool would be reused by a battle while it is hidden here.
        if (!classStands.TryGetValue(row.soldierType, out var stand) || GameModule.Resources.GetPrefab(row.prefabId) is not { } soldier) return true;
        soldier.SetActive(false);
        soldier.SetParent(stand);
        (soldier.LocalPosition, soldier.LocalRotation, soldier.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        soldier.SetBranchLayer(stand.Layer);
        foreach (var part in soldier.GetAllInBranch<MeshRenderer>(inactiveToo: true))
            part.Colour = LevelControl.I.GetCampColor(Constant.Global.PlayCampID);
        soldier.Add<ShowcasePose>();
        homeSoldiers[row.soldierType][skin] = soldier;
        return true;
    }

    // Turning the soldiers in the skin shop

    /// <summary>Returns the soldier class that is `step` classes after `unit`. The first class follows the last one.</summary>
    static int LoopSelectNo(int unit, int step)
    {
        var classes = SoldierClass.All;
        return classes[(Array.FindIndex(classes, soldierClass => soldierClass.Id == unit) + step + classes.Length) % classes.Length].Id;
    }

    public void Updata(float elapse, float realElapse)
    {
        if (!AreStandsSetUp) return;
        if (isShopUIOn && Input.WasPointerPressed && Input.PointerPosition.Y > DragHeight)
            (isFingerMove, dragStartX, dragOffset) = (true, Input.PointerPosition.X, 0);
        if (!isFingerMove) return;
        // Another finger may have closed the shop during the drag.
        var isDragging = isShopUIOn && Input.IsPointerDown;
        if (isDragging)
        {
            dragOffset = Math.Clamp(Input.PointerPosition.X - dragStartX, -maxDragDistance, maxDragDistance);
            MoveSoldiersWithDrag(dragOffset / maxDragDistance);
        }
        if (isDragging && !Input.WasPointerReleased) return;
        isFingerMove = false;
        var isTurned = Math.Abs(dragOffset) / maxDragDistance > MinTurn;
        if (isTurned) curSelectNo = LoopSelectNo(curSelectNo, dragOffset > 0 ? 1 : -1);
        AnimateSoldiersToStands();
        if (isTurned) MsgDispatcher.SendMessage(GlobalEventType.ChooseSoldier, curSelectNo);
    }

    /// <summary>
    /// Moves the soldiers between their stands during a drag. At `turn` = 1 (right) or -1 (left), each has reached the neighbouring stand. At 0, each is at its
    /// own.
    /// </summary>
    void MoveSoldiersWithDrag(float turn)
    {
        var isRight = turn > 0;
        var way = Math.Abs(turn);
        Move(curSelectNo, frontPosition, isRight ? previousPosition : nextPosition);
        Move(LoopSelectNo(curSelectNo, 1), nextPosition, isRight ? frontPosition : previousPosition);
        Move(LoopSelectNo(curSelectNo, -1), previousPosition, isRight ? nextPosition : frontPosition);

        void Move(int unit, Vector3 from, Vector3 to)
        {
            Tween.KillAllOf(classStands[unit]);
            classStands[unit].LocalPosition = Vector3.Lerp(from, to, way);
        }
    }

    /// <summary>Animates all soldiers to their stands, with the selected class in front.</summary>
    void AnimateSoldiersToStands()
    {
        Go(curSelectNo, frontPosition);
        Go(LoopSelectNo(curSelectNo, 1), nextPosition);
        Go(LoopSelectNo(curSelectNo, -1), previousPosition);

        void Go(int unit, Vector3 place)
        {
            Tween.KillAllOf(classStands[unit]);
            classStands[unit].TweenLocalPosition(place, TurnTime).SetEase(Ease.BackOut);
        }
    }

    void OnSoldierClassSelected(object?[]? args)
    {
        if (!args.TryRead(out int unit) || unit == curSelectNo || SoldierClass.Find(unit) == null || !AreStandsSetUp) return;
        curSelectNo = unit;
        AnimateSoldiersToStands();
    }

    /// <summary>Does nothing, because first adverts are no longer recorded.</summary>
    public void InitFirstAdsItem(int flag) { }
}

/// <summary>Starts the showcase animation whenever the soldier is shown, because animators lose their parameters while they are hidden.</summary>
sealed class ShowcasePose : Component
{
    const int Show = 2;

    protected override void OnEnabled() => Get<Animator>()?.SetParameter("Role", Show);
}
