using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>Functions that all packs in the store share.</summary>
static class Pack
{
    /// <summary>Index of the image that shows the item, among the images of a copy.</summary>
    const int iconImageIndex = 1;

    /// <summary>Returns false for a product with tools that the player hasn't unlocked yet.</summary>
    public static bool HasOnlyUnlockedTools(GameProductConfig product) =>
        !Array.Exists(Tool.All, tool => tool.Level > LevelControl.I.RealLevel && product.itemConfig.Contains($"{(int)tool.Type}_"));

    /// <summary>Adds a copy of `pattern` to `parent` for each item of a text such as "1001_500;2001_2" (item ID and count).</summary>
    public static void AddItemWidgets(SceneObject pattern, SceneObject parent, string items, Func<int, string, string> write)
    {
        foreach (var item in items.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (item.Split('_') is not [var id, var count] || !int.TryParse(id, out var itemId)
                || !GameModule.Config.dicGameItem.TryGetValue(itemId, out var row)) continue;
            var copy = pattern.Clone(parent);
            copy.MakeLastSibling();
            copy.GetAllInBranch<Image>(inactiveToo: true)[iconImageIndex].SetSprite(row.ItemIcon, row.atlasName);
            copy.GetInDescendants<Label>()!.Text = write(itemId, count);
        }
    }

    /// <summary>Shows the product's price on a button, and requests the purchase when the button is clicked.</summary>
    public static void BindBuyButton(GameProductConfig product, Button buy)
    {
        buy.Object.GetInDescendants<Label>()!.Text = product.priceText.Value;
        buy.AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.button01);
            IapManager.Instance?.IapImp?.RequestBuyProduct(product.price);
        });
    }
}
