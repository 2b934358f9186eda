namespace Proj_rivo.RedDot;

/// <summary>A check for a red dot, which sets <see cref="RedDotItemBase.IsShowRedDot"/>.</summary>
public delegate void RedDotEvent(RedDotItemBase item);

/// <summary>Shows a red dot on a button while its check finds something new.</summary>
public class RedDotItemBase : Component
{
    public SceneObject? DotPrefab;
    public Vector2 Scale = Vector2.One;
    public AnchorType RectAnchorType;
    public Vector2 PosOffset;
    /// <summary>Name of the check, which is a method of <see cref="GlobalRedDotEvent"/>.</summary>
    public string Check = "";
    public RedDotEvent? CheckActionBool;

    public bool IsShowRedDot { get; set; }
    public object? DotRedParam { get; private set; }

    protected override void OnStart()
    {
        if (Check != "") CheckActionBool ??= GlobalRedDotEvent.FindCheckByName(Check);
        if (CheckActionBool != null) RedDotControl.I.AddItem(this);
    }

    public virtual void ShowRedDot() => DotPrefab?.SetActive(IsShowRedDot);

    public virtual void CheackRedDot()
    {
        IsShowRedDot = false;
        CheckActionBool?.Invoke(this);
    }

    [KnownOutside] public void InitRedDot(object? param) => DotRedParam = param;

    protected override void OnDestroyed()
    {
        if (CheckActionBool != null) RedDotControl.I.RemoveItem(this);
    }
}
