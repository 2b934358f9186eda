using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>The buttons of the play screen that offer fighters. If the player has no room for another fighter, advice replaces them.</summary>
sealed class OfferPanel
{
    /// <summary>
    /// The two buttons for one type of fighters: one sells a fighter for gold, the other gives him for a video and appears if the player has too little gold.
    /// </summary>
    sealed record Offer(CharacterFamily Family, Button Gold, FreeFighterButton Video)
    {
        readonly Label[] prices = [.. new[] { Gold, Video }.Select(static button => button.Object.GetInDescendants<Label>(inactiveToo: true)!)];

        public void ShowPrice(long price)
        {
            foreach (var label in prices) label.Text = GameDefine.LongToString(price);
        }
    }

    readonly Offer[] offers;
    readonly SceneObject buttons, assassinOffer;
    readonly Button full;
    readonly UILangText fullText;

    public OfferPanel(GameUI screen)
    {
        offers = [.. CharacterFamily.All.Select(family =>
            new Offer(family, screen.Get<Button>(family.Button + "_Gold"), screen.Get<FreeFighterButton>(family.Button + "_AD")))];
        (buttons, assassinOffer) = (screen.Get("objAddBtns"), screen.Get("objAddMove"));
        (full, fullText) = (screen.Get<Button>("objFull"), screen.Get<UILangText>("textFull"));
    }

    public void BindButtons()
    {
        foreach (var offer in offers)
        {
            offer.Gold.AddClick(() => BuyFighterForGold(offer));
            offer.Video.AddVideoPlayCallBack(watched => BuyFighterIfVideoWatched(offer.Family.Type, watched));
        }
    }

    public RectTransform GetGoldButton(CharacterType type) => offers.First(offer => offer.Family.Type == type).Gold.Object.RectTransform!;

    public void Refresh()
    {
        foreach (var offer in offers) offer.ShowPrice(FightManager.Instance.GetCharacterCost(offer.Family.Type));
        var isFull = FightManager.Instance.CheackPlayerCharacterFull();
        full.Object.SetActive(isFull);
        if (isFull) ShowFullBagAdvice();
        // While the guide runs, it decides which purchases are visible.
        if (!GuideManager.Instance.IsGuideOver()) return;
        if (isFull) buttons.SetActive(false);
        else RefreshOfferButtons();
    }

    /// <summary>Shows advice to a player whose field and bag are both full. If he can merge fighters in the bag, pressing the advice opens it.</summary>
    void ShowFullBagAdvice()
    {
        var field = FightManager.Instance.CharacterGridDatas.Select(static fighter => fighter.characterId).ToList();
        var isPairOnField = HasPair(field);
        var isPairInBag = !isPairOnField && HasPair([.. field, .. LevelManager.Instance.BagCharacterIds]);
        fullText.Key = isPairOnField ? "GameUI.Full" : isPairInBag ? "GameUI.FullBag" : "GameUI.FullArmy";
        full.IsInteractable = isPairInBag;

        static bool HasPair(List<int> ids) => ids.GroupBy(static id => id).Any(static equals => equals.Count() > 1 && FightManager.HasMergeResult(equals.Key));
    }

    void RefreshOfferButtons()
    {
        foreach (var offer in offers)
        {
            var isOpen = offer.Family.IsOpen();
            var canPay = LevelManager.Instance.CheckGold(FightManager.Instance.GetCharacterCost(offer.Family.Type));
            offer.Gold.Object.SetActive(isOpen && canPay);
            offer.Video.Object.SetActive(isOpen && !canPay);
            offer.Video.IsUsedUp = !InsertControl.I.HasFighterVideo;
        }
        if (ProcessControl.I.IsReachAssassin()) assassinOffer.SetActive(true);
        buttons.SetActive(true);
    }

    /// <summary>Shows only the purchase for gold of one family, or no purchase if the type is null.</summary>
    public void ShowOnlyGoldOfferOfType(CharacterType? type)
    {
        foreach (var offer in offers)
        {
            offer.Gold.Object.SetActive(offer.Family.Type == type);
            offer.Video.Object.SetActive(false);
        }
    }

    void BuyFighterForGold(Offer offer)
    {
        AudioDefine.PlayAudio(AudioDefine.ui_purchase);
        FightManager.Instance.PurchasePlayerCharacterByGold(offer.Family.Type);
        // One of these buttons may have replaced the purchase while the player is still pressing there quickly.
        offer.Video.IgnoreQuickPresses();
        full.IgnoreQuickPresses();
    }

    static void BuyFighterIfVideoWatched(CharacterType type, bool watched)
    {
        if (!watched) return;
        AudioDefine.PlayAudio(AudioDefine.ui_purchase);
        InsertControl.I.IncrementFighterVideos();
        var count = LevelControl.I.LevelId > ConfigMgr.Instance.settingConfig.Character_AddOnceLevel ? 2 : 1;
        for (var i = 0; i < count; i++)
            if (FightManager.Instance.CheackPlayerCharacterFull()) GiveGoldInsteadOfFighter(type);
            else FightManager.Instance.PurchasePlayerCharacter(FightConst.GetOriginalCharacterId(type));
    }

    /// <summary>Pays the fighter's price in gold, because the video was watched but neither the field nor the bag has room.</summary>
    static void GiveGoldInsteadOfFighter(CharacterType type)
    {
        var price = FightManager.Instance.GetCharacterCost(type);
        LevelManager.Instance.ChangeGold(price);
        LevelManager.SaveAll();
        EffectDefine.ShowGoldEffect();
        SDKToolManager.Instance?.ShowToast(GameModule.Lang.GetFormat("Tip.Bag.Full", GameDefine.LongToString(price)));
    }
}
