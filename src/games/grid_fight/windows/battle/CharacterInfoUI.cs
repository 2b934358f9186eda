using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>Lies over the field for the whole run: numbers of gold, labels of stars, and the cover until the first level stands.</summary>
public sealed class CharacterInfoUI : BaseUI
{
    /// <summary>A number on its way up. It comes back for the next hit.</summary>
    sealed class HurtNumber(Label label)
    {
        const float Grown = FightConst.Hurt_Scale_Time, Shrinks = Grown * 2, Stands = Grown * 3, Leaves = Stands + FightConst.Hurt_Show_Time;

        static readonly Vector2 gap = new(12, 4);

        public readonly Label Label = label;
        Vector2 place;
        float age;
        long value;

        /// <summary>Who was hit.</summary>
        public object? Foe { get; private set; }
        public Vector2 Size { get; private set; }

        public void Begin(object? foe, long gold)
        {
            (Foe, value) = (foe, 0);
            Add(gold);
        }

        public void Add(long gold)
        {
            value += gold;
            Label.Text = "$" + GameDefine.LongToString(value);
            Size = Label.PreferredSize + gap;
        }

        public void Start(Vector2 at)
        {
            (place, age) = (at, 0);
            Label.Object.SetActive(true);
            Show();
        }

        /// <summary>Whether it stands there, or will pass on its way up.</summary>
        public bool IsInTheWay(Vector2 at, Vector2 size)
        {
            var (distance, room) = (at - place, (Size + size) / 2);
            return MathF.Abs(distance.X) < room.X && distance.Y > -room.Y && distance.Y < room.Y + FightConst.Hurt_Anima_Pos.Y;
        }

        /// <summary>False when it has gone.</summary>
        public bool Move(float seconds)
        {
            age += seconds;
            Show();
            var isThere = age < Leaves + FightConst.Hurt_Move_Time;
            if (!isThere) Label.Object.SetActive(false);
            return isThere;
        }

        void Show()
        {
            var leaving = Math.Clamp((age - Leaves) / FightConst.Hurt_Move_Time, 0, 1);
            Label.Object.LocalScale = new(
                age < Grown ? FightConst.Hurt_Scale * Ease.QuadOut.GetProgress(age / Grown)
                : age < Shrinks ? FightConst.Hurt_Scale
                : age < Stands ? FightConst.Hurt_Scale + (1 - FightConst.Hurt_Scale) * Ease.QuadOut.GetProgress((age - Shrinks) / Grown) : 1);
            Label.RectTransform.AnchoredPosition = place + FightConst.Hurt_Anima_Pos * leaving;
            Label.Colour = Colour.White.WithAlpha(1 - leaving);
        }
    }

    /// <summary>Of the upper end of the screen, where the bars of health are.</summary>
    const float BarsHeight = 150;

    /// <summary>It must not cover its number.</summary>
    static readonly Vector2 coinOffset = new(0, 34);
    static readonly Vector2 aboveBar = new(0, 8);
    /// <summary>Where a number goes that finds its place taken, in parts of its size: the nearest first.</summary>
    static readonly Vector2[] steps =
    [
        .. from x in Enumerable.Range(-6, 13)
           from y in Enumerable.Range(-3, 7)
           orderby 0.6f * x * x + y * y
           select new Vector2(x / 2f, y),
    ];

    readonly List<HurtNumber> numbers = [];
    readonly Stack<HurtNumber> idleNumbers = [];
    SceneObject objHurtPat = null!, objHUrt = null!, objStar = null!;
    int updateId;

    public CharacterInfoUI() => UINode = EUINode.UIMain;

    protected override void InitializeComponent() => (objHurtPat, objHUrt, objStar) = (Get("objHurtPat"), Get("objHUrt"), Get("objStar"));

    protected override void Awake()
    {
        updateId = UpdateManager.AddHandle(MoveNumbers);
        MsgDispatcher.AddEventListener(GlobalEventType.Input_MouseUp, ClearStars);
        MsgDispatcher.AddEventListener(GlobalEventType.Fight_Start, OnFirstFight);
    }

