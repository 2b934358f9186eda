namespace Proj_rivo.RedDot;

public enum DetectType { Update, PerSecond, Message }

public enum AnchorType { RightTop, RightBottom, LeftTop, LeftBottom }

/// <summary>Asks every red dot now and then whether there is something new.</summary>
public sealed class RedDotControl : ControlBase<RedDotControl>, IControl
{
    public bool ActiveUpdate { get; set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void InitRedDot(DetectType type) { }
    public void AddItem(RedDotItemBase item) { }
    public void RemoveItem(RedDotItemBase item) { }
}
