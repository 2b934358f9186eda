using System.Collections;
using Proj_serka.Fight;
using Proj_serka.Guide;
using Proj_serka.Home;
using Proj_serka.Shop;

namespace Proj_serka.Battle;

/// <summary>The play screen: gold, level and the fight button. The purchases, the open bag and the guide's hand have their own classes.</summary>
public sealed class GameUI : BaseUI, ISysBackKeyHandle
{
    const string StarConquest = "Proj_rivo", PassedBlock = "Battle_block_01", CurrentBlock = "Battle_block_02";
    const int PresentCoins = 12;
    /// <summary>Seconds until the explanation of the bag opens. During this time, the first fighter flies into the bag.</summary>
    const float LessonDelay = 1;
    /// <summary>Seconds after closing the bag in which the fight button ignores presses, because it appears under the finger.</summary>
    const float DoublePressTime = 0.6f;

    readonly BagPanel bag;
    readonly GuideHand hand;
    OfferPanel offers = null!;
    Label textGold = null!, txtLevel = null!, bagBadgeText = null!;
    SceneObject objStart = null!, objLevelInfo = null!, objBottom = null!, btnBag = null!, btnCharacterList = null!, bagBadge = null!;
    Image[] progressImages = [];
    CoinFlight coins = null!;
    Routine? lesson;

    public GameUI()
    {
        (UINode, OpenAnim) = (EUINode.UIWindow, EUIAnim.FadeIn);
        (bag, hand) = (new(this), new(this));
    }

    /// <summary>The play screen of the current level, or null while it isn't loaded.</summary>
    public static GameUI? Current => GameModule.UI.GetUI<GameUI>() is { gameObject.IsAlive: true } screen ? screen : null;

    public RectTransform BtnFightStart => Get("btnStart").RectTransform!;
    public RectTransform BtnAddMove_Gold => Get("btnAddMove_Gold").RectTransform!;
    public RectTransform BtnAddUnMove_Gold => Get("btnAddUnMove_Gold").RectTransform!;
    [KnownOutside] public RectTransform BtnBag => btnBag.RectTransform!;
    /// <summary>Position of the collection button in the root of all windows.</summary>
    public Vector2 BtnCharacterUIPos => GameDefine.WorldPosToUI(btnCharacterList.RectTransform!);

    protected override void InitializeComponent()
    {
        offers = new(this);
        (textGold, txtLevel) = (Get<Label>("textGold"), Get<Label>("txtLevel"));
        (objStart, objLevelInfo, objBottom) = (Get("objStart"), Get("objLevelInfo"), Get("objBottom"));
        (btnBag, btnCharacterList) = (Get("btnBag"), Get("btnCharacterList"));
        (bagBadge, bagBadgeText) = (btnBag.Children[0], btnBag.GetInDescendants<Label>(inactiveToo: true)!);
        progressImages = [.. Get("imgProgress").Children.Select(static block => block.Get<Image>()!)];
        coins = Get<CoinFlight>("coins");
        coins.Purse = Get("imgGold");
    }

    protected override void Awake()
    {
        BagControl.I.BagBorderY = Get("objBagBorder").LocalPosition.Y;
        Listen(GlobalEventType.GoldChanged, OnGoldChanged);
        Listen(GlobalEventType.Character_Compound, RefreshHud);
        Listen(GlobalEventType.Character_Create, RefreshHud);
        Listen(GlobalEventType.UI_Bag_Open, OpenBag);
        Listen(GlobalEventType.UI_Bag_Refresh, RefreshBag);
        Listen(GlobalEventType.Fight_Start, Fight_Start);
        RefreshHud();
        RefreshLevelInfo();
        IntroduceNewEnemy();
        objStart.SetActive(true);
        // During the guide, the fight button pulses. The guide only shows the button when the player should press it.
        Get<Animator>("btnStart").Enabled = !GuideManager.Instance.IsGuideOver();
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        Get<Button>("btnSetting").AddClick(Open<SettingUI>);
        Get<Button>("btnCharacterList").AddClick(Open<CharacterListUI>);
        // The pause window asks before it changes to the other game.
        Get<Button>("btnHome").AddClick(Open<PauseUI>);
        Get<Button>("btnStart").AddClick(StartFight);
        Get<Button>("btnBag").AddClick(OnBagButton);
        Get<Button>("objFull").AddClick(() =>
        {
            // The advice is also visible below the open bag.
            if (!BagControl.I.IsOpenBag) OnBagButton();
        });
        Get<Button>("btnCloseBag").AddClick(OnCloseBagButton);
        offers.BindButtons();
        // Update the guide before the player can press a button and skip the current step.
        if (!GuideManager.Instance.IsGuideOver()) GuideManager.Instance.CheckGuideGameUI();
        // The bag may contain fighters although it was never explained, for example if they were bought right before a fight or in an older version.
        ExplainBagOnce();
    }