    public override void Dispose()
    {
        base.Dispose();
        UpdateManager.RemoveHandleById(updateId);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Input_MouseUp, ClearStars);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Fight_Start, OnFirstFight);
    }

    /// <summary>
    /// The gold of a hit jumps out of a fighter, and a coin sets out for the purse. Further hits on the same foe add to
    /// his number while it stands.
    /// </summary>
    public void ShowHurt(Vector3 worldPos, long value, object? foe = null)
    {
        foreach (var standing in numbers)
            if (foe != null && standing.Foe == foe)
            {
                standing.Add(value);
                return;
            }
        var number = idleNumbers.Count > 0 ? idleNumbers.Pop() : new(objHUrt.Clone(objHurtPat).Get<Label>()!);
        number.Begin(foe, value);
        var (aside, up) = ((int)FightConst.Hurt_RandomPos.X, (int)FightConst.Hurt_RandomPos.Y);
        var jitter = new Vector2(RandomHelper.Random(-aside, aside), RandomHelper.Random(0, up));
        var place = FindRoom(GameDefine.WorldPosToUI(worldPos) + aboveBar + jitter, number.Size);
        number.Start(place);
        numbers.Add(number);
        Module.GetUI<GameUI>()?.TakeCoin(place + coinOffset);
    }

    /// <summary>In a crowd numbers step aside for those that came before them.</summary>
    Vector2 FindRoom(Vector2 wanted, Vector2 size)
    {
        var border = (objHurtPat.RectTransform!.Width - size.X) / 2;
        wanted.Y = MathF.Min(wanted.Y, objHurtPat.RectTransform.Height / 2 - BarsHeight - FightConst.Hurt_Anima_Pos.Y);
        foreach (var step in steps)
        {
            var place = wanted + step * size;
            if (MathF.Abs(place.X) <= border && !IsTaken(place, size)) return place;
        }
        return wanted;
    }

    bool IsTaken(Vector2 place, Vector2 size)
    {
        foreach (var other in numbers)
            if (other.IsInTheWay(place, size)) return true;
        return false;
    }

    void MoveNumbers()
    {
        if (gameObject is not { IsAlive: true }) return;
        for (var i = numbers.Count - 1; i >= 0; i--)
        {
            if (numbers[i].Move(Clock.Delta)) continue;
            idleNumbers.Push(numbers[i]);
            numbers.RemoveAt(i);
        }
    }

    /// <summary>A new badge for a fighter in his cell, which belongs to the caller.</summary>
    public RectTransform GetRank(int stars)
    {
        var badge = Get("objRank").Clone(Get("objRanks"));
        badge.GetInDescendants<Label>(inactiveToo: true)!.Text = stars.ToString();
        return badge.RectTransform!;
    }

    /// <summary>A new label, which belongs to the caller.</summary>
    public RectTransform GetCharacterStar(int characterId)
    {
        var star = Get("objCharacterStar").Clone(objStar);
        star.GetInDescendants<Label>()!.Text = ConfigMgr.Instance.dicCharacter[characterId].stars.ToString();
        star.RectTransform!.AnchoredPosition = new(GameDefine.OutsideCamreaPos.X, GameDefine.OutsideCamreaPos.Y);
        return star.RectTransform;
    }

    [KnownOutside] public RectTransform GetCharacterHP(CampType camp) => Get(camp == CampType.Enemy ? "objEnemyHP" : "objPlayerHP").Clone(Get("objHPPat"))
        .RectTransform!;

    void ClearStars(object?[]? args)
    {
        for (var i = objStar.Children.Count - 1; i >= 0; i--) objStar.Children[i].Destroy();
    }

    void OnFirstFight(object?[]? args)
    {
        ClearStars(args);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Fight_Start, OnFirstFight);
    }

    /// <summary>Opens the dark screen on the first level.</summary>
    public async void FightLoadOver()
    {
        await Await();
        if (gameObject is not { IsAlive: true }) return;
        Get("imgMask").SetActive(false);
        TransitionAnima.I.Show();
    }
}
