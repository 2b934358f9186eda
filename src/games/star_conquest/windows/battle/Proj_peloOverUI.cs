using System.Collections;
using KVNSDK;
using Proj_rivo.Player;
using Proj_rivo.Shop;

namespace Proj_rivo.Battle;

/// <summary>The victory window. Pays the level's gold, multiplied if the player watches a video, and offers a gift after one of the levels.</summary>
public sealed class Proj_peloOverUI : BaseUI
{
    const int WheelSteps = 7;
    const float wheelInterval = 0.1f;

    readonly Dictionary<int, SceneObject> multipleMarks = [];
    readonly LocalDataManager localData = GameModule.LocalData;
    bool wheelRunning, goldTaken;
    int wheelIndex, wheelHandleId, rewardGold = 40, rewardMultiple = 1, videoMultiple = 1, wonLevel;
    float wheelTimer;

    SceneObject go_victory = null!, go_special = null!, go_common = null!, rivo_effect_win = null!, objModel = null!, effectRoot = null!;
    Label txt_multiNum = null!, txt_moreGold = null!, txt_rewardGold = null!, txt_rewardGold2 = null!;
    Button btn_normalGold = null!, btn_normalGold2 = null!;
    UIVideoBtn btn_moreGold = null!;

    public Proj_peloOverUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void InitializeComponent()
    {
        (go_victory, go_special, go_common) = (Get("go_victory"), Get("go_special"), Get("go_common"));
        (rivo_effect_win, objModel, effectRoot) = (Get("rivo_effect_win"), Get("objModel"), Get("effectRoot"));
        (txt_multiNum, txt_moreGold) = (Get<Label>("txt_multiNum"), Get<Label>("txt_moreGold"));
        (txt_rewardGold, txt_rewardGold2) = (Get<Label>("txt_rewardGold"), Get<Label>("txt_rewardGold2"));
        (btn_normalGold, btn_normalGold2) = (Get<Button>("btn_normalGold"), Get<Button>("btn_normalGold2"));
        btn_moreGold = Get<UIVideoBtn>("btn_moreGold");
        FindGiftWidgets();
    }

    protected override void Awake()
    {
        WindowShade.Show(Get("objNewMaskBg"), Get("imageBg"));
        GameModule.PlaySound(AudioDefine.victory01);
        HideGift();
        btn_moreGold.RemoveVideoBtnListeners();
        UpdateManager.Instance.StartRoutine(ShowSoldierAndSetSortingOrders());
        localData.DefeatState = SkillControl.I.haveUseSkill ? 0 : 2;
    }

    /// <summary>Shows the soldier, and sets the sorting orders of the panel and the effects within the window.</summary>
    IEnumerator ShowSoldierAndSetSortingOrders()
    {
        yield return AwaitIEnumerator();
        yield return Wait.EndOfFrame();
        if (gameObject is not { IsAlive: true } window) yield break;
        ShowRandomSoldier();
        GameModule.UI.UIWindowCanvasSortingOrderBy300 = true;
        var order = window.Get<Canvas>()!.SortingOrder;
        if (go_victory.Get<Canvas>() is { } canvas) RaiseSortingOrder(canvas, order);
        if (rivo_effect_win.Children is [var effect, ..])
            foreach (var part in effect.GetAllInBranch<Renderer>(inactiveToo: true)) RaiseSortingOrder(part, order);
    }

    const int SoldierOrder = 4;

    static void RaiseSortingOrder(Renderer part, int order)
    {
        part.SortingOrder += order;
        part.SortingLayer = Constant.SortingLayers.UIWindow;
    }

    void ShowRandomSoldier()
    {
        var skins = GameModule.Config.dicSkin.Values.Where(static skin => skin.soldierType == SoldierClass.Attack.Id).ToList();
        if (skins.Count == 0 || GameModule.Resources.GetPrefab(RandomHelper.Random(skins).prefabId) is not { } soldier) return;
        soldier.SetParent(objModel);
        soldier.LocalPosition = new(-0.84f, -66, 361);
        soldier.WorldAngles = new(0, 202, 0);
        soldier.LocalScale = new(1200);
        PaintSoldier(soldier);
        soldier.GetInDescendants<Animator>(inactiveToo: true)?.SetParameter("Role", 2);
        // Turn the face towards the light.
        soldier.TweenAngles(new(-14, 165, 0), 0.5f).SetDelay(0.3f).SetEase(Ease.BackOut);
    }

