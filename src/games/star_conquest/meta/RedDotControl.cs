/*
 * Keeps a list of red dot items, which add themselves when they start and leave when destroyed.
 * Nothing is checked until InitRedDot picks a mode and sets ActiveUpdate. Updata then refreshes
 * the list on every call or about once a second, but never in Message mode.
 */
namespace Proj_rivo.RedDot;

public enum DetectType { Update, PerSecond, Message }

public enum AnchorType { RightTop, RightBottom, LeftTop, LeftBottom }

/// <summary>Checks all red dots regularly, and shows those that have something new.</summary>
public sealed class RedDotControl : ControlBase<RedDotControl>, IControl
{
    readonly List<RedDotItemBase> redDotItemBases = [];
    DetectType detectType = DetectType.PerSecond;
    float elapsed;

    public bool ActiveUpdate { get; set; }

    public void OnInit()
    {
        ActiveUpdate = false;
        redDotItemBases.Clear();
    }

    public void InitRedDot(DetectType type) => (detectType, ActiveUpdate) = (type, true);

    public void AddItem(RedDotItemBase item)
    {
        redDotItemBases.Add(item);
        CLog.LogGreen("有红点注册: " + item.Object.Name);
    }

    public void RemoveItem(RedDotItemBase item)
    {
        redDotItemBases.Remove(item);
        CLog.LogGreen("有红点退出: " + item.Object.Name);
    }

    public void Updata(float elapse, float realElapse)
    {
        if (!ActiveUpdate) return;
        elapsed += realElapse;
        if (detectType == DetectType.Update) UpdateAllRedDots();
        else if (detectType == DetectType.PerSecond && elapsed >= 1)
        {
            // Drops the excess instead of carrying it over: 0.9 + 0.3 gives 1.2, then 0.
            elapsed = 0;
            UpdateAllRedDots();
        }
    }

    void UpdateAllRedDots()
    {
        // An index loop tolerates a check that adds items, where foreach would throw.
        for (var i = 0; i < redDotItemBases.Count; i++)
        {
            if (!redDotItemBases[i].IsAlive) continue;
            // Must precede ShowRedDot, which displays the IsShowRedDot set here.
            redDotItemBases[i].CheackRedDot();
            redDotItemBases[i].ShowRedDot();
        }
    }

    public void OnDispose() => instance = null;
}
