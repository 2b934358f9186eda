/*
 * Keeps its own type and the type chosen in the window, and passes clicks on its object to the
 * onClick handler.
 */
namespace Proj_serka.Shop;

/// <summary>The tab of one kind of skins.</summary>
public sealed class PageItem : BaseItem
{
    public Action<PageItem>? onClick;
    public int type, chooseType;

    protected override void Awake() => gameObject.SetClick(() => onClick?.Invoke(this));

    public void SetData(int type, int chooseType)
    {
        (this.type, this.chooseType) = (type, chooseType);
        Refresh();
    }

    public override void Dispose()
    {
        // Lets go of the handler, so a late click does nothing.
        onClick = null;
        base.Dispose();
    }
}
