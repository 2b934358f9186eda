using static Proj_rivo.SoldierClass;

namespace Proj_rivo.Player;

/// <summary>
/// The one place where gold and tools change, and the soldiers on the home page with their skins. They stand on
/// three stands, one in front; the next class stands on one side of it and the previous one on the other.
/// </summary>
public sealed class PlayerControl : ControlBase<PlayerControl>, IControl
{
    const int ClassModels = 1000, FirstModel = 3000;
    const float maxDragDistance = 200, DragHeight = 950, TurnsFrom = 0.3f, TurnTime = 0.3f;

    readonly Dictionary<int, Dictionary<int, SceneObject>> homeSoldiers = [];
    readonly Dictionary<int, SceneObject> classStands = [];
    // Places within the home scene, which may move as a whole.
    Vector3 normalStandPos, attackStandPos, defenseStandPos;
    bool isFingerMove;
    float dragStartX, dragOffset;

    static LocalDataManager Data => GameModule.LocalData;

    public bool ActiveUpdate { get; set; }
    /// <summary>The skin shop is open: the soldiers turn with the finger.</summary>
    public bool isShopUIOn { get; set; }
    /// <summary>The class in front.</summary>
    public int curSelectNo { get; private set; } = Attack;

    public void OnInit()
    {
        MsgDispatcher.AddEventListener(Constant.Event.LoadGameScreen, SetUpHomeScene);
        MsgDispatcher.AddEventListener(Constant.Event.LogicLoading, OnLogicLoading);
        MsgDispatcher.AddEventListener(GlobalEventType.RotateSoldier, OnRotateSoldier);
    }

    public void OnDispose()
    {
        instance = null;
        MsgDispatcher.RemoveEventListener(Constant.Event.LoadGameScreen, SetUpHomeScene);
        MsgDispatcher.RemoveEventListener(Constant.Event.LogicLoading, OnLogicLoading);
        MsgDispatcher.RemoveEventListener(GlobalEventType.RotateSoldier, OnRotateSoldier);
    }

    // Gold and tools.

    /// <summary>False when the player can't pay.</summary>
    public bool ChangeToolCount(ToolType tool, int amount, bool unused = false)
    {
        switch (tool)
        {
            case ToolType.Gold when amount < 0 && Data.goldNum + amount < 0:
                SDKToolManager.Instance?.ShowToast(GameModule.Lang.Get("NoGold"));
                return false;
            case ToolType.Gold:
                Data.goldNum = (int)Math.Min(int.MaxValue, (long)Data.goldNum + amount);
                UIControl.I.RefreshTopInfoUI();
                break;
            default:
                if (Tool.Find(tool) is { } counted) Data.CountOf(counted) += amount;
                break;
        }
        MsgDispatcher.SendMessage(GlobalEventType.ToolChange, tool);
        return true;
    }

    // What soldiers wear in battle.

    public int GetSkinEntityByType(int unit) => ModelOf(unit, unit switch
    {
        General => Data.skinNo_normal,
        Defense => Data.skinNo_defense,
        Attack => Data.skinNo_attack,
        _ => 0,
    });

    /// <summary>For the camps of the computer and of bosses.</summary>
    public int GetSkinEntityByRandomType(int unit, int camp)
    {
        var skins = unit switch
        {
            General => LevelControl.I.curEnemySkin_normal,
            Defense => LevelControl.I.curEnemySkin_defense,
            Attack => LevelControl.I.curEnemySkin_attack,
            _ => null,
        };
        return ModelOf(unit, skins?[Math.Clamp(camp - Constant.Global.RedCampID, 0, skins.Length - 1)] ?? 0);
    }

    static int ModelOf(int unit, int skin) => skin % 100 + unit * ClassModels + FirstModel;

    // The soldiers of the home page.

    static bool HasEyes => GameModule.Config.funcSettingConfig.ModelWithEye;
    public static string SkinAtlas => HasEyes ? UIAtlas.SkinAndToolIconWithEye : UIAtlas.SkinAndToolIcon;

    void SetUpHomeScene(object?[]? args)
    {
        if (GameControl.I.SceneRoot is not { } scene) return;
        var hasEyes = HasEyes;
        scene.NormalGroupWithEye?.Parent?.SetActive(hasEyes);
        scene.NormalGroup?.Parent?.SetActive(!hasEyes);
        SceneObject?[] stands = hasEyes
            ? [scene.NormalGroupWithEye, scene.DefenseGroupWithEye, scene.AttackGroupWithEye]
            : [scene.NormalGroup, scene.DefenseGroup, scene.AttackGroup];
        if (stands is not [{ } normal, { } defense, { } attack]) return;
        (classStands[General], classStands[Defense], classStands[Attack]) = (normal, defense, attack);
        (normalStandPos, defenseStandPos, attackStandPos) = (normal.LocalPosition, defense.LocalPosition, attack.LocalPosition);
        for (var unit = General; unit <= SoldierClass.Count; unit++) homeSoldiers.TryAdd(unit, []);
        DressSoldiers();
    }

    /// <summary>The scene may be there before the soldiers' templates are, or after them.</summary>
    void OnLogicLoading(object?[]? args)
    {
        if (args.TryRead(out bool isLoaded) && isLoaded) DressSoldiers();
    }

