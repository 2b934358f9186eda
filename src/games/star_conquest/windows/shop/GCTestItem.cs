namespace Proj_rivo.Shop;

/// <summary>A cell with a picture that tells its touches.</summary>
[KnownOutside("For whoever tries a list out.")]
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