    /// <summary>Paints a soldier in the player's colour, and draws the soldier above the window's background.</summary>
    void PaintSoldier(SceneObject soldier)
    {
        soldier.SetBranchLayer(Layers.GetOrCreate(Constant.Layers.UI));
        foreach (var part in soldier.GetAllInBranch<MeshRenderer>(inactiveToo: true))
        {
            (part.Colour, part.CastsShadow) = (GameModule.Config.GetCampColor(LevelControl.I.PlayerCampID), false);
            part.SortingOrder = SoldierOrder;
            RaiseSortingOrder(part, gameObject.Get<Canvas>()!.SortingOrder);
        }
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        btn_normalGold.AddClick(() => CollectGold(btn_normalGold));
        btn_normalGold2.AddClick(() => CollectGold(btn_normalGold2));
        // The SDK blocks all input until the video ends. If it never reports the end, both gold buttons must work again after that.
        btn_moreGold.AddVideoBtnEvent(_ => (wheelRunning, videoMultiple) = (false, rewardMultiple));
        btn_moreGold.AddVideoPlayCallBack(CollectMultipliedGold);
        BindGiftButtons();
        for (var i = 0; i < WheelSteps; i++) multipleMarks[i] = GetComponen<RectTransform>($"multi{i}", Get("multi")).Object;
        ShowReward();
        // Save before the player takes the gold. If the program is closed now, the next level stays unlocked, and the next start pays the gold without the
        // wheel's multiplier.
        wonLevel = LevelControl.I.CurLevel++;
        HeroControl.UnlockDueHeroes();
        localData.OnSave();
    }

    // Gold and the multiplier wheel

    static bool HasMultiplierWheel(int level) => level % 2 == 0;
    public static int GetRandomLevelGold(int level) => HasMultiplierWheel(level) ? RandomHelper.Random(65, 75) : RandomHelper.Random(25, 50);

    void ShowReward()
    {
        var isSpecial = HasMultiplierWheel(LevelControl.I.CurLevel);
        rewardMultiple = 1;
        goldTaken = false;
        rewardGold = localData.OwedGold;
        txt_rewardGold.Text = txt_rewardGold2.Text = rewardGold.ToString();
        if (isSpecial)
        {
            (wheelRunning, wheelIndex, wheelTimer) = (true, 0, 0);
            ApplyWheelPosition();
        }
        go_special.SetActive(isSpecial);
        go_common.SetActive(!isSpecial);
        wheelHandleId = UpdateManager.AddHandle(OnFrame);
    }

    void OnFrame()
    {
        if (!wheelRunning) return;
        wheelTimer += Clock.Delta;
        if (wheelTimer <= wheelInterval) return;
        (wheelIndex, wheelTimer) = ((wheelIndex + 1) % WheelSteps, 0);
        ApplyWheelPosition();
    }

    void ApplyWheelPosition()
    {
        rewardMultiple = wheelIndex < 4 ? wheelIndex + 2 : 8 - wheelIndex;
        txt_multiNum.Text = $"{GameModule.Lang.Get("overUI/get")}  X{rewardMultiple}";
        txt_moreGold.Text = (rewardGold * rewardMultiple).ToString();
        foreach (var (index, mark) in multipleMarks) mark.SetActive(index == wheelIndex);
    }

    void CollectGold(Button from)
    {
        if (goldTaken) return;
        wheelRunning = false;
        rewardMultiple = 1;
        PayGold(rewardGold, from);
    }