    /// <summary>Switches to the other game. Passes no menu scene, so that Escape leads from there to the first screen.</summary>
    public static void GoHome() => GameFrameEntry.StartGame(StarConquest, "");

    static void Open<T>() where T : BaseUI, new()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        GameModule.UI.Show<T>();
    }

    void StartFight()
    {
        // Ignore the button while another window is open or opening, because that window would cover the fight.
        if (IsCovered) return;
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        hand.Hide();
        LevelControl.I.Relax_Start();
    }

    /// <summary>Whether another window is open or opening.</summary>
    static bool IsCovered => GameModule.UI.UIList.Values.Any(static window => window is not (GameUI or CharacterInfoUI));

    /// <summary>Whether a window can open by itself now. Otherwise it would cover another one, or the two would fade through each other.</summary>
    public static bool CanPresentWindow => !IsCovered && !EvaluateUI.IsOpen && !GameModule.UI.IsAnyWindowClosing;

    void Fight_Start(object?[]? args)
    {
        foreach (var part in (SceneObject[])[objBottom, objStart, objLevelInfo]) part.SetActive(false);
        Get("balance").SetActive(true);
    }

    // Gold and level

    void OnGoldChanged(object?[]? args)
    {
        // During a fight every hit changes the gold, but nothing can be bought.
        if (LevelControl.I.ActiveUpdate) textGold.Text = GameDefine.LongToString(LevelControl.I.Gold);
        else RefreshHud();
    }

    void RefreshHud(object?[]? args = null)
    {
        var inBag = LevelManager.Instance.BagCharacterIds.Count;
        bag.ShowFighterCount(inBag);
        bagBadge.SetActive(inBag > 0);
        bagBadgeText.Text = inBag.ToString();
        textGold.Text = GameDefine.LongToString(LevelControl.I.Gold);
        offers.Refresh();
        if (!GuideManager.Instance.IsGuideOver()) btnBag.SetActive(false);
    }

    /// <summary>Shows only the purchase for gold of one family, or no purchase if the type is null.</summary>
    public void ShowOnlyGoldOfferOfType(CharacterType? type) => offers.ShowOnlyGoldOfferOfType(type);

    /// <summary>Shows one line about an enemy whom the player has never met.</summary>
    void IntroduceNewEnemy()
    {
        if (LevelConst.GetNewEnemy(ConfigMgr.Instance.dicLevel[LevelControl.I.ConfigLevelId]) is not var (enemy, isOfNewFamily)) return;
        var key = isOfNewFamily ? CharacterFamily.Find((CharacterType)enemy.type)?.EnemyStyleKey ?? "" : "Way.EnemyStars";
        Get<Label>("textNewEnemy").Text = GameModule.Lang.GetFormat(key, enemy.name.Value, enemy.stars);
        Get<Image>("imgNewEnemy").SetSprite(enemy.unlockIcon, UIAtlas.Character);
        Get("objNewEnemy").SetActive(true);
    }

    void RefreshLevelInfo()
    {
        var (level, map) = (LevelControl.I.LevelId, LevelControl.I.MapId);
        txtLevel.Text = GameModule.Lang.GetFormat("GameUI.Level", level);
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
        coins.LaunchCoins(default, PresentCoins);
    }

    /// <summary>Shows coins that fly from a position on the screen into the purse.</summary>
    public void ShowCoinFlight(Vector2 from, int count = 1) => coins.LaunchCoins(from, count);

    // The bag, for BagControl, FightControl and FightManager

    void OnBagButton()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        if (GuideManager.Instance.GuideBag()) OpenBag();
        else GameModule.UI.Show<BagGuideUI>();
    }

    public void OnSysBackkeyClick()
    {
        if (BagControl.I.IsOpenBag && !IsCovered) OnCloseBagButton();
        else SDKToolManager.Instance?.ShowExitDialog();
    }

    void OnCloseBagButton()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        bag.Close();
        Get<Button>("btnStart").IgnorePresses(DoublePressTime);
    }

    /// <summary>Shows that a new fighter has gone into the bag because the field is full.</summary>
    public void ShowFighterArrivalInBag(int characterId)
    {
        if (!FightControl.IsArranging) return;
        var fighter = ConfigMgr.Instance.dicCharacter[characterId];
        bag.ShowFighterArrival(fighter, offers.GetGoldButton((CharacterType)fighter.type));
        ExplainBagOnce();
    }

    /// <summary>Whether the pointer is over the closed bag, which accepts fighters from the field.</summary>
    public bool IsPointerOverClosedBag => btnBag.IsActive && btnBag.RectTransform!.Contains(Input.PointerPosition);

    /// <summary>Enlarges the closed bag while a fighter is held over it.</summary>
    public void SetClosedBagEnlarged(bool enlarged) => bag.SetButtonEnlarged(enlarged);

    /// <summary>Shows that a fighter from the field was dropped into the closed bag.</summary>
    public void ShowDropIntoClosedBag()
    {
        bag.ShowArrivalInButton();
        ExplainBagOnce();
    }

    /// <summary>Opens the explanation of the bag, if the bag contains fighters and the player hasn't seen the explanation yet.</summary>
    void ExplainBagOnce()
    {
        if (!IsLessonDue) return;
        lesson?.Stop();
        lesson = StartWindowRoutine(Explain());

        IEnumerator Explain()
        {
            yield return Wait.Seconds(LessonDelay);
            while (!CanPresentWindow || FightControl.I.Drag.IsActive) yield return null;
            if (!IsLessonDue || !FightControl.IsArranging) yield break;
            GuideManager.Instance.GuideBag();
            GameModule.UI.Show<BagGuideUI>();
        }
    }

    static bool IsLessonDue =>
        GuideManager.Instance.IsGuideOver() && !GuideManager.Instance.guideData.isGuideBag && LevelManager.Instance.BagCharacterIds.Count > 0;

    void OpenBag(object?[]? args = null)
    {
        bag.Open();
        RefreshHud();
    }

    void RefreshBag(object?[]? args)
    {
        RefreshHud();
        bag.Refresh();
    }

    /// <summary>The icon of the dragged fighter, or null if the bag was never open.</summary>
    public BagItem? DragItem => bag.DragItem;
    /// <summary>Shows the icon of a dragged fighter at the pointer.</summary>
    public void SetDragItemData(BagCharacterData data) => DragItem?.SetData(false, data);
    /// <summary>Returns the index of the slot under the pointer, or -1.</summary>
    public int GetBagItemIndexByUIRaycast() => bag.FindSlotIndexUnderPointer();
    /// <summary>Returns the ID of the fighter in a slot, or -1 if there is no such slot.</summary>
    public int GetBagItemCharactetId(int index) => bag.GetCharacterIdInSlot(index);
    public void RecoverBagItem() => bag.UndimSlots();
    /// <summary>Lets the fighter in this slot of the open bag grow, because he has just arrived there.</summary>
    public void ShowArrivalInBagSlot(int index) => bag.ShowArrivalInSlot(index);

    // The guide's hand, for GuideManager and SupplyControl

    /// <summary>Shows or hides the hand without its arrow. The caller moves the finger that is returned.</summary>
    public RectTransform ShowSupplyGuide(bool show) => hand.SetVisibleAndGetFinger(show);
    public void SetGuideActive(bool show, Vector2 position = default) => hand.SetPressingHandVisible(show, position);

    /// <summary>Starts or stops the hand that slides along the arrow, and hides all purchases.</summary>
    public void SetGuideFingerAnima(bool on)
    {
        ShowOnlyGoldOfferOfType(null);
        hand.SetSlidingHandVisible(on);
        if (!GuideManager.Instance.IsGuideOver()) return;
        btnBag.SetActive(true);
        RefreshHud();
    }
}
