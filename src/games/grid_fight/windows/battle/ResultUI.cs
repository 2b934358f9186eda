using System.Collections;
using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>
/// Base class of the windows after a fight. They show the gold that was earned, a video button that multiplies it by the factor at a moving pointer, and a
/// button to continue without a video.
/// </summary>
public abstract class ResultUI : BaseUI
{
    const int RewardCoins = 12;

    Button btnNext = null!;
    CoinFlight coins = null!;
    Routine? pointerMovement;
    int audioId = -1;
    bool isRewardTaken;

    /// <summary>Gold that was earned in the fight. It is already paid, and a video adds to it.</summary>
    protected long BaseGold { get; private set; }
    /// <summary>Whether the coins of the reward have reached the purse. The window closes then.</summary>
    protected bool IsPaidOut { get; private set; }
    protected UIVideoBtn BtnGetAD { get; private set; } = null!;
    protected Label AmountText { get; private set; } = null!;

    protected ResultUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    /// <summary>Factor at the current position of the pointer.</summary>
    protected abstract int Multiple { get; }
    protected abstract void MovePointer(float seconds);

    protected override void InitializeComponent()
    {
        (btnNext, BtnGetAD, AmountText) = (Get<Button>("btnNext"), Get<UIVideoBtn>("btnGetAD"), Get<Label>("textADMul"));
        coins = Get<CoinFlight>("coins");
        coins.Purse = Get("purseCoin");
    }

    protected void ShowReward(long gold)
    {
        BaseGold = gold;
        ShowGainedGold(gold);
        // Without gold there is nothing to multiply, so the pointer doesn't move.
        if (gold > 0)
        {
            pointerMovement = StartWindowRoutine(MovePointerEveryFrame());
            audioId = AudioDefine.PlayAudio(AudioDefine.ui_returntable);
        }
        btnNext.Object.SetActive(false);
        StartWindowRoutine(ShowNextButtonLater());
    }

    void ShowGainedGold(long gold) => Get<Label>("textFailReward").Text = GameDefine.LongToString(gold);

    IEnumerator MovePointerEveryFrame()
    {
        while (true)
        {
            yield return null;
            MovePointer(Clock.Delta);
        }
    }

    protected void ShowMultipliedGold() => AmountText.Text = GameDefine.LongToString(BaseGold * Multiple);

    protected void StopPointer()
    {
        pointerMovement?.Stop();
        if (audioId != -1) UIAudioManager.Instance.StopParallelAudioByGUID(audioId);
        audioId = -1;
    }

    IEnumerator ShowNextButtonLater()
    {
        yield return Wait.Seconds(GameDefine.UI_Next_ShowTime);
        // Don't show the button after a video has paid the reward, because it would do nothing.
        if (isRewardTaken) yield break;
        btnNext.Object.SetActive(true);
        btnNext.Object.GetOrAdd<CanvasGroup>().TweenAlpha(1, GameDefine.UI_Next_AnimaTime).SetAndApplyStart(0);
    }

    protected void BindNextButton(bool afterPass) => btnNext.AddClick(() =>
    {
        InsertControl.I.ShowInsert(afterPass);
        CloseWithReward();
    });

    protected void PayMultipliedRewardAndClose()
    {
        LevelManager.Instance.ChangeGold(BaseGold * (Multiple - 1));
        // A slow SDK may report the video's end when the player has already left the window and the next fight is running.
        if (isRewardTaken || m_isDispose)
        {
            LevelManager.SaveAll();
            return;
        }
        ShowGainedGold(BaseGold * Multiple);
        CloseWithReward();
    }

    /// <summary>Saves, starts to load the next level, and closes the window once the coins have reached the purse.</summary>
    void CloseWithReward()
    {
        StopPointer();
        isRewardTaken = true;
        btnNext.RemoveAllListeners();
        BtnGetAD.RemoveVideoBtnListeners();
        // Disable both buttons: the window stays open while the coins fly, but they would do nothing any more.
        BtnGetAD.IsInteractable = btnNext.IsInteractable = false;
        EffectDefine.PlayEffect(EffectDefine.UI_Win_Gold, default, Get("imgGold"));
        AudioDefine.PlayAudio(AudioDefine.ui_getGold);
        if (BaseGold > 0) ShowCoinsFlyingToPurse();
        LevelManager.SaveAll();
        LevelControl.I.Relax_ReStart();
        StartWindowRoutine(CloseAfterCoins());
    }

    /// <summary>Shows the player's gold, to which this fight's gold has already been added, and coins that fly there.</summary>
    void ShowCoinsFlyingToPurse()
    {
        Get<Label>("textPurse").Text = GameDefine.LongToString(LevelControl.I.Gold);
        Get("purse").SetActive(true);
        coins.LaunchCoins(coins.Object.ToLocal(Get("imgGold").Position).AsVector2(), RewardCoins);
    }

    IEnumerator CloseAfterCoins()
    {
        yield return Wait.Seconds(EffectDefine.UI_Win_Gold_Time);
        IsPaidOut = true;
        CloseSelf();
    }

    public override void Dispose()
    {
        StopPointer();
        base.Dispose();
        MsgDispatcher.SendMessage(GlobalEventType.Level_SettleOver);
    }
}