    /// <summary>Pays the multiplied gold, or the unmultiplied gold if the video wasn't watched to its end.</summary>
    void CollectMultipliedGold(bool success)
    {
        if (goldTaken)
        {
            // A slow SDK may report the video's end when the player has already taken the unmultiplied gold. Pay the rest.
            if (!success) return;
            PlayerControl.I.ChangeToolCount(ToolType.Gold, rewardGold * (videoMultiple - 1));
            localData.OnSave();
            return;
        }
        if (!success) rewardMultiple = 1;
        PayGold(rewardGold * rewardMultiple, btn_moreGold);
    }

    void PayGold(int gold, Component from)
    {
        (goldTaken, wheelRunning) = (true, false);
        // Disable both gold buttons, because the reward is paid only once.
        (btn_moreGold.IsInteractable, btn_normalGold.IsInteractable) = (false, false);
        localData.OwedGold = gold;
        // The victory has saved only the unmultiplied gold as owed. Save the larger amount, in case the program is closed while the coins fly.
        if (gold > rewardGold) localData.OnSave();
        GameModule.PlaySound(AudioDefine.goldFly);
        EffectControl.I.FlyMoney(gold, effectRoot, from.Object.Position, true, OnGoldPaid);
    }

    void OnGoldPaid()
    {
        localData.OwedGold = 0;
        localData.OnSave();
        if (gameObject is { IsAlive: true }) UpdateManager.Instance.StartRoutine(ShowGiftOrClose());
    }

    IEnumerator ShowGiftOrClose()
    {
        GameModule.ADHelper.ReportToolGet(ItemHelper.CoinItemId, 1, rewardGold * rewardMultiple, localData.goldNum, Constant.Global.LevelSuccessAD, wonLevel);
        yield return Wait.Seconds(0.4);
        if (gameObject is not { IsAlive: true }) yield break;
        objModel.SetActive(false);
        rivo_effect_win.SetActive(false);
        go_victory.SetActive(false);
        GameModule.ADHelper.ShowEvaluate(wonLevel);
        if (localData.IsGiftDue && TryFindGiftSkins()) StartWindowRoutine(ShowClosedGift());
        else CloseSelf();
    }

    // Gift: one skin for free, and another one for watching a video

    readonly List<PlayerSkinData> giftSkins = [], extraGiftSkins = [];
    SceneObject root_gift = null!, root_model = null!, lihe_light = null!;
    Animator rivo_lihe_eff01 = null!, rivo_lihe_eff02 = null!;
    Button btn_open = null!, btn_receive = null!, btn_receive2 = null!, btn_thanks = null!;
    UIVideoBtn btn_another = null!;

    void FindGiftWidgets()
    {
        (root_gift, root_model, lihe_light) = (Get("root_gift"), Get("root_model"), Get("lihe_light"));
        (rivo_lihe_eff01, rivo_lihe_eff02) = (Get<Animator>("rivo_lihe_eff01"), Get<Animator>("rivo_lihe_eff02"));
        (btn_open, btn_receive) = (Get<Button>("btn_open"), Get<Button>("btn_receive"));
        (btn_receive2, btn_thanks) = (Get<Button>("btn_receive2"), Get<Button>("btn_thanks"));
        btn_another = Get<UIVideoBtn>("btn_another");
    }

    static SceneObject GetBoxObject(Animator box) => box.Object.Parent!;

    void HideGift() => SetAllActive(false, root_gift, btn_open.Object, btn_receive.Object, btn_another.Object, btn_thanks.Object, btn_receive2.Object,
        lihe_light, GetBoxObject(rivo_lihe_eff01), GetBoxObject(rivo_lihe_eff02), root_model);

