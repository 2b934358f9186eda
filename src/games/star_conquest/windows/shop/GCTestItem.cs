namespace Proj_rivo.Shop;

/// <summary>A list cell with an image, which calls onClick when it is clicked.</summary>
[KnownOutside("For trying out lists.")]
public sealed class GCTestItem : BaseItem
{
    public Action<GCTestItem>? onClick;

    protected override void Awake() => gameObject.SetClick(() => onClick?.Invoke(this));

    public override void Dispose()
    {
        onClick = null;
        base.Dispose();
    }
}
