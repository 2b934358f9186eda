namespace KVNSDK;

/// <summary>
/// Handles the user services. The desktop has no accounts and no store: shared texts are copied to the clipboard, and reviews,
/// feedback and purchases use pages of our own.
/// </summary>
static class DesktopUser
{
    public static void Add(DesktopSDK sdk)
    {
        foreach (var feature in (string[])["showLogin", "isRequestLocationInEeaOrUnknownStatic"]) sdk.On(feature, false);
        sdk.On("getUnderAgeLimitLevelStatic", 0);
        // -1 means unknown: the desktop can't detect whether an advert led to the installation.
        sdk.On("getOrganicInstallStatic", -1);

        sdk.On("isShowShare", true);
        sdk.On("shareText", args => Copy(args[1]));
        sdk.On("shareApp", args => Copy($"{args[1]}\n{args[2]}"));

        sdk.On("isShowEvaluate", !sdk.Settings.SkipsAds);
        sdk.On("showEvaluate", _ => DesktopScreens.Open<ReviewScreen>("Sdk/Review",
            screen => screen.Rated += stars => Keep(("id", "review"), ("stars", stars))));
        sdk.On("showFeedback", _ => DesktopScreens.Open<FeedbackScreen>("Sdk/Feedback",
            screen => screen.Said += (topics, words) => Keep(("id", "feedback"), ("topics", topics), ("words", words))));

        sdk.On("buyProduct", args => Sell((string)args[0]!, $"{args[1]}", $"{args[2]}"));

        void Keep(params List<(string, object?)> said)
        {
            sdk.Events.Write(said);
            Toasts.Show(GameFrameWorkLang.Get("Sdk_Thanks"));
        }
    }

    /// <summary>Copies a shared text. If it is empty, the text from the online parameters or the program's name is used.</summary>
    static void Copy(object? text)
    {
        string?[] choices = [$"{text}".Trim(), AppInfoManager.Instance?.GetOnlineConfigParams("EnShare"), GameFrameWorkLang.Get("Choice.Title")];
        Clipboard.Text = choices.First(static words => !string.IsNullOrWhiteSpace(words))!;
        Toasts.Show(GameFrameWorkLang.Get("Sdk_Copied"));
    }

    static void Sell(string id, string title, string price)
    {
        if (!DesktopScreens.Open<PurchaseScreen>("Sdk/Screen", screen => screen.Offer(title, price, Answer))) Answer(false);

        void Answer(bool isPaid) => NativeMessages.Send("purchaseResult", $$"""{"productId":"{{id}}","result":"{{(isPaid ? 0 : 1)}}"}""");
    }
}
