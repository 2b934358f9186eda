/*
 * Shows how far the player's winning streak has come and what the gifts contain. Awake sets the
 * bar from RepeatWinNum and prepares the gift buttons. ShowGiftInfo keeps at most one gift's
 * details open. Two events update the countdown and close the window when the activity ends.
 */
namespace Proj_rivo.Home;

/// <summary>The window of the winning-streak activity: a progress bar with three gifts.</summary>
[KnownOutside("Its activity isn't running.")]
public sealed class SerialActivityUI : BaseUI
{
    const string giftTextKey = "serialAct/gift1";

    /// <summary>Value of the progress bar, from 0 to 100, by the number of consecutive victories.</summary>
    static readonly int[] progressTable = [0, 4, 8, 21, 41, 59, 76, 80, 84, 88, 100];
    static readonly int[] victories = [3, 5, 10];

    SceneObject[] giftInfos = [];

    public SerialActivityUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        GameModule.ADHelper.Report_activity_enter(Constant.ActivityId.serialLevel);
        Listen(GlobalEventType.SerialActivityCountDown, OnCountdownChanged);
        Listen(GlobalEventType.IsSerialActivityShow, OnActivityHidden);
        Get<Button>("btn_bg").AddClick(() => ShowGiftInfo(-1));
        Get<Button>("btn_exit").AddClick(CloseSelf);
        Get<Button>("btn_start").AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.popup);
            CloseSelf();
            LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Enter, false);
        });
        // The clamp keeps longer streaks inside the table: 3 victories give 21, and 12 are read as
        // 10 and give 100.
        Get<Slider>("slider").Value = progressTable[Math.Clamp(GameModule.LocalData.RepeatWinNum, 0, progressTable.Length - 1)];
        BindGiftButtons();
    }

    void BindGiftButtons()
    {
        var content = Get("Content");
        // Object names count from 1, so index 0 belongs to btn_gift1 and img_info1.
        giftInfos = [.. victories.Select((_, i) => content.Find($"btn_gift{i + 1}/img_info{i + 1}")!)];
        for (var i = 0; i < victories.Length; i++)
        {
            // Copy i for the click handler. The loop variable is shared by the lambdas, so after
            // the loop they would all pass 3.
            var (gift, number) = (content.Find($"btn_gift{i + 1}")!, i);
            gift.Find("Text")!.Get<Label>()!.Text = GameModule.Lang.GetFormat(giftTextKey, victories[i]);
            gift.Get<Button>()!.AddClick(() => ShowGiftInfo(number));
        }
        ShowGiftInfo(-1);
    }

    void ShowGiftInfo(int gift)
    {
        // An index of -1 matches no gift and so hides all details.
        for (var i = 0; i < giftInfos.Length; i++) giftInfos[i].SetActive(i == gift);
    }

    void OnCountdownChanged(object?[]? args)
    {
        if (args.TryRead(out object? time)) Get<Label>("txt_countDown").Text = $"{time}";
    }

    void OnActivityHidden(object?[]? args)
    {
        if (args.TryRead(out bool isShown) && !isShown) CloseSelf();
    }
}
