namespace KVNSDK;

/// <summary>The desktop's replacement for a store: asks whether the player wants to buy a product, but charges no money.</summary>
sealed class PurchaseScreen : Component
{
    /// <summary>Offers a product. `answered` receives true if the player bought it.</summary>
    public void OfferProduct(string title, string price, Action<bool> answered)
    {
        var question = Question.ShowQuestion(Object, "Sdk_Purchase", "Sdk_Buy", "Sdk_DontBuy", buys =>
        {
            Object.Destroy();
            answered(buys);
        });
        var content = question.Get<Outlets>()!.Find("content")!.Get<Label>()!;
        content.Text = string.Format(content.Text, title, price);
    }
}
