using CommonGameModule;
using Proj_serka.Fight;
using Proj_serka.Guide;
using Proj_serka.Home;
using Proj_serka.Shop;

namespace Proj_serka.Battle;

/// <summary>The play screen: gold, purchases, the fight button, the bag, and the hand of the guide.</summary>
public sealed class GameUI : BaseUI
{
    const string StarConquest = "Proj_rivo", PassedBlock = "Battle_block_01", CurrentBlock = "Battle_block_02";
    const int PresentCoins = 12;

    /// <summary>Buys one kind of fighters: with gold, or for a video when the gold is short.</summary>
    sealed record Offer(CharacterFamily Family, Button Gold, VideoButton Video)
    {
        readonly Label[] prices = [.. new[] { Gold, Video }.Select(static button => button.Object.GetInDescendants<Label>(inactiveToo: true)!)];

        public void ShowPrice(long price)
        {
            foreach (var label in prices) label.Text = GameDefine.LongToString(price);
        }
    }

    static readonly string GoldMessage = GameStatisticsExpansion.MessageKey(StatisticsEvent.GoldNumber);

    Offer[] offers = [];
    Label textGold = null!, txtLevel = null!, textBagCount = null!, textBagMax = null!, bagBadgeText = null!;
    SceneObject objStart = null!, objAddBtns = null!, objAddMove = null!, objFull = null!, objLevelInfo = null!, objBag = null!, objBottom = null!,
        btnBag = null!, btnCharacterList = null!, textTipDrag = null!, bagBadge = null!;
    Image[] progressImages = [];
    CoinFlight coins = null!;

    public GameUI() => (UINode, OpenAnim) = (EUINode.UIWindow, EUIAnim.FadeIn);

    public RectTransform BtnFightStart => Get("btnStart").RectTransform!;
    public RectTransform BtnAddMove_Gold => Get("btnAddMove_Gold").RectTransform!;
    public RectTransform BtnAddUnMove_Gold => Get("btnAddUnMove_Gold").RectTransform!;
    [KnownOutside] public RectTransform BtnBag => btnBag.RectTransform!;
    /// <summary>The button of the collection, seen from the windows' root.</summary>
    public Vector2 BtnCharacterUIPos => GameDefine.WorldPosToUI(btnCharacterList.RectTransform!);

    protected override void InitializeComponent()
    {
        offers = [.. CharacterFamily.All.Select(family =>
            new Offer(family, Get<Button>(family.Button + "_Gold"), Get<VideoButton>(family.Button + "_AD")))];
        (textGold, txtLevel) = (Get<Label>("textGold"), Get<Label>("txtLevel"));
        (textBagCount, textBagMax, textTipDrag) = (Get<Label>("textBagCount"), Get<Label>("textBagMax"), Get("textTipDrag"));
        (objStart, objAddBtns, objAddMove, objFull) = (Get("objStart"), Get("objAddBtns"), Get("objAddMove"), Get("objFull"));
        (objLevelInfo, objBag, objBottom) = (Get("objLevelInfo"), Get("objBag"), Get("objBottom"));
        (btnBag, btnCharacterList) = (Get("btnBag"), Get("btnCharacterList"));
        (bagBadge, bagBadgeText) = (btnBag.Children[0], btnBag.GetInDescendants<Label>(inactiveToo: true)!);
        progressImages = [.. Get("imgProgress").Children.Select(static block => block.Get<Image>()!)];
        coins = Get<CoinFlight>("coins");
        (objGuide, imgArrow) = (Get("objGuide"), Get("imgArrow").RectTransform!);
        imgGuideFinger = Get("imgGuideFinger").RectTransform!;
        fingerMotion = imgGuideFinger.Get<Animator>()!;
    }

