namespace KVNSDK;

/// <summary>The desktop's replacement for a store: asks whether the player wants to buy a product, but charges no money.</summary>
sealed class PurchaseScreen : Component
{
    Action<bool> answer = null!;

    /// <summary>Offers a product. `answered` receives true if the player bought it.</summary>
    public void OfferProduct(string title, string price, Action<bool> answered)
    {
        answer = answered;
        var question = Question.ShowQuestion(Object, "Sdk_Purchase", "Sdk_Buy", "Sdk_DontBuy", CloseWithAnswer);
        var content = question.Get<Outlets>()!.Find("content")!.Get<Label>()!;
        content.Text = string.Format(content.Text, title, price);
    }

    void CloseWithAnswer(bool buys)
    {
        if (!IsAlive) return;
        Object.Destroy();
        answer(buys);
    }

    protected override void OnKey(Key key, bool repeated)
    {
        if (key == Key.Escape && !repeated) CloseWithAnswer(false);
    }
}
