using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>A number that shows the gold for a hit and then rises. The object is reused for later hits.</summary>
sealed class HurtNumber(Label label)
{
    /// <summary>Ages in seconds at which the phases of the animation begin and end.</summary>
    const float GrowEnd = FightConst.Hurt_Scale_Time, ShrinkStart = GrowEnd * 2, ShrinkEnd = GrowEnd * 3,
        LeaveStart = ShrinkEnd + FightConst.Hurt_Show_Time;

    static readonly Vector2 gap = new(12, 4);

    Vector2 place;
    float age;
    long value;

    /// <summary>The fighter who was hit.</summary>
    public object? Target { get; private set; }
    public Vector2 Size { get; private set; }

    public void Reset(object? foe, long gold)
    {
        (Target, value) = (foe, 0);
        Add(gold);
    }

    public void Add(long gold)
    {
        value += gold;
        label.Text = "$" + GameDefine.LongToString(value);
        Size = label.PreferredSize + gap;
    }

    public void ShowAt(Vector2 at)
    {
        (place, age) = (at, 0);
        label.Object.SetActive(true);
        Show();
    }

    /// <summary>Returns whether this number covers the position `at`, or will cover it on its way up.</summary>
    public bool WillOverlap(Vector2 at, Vector2 size)
    {
        var (distance, room) = (at - place, (Size + size) / 2);
        return MathF.Abs(distance.X) < room.X && distance.Y > -room.Y && distance.Y < room.Y + FightConst.Hurt_Anima_Pos.Y;
    }

    /// <summary>Advances the animation. Returns false once the number has disappeared.</summary>
    public bool Move(float seconds)
    {
        age += seconds;
        Show();
        var isThere = age < LeaveStart + FightConst.Hurt_Move_Time;
        if (!isThere) label.Object.SetActive(false);
        return isThere;
    }

    void Show()
    {
        var leaving = Math.Clamp((age - LeaveStart) / FightConst.Hurt_Move_Time, 0, 1);
        label.Object.LocalScale = new(
            age < GrowEnd ? FightConst.Hurt_Scale * Ease.QuadOut.GetProgress(age / GrowEnd)
            : age < ShrinkStart ? FightConst.Hurt_Scale
            : age < ShrinkEnd ? FightConst.Hurt_Scale + (1 - FightConst.Hurt_Scale) * Ease.QuadOut.GetProgress((age - ShrinkStart) / GrowEnd) : 1);
        label.RectTransform.AnchoredPosition = place + FightConst.Hurt_Anima_Pos * leaving;
        label.Colour = Colour.White.WithAlpha(1 - leaving);
    }
}