    protected override void Awake()
    {
        BagControl.I.BagBorderY = Get("objBagBorder").LocalPosition.Y;
        MsgDispatcher.AddEventListener(GoldMessage, OnGold);
        MsgDispatcher.AddEventListener(GlobalEventType.Character_Compound, RefreshHud);
        MsgDispatcher.AddEventListener(GlobalEventType.Character_Create, RefreshHud);
        MsgDispatcher.AddEventListener(GlobalEventType.UI_Bag_Open, OpenBag);
        MsgDispatcher.AddEventListener(GlobalEventType.UI_Bag_Refresh, RefreshBag);
        MsgDispatcher.AddEventListener(GlobalEventType.Fight_Start, Fight_Start);
        RefreshHud();
        RefreshLevelInfo();
        IntroduceEnemy();
        objStart.SetActive(true);
        // Whenever the guide leaves this button, it is the one to press.
        Get<Animator>("btnStart").Enabled = !GuideManager.Instance.IsGuideOver();
    }

    public override void Dispose()
    {
        StopArrow();
        dragItem?.GoBack();
        MsgDispatcher.RemoveEventListener(GoldMessage, OnGold);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Character_Compound, RefreshHud);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Character_Create, RefreshHud);
        MsgDispatcher.RemoveEventListener(GlobalEventType.UI_Bag_Open, OpenBag);
        MsgDispatcher.RemoveEventListener(GlobalEventType.UI_Bag_Refresh, RefreshBag);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Fight_Start, Fight_Start);
        base.Dispose();
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        Get<Button>("btnSetting").AddClick(Open<SettingUI>);
        Get<Button>("btnCharacterList").AddClick(Open<CharacterListUI>);
        Get<Button>("btnHome").AddClick(static () =>
        {
            // In a fight the player is asked first.
            if (GameState.GameStateControl.I.gameState == GameState.GameState.Start) Open<PauseUI>();
            else GoHome();
        });
        Get<Button>("btnStart").AddClick(StartFight);
        Get<Button>("btnBag").AddClick(OnBagButton);
        Get<Button>("btnCloseBag").AddClick(CloseBag);
        foreach (var offer in offers)
        {
            offer.Gold.AddClick(() => BuyForGold(offer.Family.Type));
            offer.Video.AddVideoPlayCallBack(watched => BuyForVideo(offer.Family.Type, watched));
        }
        // Before the first press that could leave its step out.
        if (!GuideManager.Instance.IsGuideOver()) GuideManager.Instance.CheckGuideGameUI();
    }

    /// <summary>To the other game. No menu scene of its own: the way back from there leads to the first screen.</summary>
    public static void GoHome() => GameFrameEntry.StartGame(StarConquest, "");

    static void Open<T>() where T : BaseUI, new()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        Module.Show<T>();
    }

    void StartFight()
    {
        // Whatever is on its way would lie over the whole fight.
        if (Module.UIList.Values.Any(static window => window is not (GameUI or CharacterInfoUI))) return;
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        objGuide.SetActive(false);
        LevelControl.I.Relax_Start();
    }

    void Fight_Start(object?[]? args)
    {
        dragItem?.GoBack();
        foreach (var part in (SceneObject[])[objBottom, objStart, objLevelInfo]) part.SetActive(false);
        Get("balance").SetActive(true);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Character_Compound, RefreshHud);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Fight_Start, Fight_Start);
    }

    // What the player has, and what he can buy.

    void OnGold(object?[]? args)
    {
        // In a fight every hit brings some, and nothing is sold.
        if (LevelControl.I.ActiveUpdate) textGold.Text = GameDefine.LongToString(LevelControl.I.Gold);
        else RefreshHud();
    }

    void RefreshHud(object?[]? args = null)
    {
        var inBag = LevelManager.Instance.BagCharacterIds.Count;
        textTipDrag.SetActive(inBag == 0);
        bagBadge.SetActive(inBag > 0);
        bagBadgeText.Text = textBagCount.Text = inBag.ToString();
        textGold.Text = GameDefine.LongToString(LevelControl.I.Gold);
        foreach (var offer in offers) offer.ShowPrice(FightManager.Instance.GetCharacterCost(offer.Family.Type));
        var isFull = FightManager.Instance.CheackPlayerCharacterFull();
        objFull.SetActive(isFull);
        // The guide says which purchases can be seen.
        if (!GuideManager.Instance.IsGuideOver()) btnBag.SetActive(false);
        else if (isFull) objAddBtns.SetActive(false);
        else ShowOffers();
    }

    void ShowOffers()
    {
        foreach (var offer in offers)
        {
            var isOpen = offer.Family.IsOpen();
            var canPay = LevelManager.Instance.CheckGold(FightManager.Instance.GetCharacterCost(offer.Family.Type));
            offer.Gold.Object.SetActive(isOpen && canPay);
            offer.Video.Object.SetActive(isOpen && !canPay);
            offer.Video.IsHeldBack = !InsertControl.I.HasFighterVideo;
        }
        if (ProcessControl.I.IsReachAssassin()) objAddMove.SetActive(true);
        objAddBtns.SetActive(true);
    }

    /// <summary>Sells only one kind, and only for gold, or nobody.</summary>
    public void ShowOnlyOffer(CharacterType? type)
    {
        foreach (var offer in offers)
        {
            offer.Gold.Object.SetActive(offer.Family.Type == type);
            offer.Video.Object.SetActive(false);
        }
    }

    static void BuyForGold(CharacterType type)
    {
        AudioDefine.PlayAudio(AudioDefine.ui_purchase);
        FightManager.Instance.PurchasePlayerCharacterByGold(type);
    }

    static void BuyForVideo(CharacterType type, bool watched)
    {
        if (!watched) return;
        AudioDefine.PlayAudio(AudioDefine.ui_purchase);
        InsertControl.I.AddFighterVideo();
        var count = LevelControl.I.LevelId > ConfigMgr.Instance.settingConfig.Character_AddOnceLevel ? 2 : 1;
        for (var i = 0; i < count; i++)
            if (FightManager.Instance.CheackPlayerCharacterFull()) PayInstead(type);
            else FightManager.Instance.PurchasePlayerCharacter(FightConst.GetOriginalCharacterId(type));
    }

    /// <summary>Nobody finds a place any more, but the video was watched.</summary>
    static void PayInstead(CharacterType type)
    {
        var price = FightManager.Instance.GetCharacterCost(type);
        LevelManager.Instance.ChangeGold(price);
        FightManager.SaveAll();
        EffectDefine.ShowGoldEffect();
        SDKToolManager.Instance?.ShowToast(GameFrameEntry.GetModule<LangModule>().GetFormat("Tip.Bag.Full", GameDefine.LongToString(price)));
    }

    /// <summary>One line about an enemy whom the player has never met.</summary>
    void IntroduceEnemy()
    {
        if (LevelConst.GetNewEnemy(ConfigMgr.Instance.dicLevel[LevelControl.I.ConfigLevelId]) is not var (enemy, isOfNewFamily)) return;
        var key = isOfNewFamily ? CharacterFamily.Find((CharacterType)enemy.type)?.EnemyWay ?? "" : "Way.EnemyStars";
        Get<Label>("textNewEnemy").Text = GameFrameEntry.GetModule<LangModule>().GetFormat(key, enemy.name.Value, enemy.stars);
        Get<Image>("imgNewEnemy").SetSprite(enemy.unlockIcon, UIAtlas.Character);
        Get("objNewEnemy").SetActive(true);
    }

    void RefreshLevelInfo()
    {
        var (level, map) = (LevelControl.I.LevelId, LevelControl.I.MapId);
        txtLevel.Text = GameFrameEntry.GetModule<LangModule>().GetFormat("GameUI.Level", level);
        var maps = ConfigMgr.Instance.dicMap;
        var next = map + 1 > maps.Keys.Last() ? maps.Keys.First() : map + 1;
        if (maps.TryGetValue(map, out var row)) Get<Image>("imgNowMap").SetSprite(row.icon, UIAtlas.ItemIcon);
        if (maps.TryGetValue(next, out row)) Get<Image>("imgNextMap").SetSprite(row.icon, UIAtlas.ItemIcon);
        if (progressImages.Length == 0) return;
        var current = (level - 1) % progressImages.Length;
        for (var i = 0; i <= current; i++) progressImages[i].SetSprite(i < current ? PassedBlock : CurrentBlock, UIAtlas.PublickBK);
    }

    public void ShowGoldEffect()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_getGold);
        EffectDefine.PlayEffect(EffectDefine.UI_Game_Gold, default, Get("imgGold"));
        coins.Fly(default, Get("imgGold").RectTransform!, PresentCoins);
    }

    /// <summary>Something was earned at a place of the screen.</summary>
    public void TakeCoin(Vector2 from, int count = 1)
    {
        if (gameObject is { IsAlive: true }) coins.Fly(from, Get("imgGold").RectTransform!, count);
    }

    // The bag: the camera looks down on the player's half, and his reserve lies below it.

    /// <summary>So much more is seen then, for the front row to stand below the purse.</summary>
    const float BagView = 1.064f;

    readonly List<BagItem> bagItems = [];
    /// <summary>Of the camera, before the bag was opened first.</summary>
    float viewAngle;
    BagItem? dragItem;

    void OnBagButton()
    {
        if (GuideManager.Instance.GuideBag()) OpenBag();
        else Module.Show<BagGuideUI>();
    }

    void OpenBag(object?[]? args = null)
    {
        FightControl.I.PutBack();
        if (viewAngle == 0) viewAngle = LevelControl.I.LevelCamera.FieldOfView;
        MoveCamera(GameDefine.SceneCameraBagPos, GameDefine.SceneCameraBagRotate, viewAngle * BagView);
        SetBagOpen(true);
        textBagMax.Text = ConfigMgr.Instance.settingConfig.Bag_Max.ToString();
        if (dragItem == null)
        {
            dragItem = new();
            dragItem.Instantiate(Get("BagItem"), objBottom);
            dragItem.gameObject.SetActive(false);
        }
        RefreshBag();
    }

    void CloseBag()
    {
        // Another finger may carry somebody.
        dragItem?.GoBack();
        FightControl.I.PutBack();
        MoveCamera(GameDefine.SceneCameraPos, GameDefine.SceneCameraRoate, viewAngle);
        bagItems.Dispose();
        SetBagOpen(false);
    }

    void SetBagOpen(bool open)
    {
        BagControl.I.IsOpenBag = open;
        objBag.SetActive(open);
        // The front row comes up to where the other game's button is.
        foreach (var part in (SceneObject[])[btnCharacterList, btnBag, objStart, objLevelInfo, Get("btnHome")]) part.SetActive(!open);
    }

    static void MoveCamera(Vector3 place, Vector3 angles, float view)
    {
        var camera = LevelControl.I.LevelCamera.Object;
        Tween.KillAll(camera);
        camera.TweenPosition(place, GameDefine.SceneCameraAnimaTime);
        camera.TweenAngles(angles, GameDefine.SceneCameraAnimaTime);
        Tweens.TweenValue(LevelControl.I.LevelCamera, static lens => lens.FieldOfView, static (lens, angle) => lens.FieldOfView = angle,
            view, GameDefine.SceneCameraAnimaTime);
    }

    void RefreshBag(object?[]? args = null)
    {
        RefreshHud();
        bagItems.Dispose();
        if (!BagControl.I.IsOpenBag) return;
        var ids = LevelManager.Instance.BagCharacterIds;
        for (var i = 0; i < ids.Count; i++)
        {
            var slot = new BagItem();
            slot.Instantiate(Get("BagItem"), Get("objBagList"));
            slot.SetData(true, new() { isInBag = true, index = i, characterId = ids[i] });
            bagItems.Add(slot);
        }
    }

    /// <summary>A drag begins.</summary>
    public void SetDragItemData(BagCharacterData data) => dragItem?.SetData(false, data);

    /// <summary>The slot under the pointer, or -1.</summary>
    public int GetBagItemIndexByUIRaycast()
    {
        var hits = GameDefine.RayCastToUI<GameUI>();
        return hits == null ? -1 : bagItems.FindIndex(slot => hits.Exists(hit => hit.Object == slot.OnlyRaycastTarget));
    }

    public int GetBagItemCharactetId(int index) => index >= 0 && index < bagItems.Count ? bagItems[index].bagCharacter!.characterId : -1;

    /// <summary>Whoever is dragged to or from the bag stays where he was.</summary>
    public void EndDrag()
    {
        dragItem?.GoBack();
        if (BagControl.I.IsOpenBag) RecoverBagItem();
    }

    public void RecoverBagItem()
    {
        foreach (var slot in bagItems) slot.SetMask(false);
    }

    // The hand of the guide, which presses a place or slides along the arrow between two.

    readonly List<Vector2> arrowPoints = [];
    SceneObject objGuide = null!;
    RectTransform imgArrow = null!, imgGuideFinger = null!;
    Animator fingerMotion = null!;
    Tween? slide;
    CharacterBase? meant;
    float guideTimer;
    int guideUpdateId = -1;

    /// <summary>The finger, for whoever moves it.</summary>
    public RectTransform ShowSupplyGuide(bool show)
    {
        objGuide.SetActive(show);
        imgArrow.Object.SetActive(false);
        SetGuideActive(show);
        return imgGuideFinger;
    }

    public void SetGuideActive(bool show, Vector2 position = default)
    {
        slide?.Kill();
        if (show) objGuide.SetActive(true);
        imgGuideFinger.AnchoredPosition = position;
        imgGuideFinger.Object.Parent!.SetActive(show);
        fingerMotion.Enabled = show;
    }

    public void SetGuideFingerAnima(bool on)
    {
        ShowOnlyOffer(null);
        imgArrow.Object.SetActive(on);
        SetGuideActive(on);
        if (on)
        {
            fingerMotion.Enabled = false;
            imgGuideFinger.Object.LocalScale = Vector3.One;
            if (guideUpdateId == -1) guideUpdateId = UpdateManager.AddHandle(UpdateGuideArrow);
            guideTimer = GuideConst.GuideAnimaTime;
        }
        else StopArrow();
        if (!GuideManager.Instance.IsGuideOver()) return;
        btnBag.SetActive(true);
        RefreshHud();
    }

    void StopArrow()
    {
        if (guideUpdateId != -1) UpdateManager.RemoveHandleById(guideUpdateId);
        guideUpdateId = -1;
    }

    /// <summary>From the melee fighter to his place, or from one of two equal ones to the other.</summary>
    void FindArrowPoints()
    {
        arrowPoints.Clear();
        var step = GuideManager.Instance.CurrentGuideStep;
        if (step is not (GuideStep.Move_MoveCharacter or GuideStep.Compound_MoveCharacter)) return;
        foreach (var fighter in FightControl.I.GetCharactersByCamp(CampType.Player, true))
            if (fighter.CharacterConfig.type == (int)CharacterType.MovableAttacker && fighter.CharacterObject != null)
            {
                arrowPoints.Add(GameDefine.WorldPosToUI(fighter.CharacterObject.Position));
                meant = fighter;
            }
        if (step == GuideStep.Compound_MoveCharacter) arrowPoints.Reverse();
        else arrowPoints.Add(GameDefine.WorldPosToUI(LevelControl.I.GetGridPos(CampType.Player, GuideConst.GuideMoveEnd)));
    }

    void UpdateGuideArrow()
    {
        // The handler of a closed window runs once more.
        if (guideUpdateId == -1) return;
        guideTimer += Clock.Delta;
        FindArrowPoints();
        if (arrowPoints is not [var from, var to]) return;
        var way = to - from;
        imgArrow.SetSize(new(GuideConst.GuideArrowSize.X, way.Length()));
        imgArrow.AnchoredPosition = (from + to) / 2;
        imgArrow.Object.LocalAngles = new(0, 0, -MathF.Atan2(way.X, way.Y) * 180 / MathF.PI);
        if (guideTimer < GuideConst.GuideAnimaTime) return;
        guideTimer = 0;
        // Whoever is being carried lights the cells himself.
        if (!Input.IsPointerDown)
        {
            meant?.Beckon();
            if (GuideManager.Instance.CurrentGuideStep == GuideStep.Move_MoveCharacter) LevelControl.I.ShowGridHeightLight(GuideConst.GuideMoveEnd);
        }
        slide?.Kill();
        imgGuideFinger.AnchoredPosition = from;
        slide = imgGuideFinger.TweenPosition(to, GuideConst.GuideAnimaTime).SetEase(Ease.SineInOut);
    }
}
