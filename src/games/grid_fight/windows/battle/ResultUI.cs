using System.Collections;
using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>After a fight: what it brought, a video that multiplies it by where a running pointer stands, and the way on without it.</summary>
public abstract class ResultUI : BaseUI
{
    /// <summary>So many take the gold to the purse of the next level.</summary>
    const int Coins = 12;

    Button btnNext = null!;
    int updateId = -1, audioId = -1;

    /// <summary>Paid already; a video adds to it.</summary>
    protected long BaseGold { get; private set; }
    protected UIVideoBtn BtnGetAD { get; private set; } = null!;
    protected Label AmountText { get; private set; } = null!;

    protected ResultUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    /// <summary>Where the pointer stands.</summary>
    protected abstract int Multiple { get; }
    protected abstract void MovePointer(float seconds);

    protected override void InitializeComponent() =>
        (btnNext, BtnGetAD, AmountText) = (Get<Button>("btnNext"), Get<UIVideoBtn>("btnGetAD"), Get<Label>("textADMul"));

    protected void Begin(long gold)
    {
        BaseGold = gold;
        Get<Label>("textFailReward").Text = GameDefine.LongToString(gold);
        updateId = UpdateManager.AddHandle(Run);
        audioId = AudioDefine.PlayAudio(AudioDefine.ui_returntable);
        btnNext.Object.SetActive(false);
        UpdateManager.Instance.StartRoutine(ShowNextButtonLater());
    }

    void Run()
    {
        // The handler of a stopped pointer runs once more.
        if (updateId != -1) MovePointer(Clock.Delta);
    }

    protected void ShowAmount() => AmountText.Text = GameDefine.LongToString(BaseGold * Multiple);

    protected void StopPointer()
    {
        if (updateId != -1) UpdateManager.RemoveHandleById(updateId);
        if (audioId != -1) UIAudioManager.Instance.StopParallelAudioByGUID(audioId);
        (updateId, audioId) = (-1, -1);
    }

    IEnumerator ShowNextButtonLater()
    {
        yield return Wait.Seconds(GameDefine.UI_Next_ShowTime);
        if (btnNext is not { IsAlive: true }) yield break;
        btnNext.Object.SetActive(true);
        btnNext.Object.GetOrAdd<CanvasGroup>().TweenAlpha(1, GameDefine.UI_Next_AnimaTime).From(0);
    }

    protected void WireNext(bool afterPass) => btnNext.AddClick(() =>
    {
        InsertControl.I.ShowInsert(afterPass);
        CloseWithReward();
    });

    protected void TakeMultiple()
    {
        LevelManager.Instance.ChangeGold(BaseGold * (Multiple - 1));
        CloseWithReward();
    }

    /// <summary>The next level is built while the coins still fly.</summary>
    void CloseWithReward()
    {
        StopPointer();
        btnNext.RemoveAllListeners();
        BtnGetAD.RemoveVideoBtnListeners();
        EffectDefine.PlayEffect(EffectDefine.UI_Win_Gold, default, Get("imgGold"));
        AudioDefine.PlayAudio(AudioDefine.ui_getGold);
        FightManager.SaveAll();
        LevelControl.I.Relax_ReStart();
        UpdateManager.Instance.StartRoutine(CloseLater());
    }

    IEnumerator CloseLater()
    {
        yield return Wait.Seconds(EffectDefine.UI_Win_Gold_Time);
        if (m_isDispose) yield break;
        Module.GetUI<GameUI>()?.TakeCoin(GameDefine.WorldPosToUI(Get("imgGold").Area!), Coins);
        CloseSelf();
    }

    public override void Dispose()
    {
        StopPointer();
        base.Dispose();
        MsgDispatcher.SendMessage(GlobalEventType.Level_SettleOver);
    }
}