    static void SetAllActive(bool on, params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts) part.SetActive(on);
    }

    void BindGiftButtons()
    {
        btn_open.AddClick(() => StartWindowRoutine(OpenGift()));
        btn_receive.AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.button01);
            StartWindowRoutine(CollectGiftAndOfferExtra());
        });
        btn_another.AddVideoPlayCallBack(success =>
        {
            if (success) UnlockSkin(extraGiftSkins[0]);
            // A slow SDK may report the video's end when the player has already closed the window.
            if (gameObject is { IsAlive: true }) StartWindowRoutine(OpenExtraGiftAfterVideo(success));
        });
        btn_receive2.AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.button01);
            lihe_light.SetActive(false);
            CloseSelf();
        });
        btn_thanks.AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.button01);
            GetBoxObject(rivo_lihe_eff02).SetActive(false);
            CloseSelf();
        });
    }

    bool TryFindGiftSkins()
    {
        foreach (var skin in localData.dic_playerskin.Values)
        {
            if (skin.isUnlock || skin.special == 1) continue;
            if (skin.skinType == SoldierClass.General.Id) giftSkins.Add(skin);
            else if (skin.skinType == SoldierClass.Attack.Id) extraGiftSkins.Add(skin);
        }
        return giftSkins.Count > 0;
    }

    IEnumerator ShowClosedGift()
    {
        SetAllActive(true, GetBoxObject(rivo_lihe_eff01), root_gift);
        yield return Wait.Seconds(1);
        SetAllActive(true, lihe_light, btn_open.Object);
    }

    IEnumerator OpenGift()
    {
        btn_open.Object.SetActive(false);
        GameModule.PlaySound(AudioDefine.unlockSkin);
        rivo_lihe_eff01.SetParameter("gift", 1);
        yield return Wait.Seconds(1);
        btn_receive.Object.SetActive(true);
        ShowSkin(giftSkins[0]);
        root_model.SetActive(true);
        localData.showShopEnter = 1;
        MsgDispatcher.SendMessage(GlobalEventType.ShowShopTip);
        yield return Wait.Seconds(0.5);
        GetBoxObject(rivo_lihe_eff01).SetActive(false);
    }

    IEnumerator CollectGiftAndOfferExtra()
    {
        SetAllActive(false, lihe_light, btn_receive.Object, root_model);
        localData.IsGiftDue = false;
        UnlockSkin(giftSkins[0]);
        // Let the skins page open at the soldier class of the new skin.
        ShopUI.SelectClass(giftSkins[0].skinType);
        if (extraGiftSkins.Count == 0)
        {
            CloseSelf();
            yield break;
        }
        ShowSkin(extraGiftSkins[0]);
        GetBoxObject(rivo_lihe_eff02).SetActive(true);
        yield return Wait.Seconds(1);
        SetAllActive(true, lihe_light, btn_another.Object);
        yield return Wait.Seconds(1);
        // Show the "No, thanks" button only if the second box is still closed: the player may have opened it during the wait.
        if (btn_another.Object.IsOwnActive) btn_thanks.Object.SetActive(true);
    }

    IEnumerator OpenExtraGiftAfterVideo(bool success)
    {
        if (!success)
        {
            CloseSelf();
            yield break;
        }
        SetAllActive(false, btn_thanks.Object, btn_another.Object);
        GameModule.PlaySound(AudioDefine.unlockSkin);
        rivo_lihe_eff02.SetParameter("gift", 1);
        yield return Wait.Seconds(1);
        SetAllActive(true, root_model, btn_receive2.Object);
        yield return Wait.Seconds(2);
        GetBoxObject(rivo_lihe_eff02).SetActive(false);
    }

    void UnlockSkin(PlayerSkinData skin)
    {
        (skin.isUnlock, skin.isNew) = (true, true);
        localData.OnSave();
    }

    void ShowSkin(PlayerSkinData skin)
    {
        foreach (var child in root_model.GetChildrenTransform()) child.Destroy();
        if (GameModule.Config.dicSkin.GetValueOrDefault(skin.skinId) is not { } row || GameModule.Resources.GetPrefab(row.prefabId) is not { } model) return;
        model.SetParent(root_model);
        (model.LocalPosition, model.LocalAngles, model.LocalScale) = (Vector3.Zero, new(0, 180, 0), new(1300));
        PaintSoldier(model);
        if (model.Get<Animator>() is { } own) own.Enabled = false;
    }

    // Closing

    protected override void CloseBefore()
    {
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Exit, false);
        if (gameObject is { IsAlive: true }) SetAllActive(false, lihe_light, go_common, go_special, root_model);
    }

    public override void Dispose()
    {
        if (wheelHandleId != 0) UpdateManager.RemoveHandleById(wheelHandleId);
        base.Dispose();
    }
}
