using System.Collections;
using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>
/// Window above the field that stays open during the whole game. It shows the gold for hits and the stars of fighters, and hides the screen until the first
/// level is loaded.
/// </summary>
public sealed class CharacterInfoUI : BaseUI
{
    /// <summary>Height of the area with the health bars at the upper edge of the screen, in units of the UI.</summary>
    const float BarsHeight = 150;

    /// <summary>Offset of a coin from the gold number of the same hit, so that the coin doesn't cover the number.</summary>
    static readonly Vector2 coinOffset = new(0, 34);
    static readonly Vector2 aboveBar = new(0, 8);
    /// <summary>Alternative positions for a number whose position is occupied, in multiples of the number's size. The nearest come first.</summary>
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

    public CharacterInfoUI() => UINode = EUINode.UIMain;

    protected override void InitializeComponent() => (objHurtPat, objHUrt, objStar) = (Get("objHurtPat"), Get("objHUrt"), Get("objStar"));

    protected override void Awake()
    {
        StartWindowRoutine(MoveNumbersEveryFrame());
        Listen(GlobalEventType.Input_MouseUp, ClearStars);
        Listen(GlobalEventType.Fight_Start, ClearStars);
    }

    /// <summary>
    /// Shows the gold for a hit as a number above the fighter, and lets a coin fly to the purse. Gold for further hits on the same fighter is added to his
    /// number while it is visible.
    /// </summary>
    public void ShowHurt(Vector3 worldPos, long value, object? foe = null)
    {
        foreach (var shown in numbers)
            if (foe != null && shown.Target == foe)
            {
                shown.Add(value);
                return;
            }
        var number = idleNumbers.Count > 0 ? idleNumbers.Pop() : new(objHUrt.Clone(objHurtPat).Get<Label>()!);
        number.Reset(foe, value);
        var (aside, up) = ((int)FightConst.Hurt_RandomPos.X, (int)FightConst.Hurt_RandomPos.Y);
        var jitter = new Vector2(RandomHelper.Random(-aside, aside), RandomHelper.Random(0, up));
        var place = FindFreeNumberPosition(GameDefine.WorldPosToUI(worldPos) + aboveBar + jitter, number.Size);
        number.ShowAt(place);
        numbers.Add(number);
        GameUI.Current?.ShowCoinFlight(place + coinOffset);
    }

    /// <summary>Returns the free position that is nearest to the wanted one, so that numbers don't cover each other.</summary>
    Vector2 FindFreeNumberPosition(Vector2 wanted, Vector2 size)
    {
        var border = (objHurtPat.RectTransform!.Width - size.X) / 2;
        wanted.Y = MathF.Min(wanted.Y, objHurtPat.RectTransform.Height / 2 - BarsHeight - FightConst.Hurt_Anima_Pos.Y);
        foreach (var step in steps)
        {
            var place = wanted + step * size;
            if (MathF.Abs(place.X) <= border && !IsCoveredByNumber(place, size)) return place;
        }
        return wanted;
    }

    bool IsCoveredByNumber(Vector2 place, Vector2 size)
    {
        foreach (var other in numbers)
            if (other.WillOverlap(place, size)) return true;
        return false;
    }

    IEnumerator MoveNumbersEveryFrame()
    {
        while (true)
        {
            yield return null;
            for (var i = numbers.Count - 1; i >= 0; i--)
            {
                if (numbers[i].Move(Clock.Delta)) continue;
                idleNumbers.Push(numbers[i]);
                numbers.RemoveAt(i);
            }
        }
    }

    /// <summary>Creates a badge with the number of stars for a fighter in his cell. The caller has to destroy it.</summary>
    public RectTransform CreateRankBadge(int stars)
    {
        var badge = Get("objRank").Clone(Get("objRanks"));
        badge.GetInDescendants<Label>(inactiveToo: true)!.Text = stars.ToString();
        return badge.RectTransform!;
    }

    /// <summary>Creates a label with the fighter's stars. The caller has to destroy it.</summary>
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

    /// <summary>Fades in the screen when the first level is loaded.</summary>
    public async void FightLoadOver()
    {
        await Await();
        if (gameObject is not { IsAlive: true }) return;
        Get("imgMask").SetActive(false);
        TransitionAnima.I.Show();
    }
}
