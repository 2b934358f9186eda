using System.Collections;
using KVNSDK;
using Proj_rivo.Player;

namespace Proj_rivo.Battle;

/// <summary>The victory window. Pays the level's gold, multiplied if the player watches a video, and offers a gift after one of the levels.</summary>
public sealed class Proj_peloOverUI : BaseUI
{
    const int SoldierOrder = 4;
    const float wheelInterval = 0.1f;
    /// <summary>The multipliers on the wheel, in the order in which they light up.</summary>
    static readonly int[] wheelMultiples = [2, 3, 4, 5, 4, 3, 2];

    readonly LocalDataManager localData = GameModule.LocalData;
    bool goldTaken;
    int rewardGold, wonLevel;
    /// <summary>The multiplier that the wheel has reached, and the one at which the player has started a video.</summary>
    int rewardMultiple = 1, videoMultiple = 1;
    /// <summary>The turning wheel, or null if this victory has none.</summary>
    Routine? wheel;

    GiftBox gift = null!;
    SceneObject go_victory = null!, go_special = null!, go_common = null!, rivo_effect_win = null!, objModel = null!, effectRoot = null!;
    Label txt_multiNum = null!, txt_moreGold = null!;
    Button btn_normalGold = null!, btn_normalGold2 = null!;
    UIVideoBtn btn_moreGold = null!;

    public Proj_peloOverUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void InitializeComponent()
    {
        (go_victory, go_special, go_common) = (Get("go_victory"), Get("go_special"), Get("go_common"));
        (rivo_effect_win, objModel, effectRoot) = (Get("rivo_effect_win"), Get("objModel"), Get("effectRoot"));
        (txt_multiNum, txt_moreGold) = (Get<Label>("txt_multiNum"), Get<Label>("txt_moreGold"));
        (btn_normalGold, btn_normalGold2) = (Get<Button>("btn_normalGold"), Get<Button>("btn_normalGold2"));
        btn_moreGold = Get<UIVideoBtn>("btn_moreGold");
        gift = new(this);
    }

    protected override void Awake()
    {
        WindowShade.Show(Get("objNewMaskBg"), Get("imageBg"));
        GameModule.PlaySound(AudioDefine.victory01);
        btn_moreGold.RemoveVideoBtnListeners();
        StartWindowRoutine(ShowSoldierAndSetSortingOrders());
        localData.DefeatState = SkillControl.I.haveUseSkill ? 0 : LocalDataManager.WonWithoutTools;
    }

    /// <summary>Shows the soldier, and sets the sorting orders of the panel and the effects within the window.</summary>
    IEnumerator ShowSoldierAndSetSortingOrders()
    {
        yield return Wait.EndOfFrame();
        ShowRandomSoldier();
        GameModule.UI.UIWindowCanvasSortingOrderBy300 = true;
        if (go_victory.Get<Canvas>() is { } canvas) RaiseSortingOrder(canvas);
        if (rivo_effect_win.Children is [var effect, ..])
            foreach (var part in effect.GetAllInBranch<Renderer>(inactiveToo: true)) RaiseSortingOrder(part);
    }

    void RaiseSortingOrder(Renderer part)
    {
        part.SortingOrder += gameObject.Get<Canvas>()!.SortingOrder;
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
        // Turn the face towards the light, and a little down to the player.
        soldier.TweenAngles(new(8, 165, 0), 0.5f).SetDelay(0.3f).SetEase(Ease.BackOut);
    }

    /// <summary>Paints a soldier in the player's colour, and draws the soldier above the window's background.</summary>
    internal void PaintSoldier(SceneObject soldier)
    {
        soldier.SetBranchLayer(Layers.GetOrCreate(Constant.Layers.UI));
        foreach (var part in soldier.GetAllInBranch<MeshRenderer>(inactiveToo: true))
        {
            (part.Colour, part.CastsShadow) = (GameModule.Config.GetCampColor(LevelControl.I.PlayerCampID), false);
            part.SortingOrder = SoldierOrder;
            RaiseSortingOrder(part);
        }
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        btn_normalGold.AddClick(() => CollectGold(btn_normalGold));
        btn_normalGold2.AddClick(() => CollectGold(btn_normalGold2));
        // Don't disable the gold buttons here. Input is blocked during the video, and if the SDK never reports its end, the player must still get his gold.
        btn_moreGold.AddVideoBtnEvent(_ =>
        {
            wheel?.Stop();
            videoMultiple = rewardMultiple;
        });
        btn_moreGold.AddVideoPlayCallBack(CollectMultipliedGold);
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
        rewardGold = localData.OwedGold;
        Get<Label>("txt_rewardGold").Text = Get<Label>("txt_rewardGold2").Text = rewardGold.ToString();
        var isSpecial = HasMultiplierWheel(LevelControl.I.CurLevel);
        if (isSpecial) wheel = StartWindowRoutine(TurnWheel());
        go_special.SetActive(isSpecial);
        go_common.SetActive(!isSpecial);
    }

    IEnumerator TurnWheel()
    {
        var multi = Get("multi");
        var multipleMarks = wheelMultiples.Select((_, i) => multi.Find($"multi{i}")!).ToArray();
        for (var wheelIndex = 0; ; wheelIndex = (wheelIndex + 1) % wheelMultiples.Length)
        {
            rewardMultiple = wheelMultiples[wheelIndex];
            txt_multiNum.Text = $"{GameModule.Lang.Get("overUI/get")}  X{rewardMultiple}";
            txt_moreGold.Text = (rewardGold * rewardMultiple).ToString();
            for (var i = 0; i < multipleMarks.Length; i++) multipleMarks[i].SetActive(i == wheelIndex);
            yield return Wait.Seconds(wheelInterval);
        }
    }

    void CollectGold(Button from)
    {
        if (goldTaken) return;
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
        goldTaken = true;
        wheel?.Stop();
        // Disable both buttons beside the wheel, because the reward is paid only once.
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
        if (gameObject is { IsAlive: true }) StartWindowRoutine(ShowGiftOrClose());
    }

    IEnumerator ShowGiftOrClose()
    {
        GameModule.ADHelper.ReportToolGet(ItemHelper.CoinItemId, 1, rewardGold * rewardMultiple, localData.goldNum, Constant.Global.LevelSuccessAD, wonLevel);
        yield return Wait.Seconds(0.4);
        objModel.SetActive(false);
        rivo_effect_win.SetActive(false);
        go_victory.SetActive(false);
        UpdateManager.Instance.StartRoutine(AskForRatingAtHome(wonLevel));
        if (!gift.TryShow()) CloseSelf();
    }

    /// <summary>Asks for a rating on the home page, because the screen becomes black before it appears, which would hide the question again.</summary>
    static IEnumerator AskForRatingAtHome(int level)
    {
        while (LevelControl.I.PlaySate != Constant.PlayStateEnum.StartUI) yield return null;
        GameModule.ADHelper.ShowEvaluate(level);
    }

    protected override void CloseBefore()
    {
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Exit, false);
        gift.HideModels();
        go_common.SetActive(false);
        go_special.SetActive(false);
    }
}
