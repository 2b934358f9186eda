namespace Proj_rivo.Shop;

/// <summary>A cell with a picture that tells its touches.</summary>
public sealed class GCTestItem : BaseItem
{
    public Action<GCTestItem>? onClick;
}
