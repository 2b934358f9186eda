using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>What all packs of the store have in common.</summary>
static class Pack
{
    /// <summary>Which of the images of a copy shows the thing.</summary>
    const int iconImageIndex = 1;

    /// <summary>Nobody pays for tools that he can't use yet.</summary>
    public static bool IsOfUse(GameProductConfig product) =>
        !Array.Exists(Tool.All, tool => tool.Level > LevelControl.I.RealLevel && product.itemConfig.Contains($"{(int)tool.Type}_"));

    /// <summary>Copies the pattern for each item of a text such as "1001_500;2001_2".</summary>
    public static void Fill(SceneObject pattern, SceneObject parent, string items, Func<int, string, string> write)
    {
        foreach (var item in items.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (item.Split('_') is not [var id, var count] || !int.TryParse(id, out var itemId)
                || !GameModule.Config.dicGameItem.TryGetValue(itemId, out var row)) continue;
            var copy = pattern.Clone(parent);
            copy.MoveToEnd();
            copy.GetAllInDescendants<Image>(inactiveToo: true)[iconImageIndex].SetSprite(row.ItemIcon, row.atlasName);
            copy.GetInDescendants<Label>()!.Text = write(itemId, count);
        }
    }

    /// <summary>The button bears the price.</summary>
    public static void Sell(GameProductConfig product, Button buy)
    {
        buy.Object.GetInDescendants<Label>()!.Text = product.priceText.Value;
        buy.AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.button01);
            IapManager.Instance?.IapImp?.RequestBuyProduct(product.price);
        });
    }
}
