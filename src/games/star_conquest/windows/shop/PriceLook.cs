namespace Proj_rivo.Shop;

/// <summary>Shows prices in gold on buttons. Prices that the player can't pay are red.</summary>
static class PriceLook
{
    static readonly Colour tooExpensive = new(1, 0, 0, 1), usualEdge = Colour.FromRgb(0xB85A10);

    public static void ShowPriceAndAffordability(this Label label, int price)
    {
        var canPay = GameModule.LocalData.goldNum >= price;
        label.Text = price.ToString();
        (label.Colour, label.EdgeColour) = canPay ? (Colour.White, usualEdge) : (tooExpensive, Colour.White);
    }
}
