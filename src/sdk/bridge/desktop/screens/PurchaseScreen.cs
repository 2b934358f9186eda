namespace KVNSDK;

/// <summary>The desktop's store: it asks, but takes no money.</summary>
sealed class PurchaseScreen : Component
{
    /// <summary>Told whether the player bought.</summary>
    public void Offer(string title, string price, Action<bool> answered)
    {
        var question = Question.Ask(Object, "Sdk_Purchase", "Sdk_Buy", "Sdk_DontBuy", buys =>
        {
            Object.Destroy();
            answered(buys);
        });
        var content = question.Get<Outlets>()!.Find("content")!.Get<Label>()!;
        content.Text = string.Format(content.Text, title, price);
    }
}