    /// <summary>Plays an effect on the soldier who wears the new skin.</summary>
    public void CelebrateSkin(int unit)
    {
        if (classStands.TryGetValue(unit, out var stand)) GameModule.Effect.Show(Constant.EffectID.UnitUpgraded, stand.LocalPosition, stand.Parent);
    }

    public void DressSoldiers()
    {
        ChangeSkinUse(General, Data.skinNo_normal);
        ChangeSkinUse(Defense, Data.skinNo_defense);
        ChangeSkinUse(Attack, Data.skinNo_attack);
    }

    public void ChangeSkinUse(int unit, int skin)
    {
        if (!homeSoldiers.TryGetValue(unit, out var soldiers)) return;
        if (!soldiers.ContainsKey(skin)) CreatorHomeSoldier(skin);
        foreach (var (id, soldier) in soldiers) soldier.SetActive(id == skin);
    }

    /// <summary>False for an unknown skin.</summary>
    public bool CreatorHomeSoldier(int skin)
    {
        if (!GameModule.Config.dicSkin.TryGetValue(skin, out var row)) return false;
        // A copy of their own: battles take what lies hidden in the common pool.
        if (!classStands.TryGetValue(row.soldierType, out var stand) || GameModule.Resources.GetPrefab(row.prefabId) is not { } soldier) return true;
        soldier.SetActive(false);
        soldier.SetParent(stand);
        (soldier.LocalPosition, soldier.LocalRotation, soldier.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        soldier.SetLayer(stand.Layer);
        foreach (var part in soldier.GetAllInDescendants<MeshRenderer>(inactiveToo: true))
            part.Colour = LevelControl.I.GetCampColor(Constant.Global.PlayCampID);
        soldier.Add<ShowcasePose>();
        homeSoldiers[row.soldierType][skin] = soldier;
        return true;
    }

    // They turn with the finger while the skin shop is open.

    /// <summary>From 1 to 3 and on from the beginning.</summary>
    static int LoopSelectNo(int unit, int step) => (unit + step + SoldierClass.Count - 1) % SoldierClass.Count + 1;

    public void Updata(float elapse, float realElapse)
    {
        if (!isShopUIOn || classStands.Count < SoldierClass.Count) return;
        if (Input.WasPointerPressed && Input.PointerPosition.Y > DragHeight) (isFingerMove, dragStartX, dragOffset) = (true, Input.PointerPosition.X, 0);
        if (!isFingerMove) return;
        if (Input.IsPointerDown)
        {
            dragOffset = Math.Clamp(Input.PointerPosition.X - dragStartX, -maxDragDistance, maxDragDistance);
            Place(dragOffset / maxDragDistance);
        }
        if (Input.IsPointerDown && !Input.WasPointerReleased) return;
        isFingerMove = false;
        var isTurned = Math.Abs(dragOffset) / maxDragDistance > TurnsFrom;
        if (isTurned) curSelectNo = LoopSelectNo(curSelectNo, dragOffset > 0 ? 1 : -1);
        Settle();
        if (isTurned) MsgDispatcher.SendMessage(GlobalEventType.ChooseSoldier, curSelectNo);
    }

    /// <summary>Between their stands: 1 is a whole turn to the right, -1 one to the left.</summary>
    void Place(float turn)
    {
        var (front, next, previous) = (attackStandPos, normalStandPos, defenseStandPos);
        var isRight = turn > 0;
        var way = Math.Abs(turn);
        Move(curSelectNo, front, isRight ? previous : next);
        Move(LoopSelectNo(curSelectNo, 1), next, isRight ? front : previous);
        Move(LoopSelectNo(curSelectNo, -1), previous, isRight ? next : front);

        void Move(int unit, Vector3 from, Vector3 to)
        {
            Tween.KillAll(classStands[unit]);
            classStands[unit].LocalPosition = Vector3.Lerp(from, to, way);
        }
    }

    /// <summary>Everybody goes to where the class in front leaves them room.</summary>
    void Settle()
    {
        Go(curSelectNo, attackStandPos);
        Go(LoopSelectNo(curSelectNo, 1), normalStandPos);
        Go(LoopSelectNo(curSelectNo, -1), defenseStandPos);

        void Go(int unit, Vector3 place)
        {
            Tween.KillAll(classStands[unit]);
            classStands[unit].TweenLocalPosition(place, TurnTime).SetEase(Ease.BackOut);
        }
    }

    void OnRotateSoldier(object?[]? args)
    {
        if (!args.TryRead(out int unit) || unit == curSelectNo || unit is < General or > SoldierClass.Count || classStands.Count < SoldierClass.Count) return;
        curSelectNo = unit;
        Settle();
    }

    /// <summary>Nothing is remembered of a first advert any more.</summary>
    public void InitFirstAdsItem(int flag) { }
}

/// <summary>A soldier who isn't on his way. Animators forget their number while they are hidden.</summary>
sealed class ShowcasePose : Component
{
    const int Show = 2;

    protected override void OnEnabled() => Get<Animator>()?.SetNumber("Role", Show);
}
