namespace KVNSDK;

/// <summary>
/// Handles the user services. The desktop has no accounts and no store: shared texts are copied to the clipboard, and reviews,
/// feedback and purchases use pages of our own.
/// </summary>
static class DesktopUser
{
    public static void AddHandlers(DesktopSDK sdk)
    {
        foreach (var method in (string[])["showLogin", "isRequestLocationInEeaOrUnknownStatic"]) sdk.AddHandler(method, false);
        sdk.AddHandler("getUnderAgeLimitLevelStatic", 0);
        // The source of the installation is unknown (-1), because the desktop can't detect whether an advert led to it.
        sdk.AddHandler("getOrganicInstallStatic", -1);

        sdk.AddHandler("isShowShare", true);
        sdk.AddHandler("shareText", args => CopySharedText(args[1]));
        sdk.AddHandler("shareApp", args => CopySharedText($"{args[1]}\n{args[2]}"));

        sdk.AddHandler("isShowEvaluate", !sdk.Settings.SkipsAds);
        sdk.AddHandler("showEvaluate", _ => DesktopScreens.TryEnqueueScreen<ReviewScreen>("Sdk/Review",
            screen => screen.Rated += stars => SaveAndThank(("id", "review"), ("stars", stars))));
        sdk.AddHandler("showFeedback", _ => DesktopScreens.TryEnqueueScreen<FeedbackScreen>("Sdk/Feedback",
            screen => screen.Submitted += (topics, words) => SaveAndThank(("id", "feedback"), ("topics", topics), ("words", words))));

        sdk.AddHandler("buyProduct", args => OfferProduct((string)args[0]!, $"{args[1]}", $"{args[2]}"));

        void SaveAndThank(params List<(string, object?)> answer)
        {
            sdk.Events.WriteEvent(answer);
            Toasts.ShowToast(GameFrameWorkLang.Get("Sdk_Thanks"));
        }
    }

    /// <summary>Copies a shared text. If it is empty, the text from the online parameters or an invitation is used.</summary>
    static void CopySharedText(object? text)
    {
        string?[] choices = [$"{text}".Trim(), AppInfoManager.Instance?.GetOnlineConfigParams("EnShare"), GameFrameWorkLang.Get("Sdk_Invitation")];
        Clipboard.Text = choices.First(static words => !string.IsNullOrWhiteSpace(words))!;
        Toasts.ShowToast(GameFrameWorkLang.Get("Sdk_Copied"));
    }

    static void OfferProduct(string id, string title, string price)
    {
        if (!DesktopScreens.TryEnqueueScreen<PurchaseScreen>("Sdk/Screen", screen => screen.OfferProduct(title, price, Answer))) Answer(false);

        void Answer(bool isPaid) => NativeMessages.SendMessage("purchaseResult", $$"""{"productId":"{{id}}","result":"{{(isPaid ? 0 : 1)}}"}""");
    }
}
