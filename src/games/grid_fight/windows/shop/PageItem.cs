namespace Proj_serka.Shop;

/// <summary>The tab of one kind of skins.</summary>
public sealed class PageItem : BaseItem
{
    public Action<PageItem>? onClick;
    public int type, chooseType;

    public void SetData(int type, int chooseType) { }
}
