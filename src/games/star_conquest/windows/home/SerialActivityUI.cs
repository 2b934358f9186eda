namespace Proj_rivo.Home;

/// <summary>The activity of victories in a row: a way with three gifts.</summary>
[KnownOutside("Its activity isn't running.")]
public sealed class SerialActivityUI : BaseUI
{
    const string giftTextKey = "serialAct/gift1";

    /// <summary>How far so many victories lead along the way, which is 100 long.</summary>
    static readonly int[] progressTable = [0, 4, 8, 21, 41, 59, 76, 80, 84, 88, 100];
    static readonly int[] victories = [3, 5, 10];

    SceneObject[] giftInfos = [];

    public SerialActivityUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        GameModule.ADHelper.Report_activity_enter(Constant.ActivityId.serialLevel);
        MsgDispatcher.AddEventListener(GlobalEventType.SerialActivityCountDown, OnCountDown);
        MsgDispatcher.AddEventListener(GlobalEventType.IsSerialActivityShow, OnShown);
        Get<Button>("btn_bg").AddClick(() => ShowInfo(-1));
        Get<Button>("btn_exit").AddClick(CloseSelf);
        Get<Button>("btn_start").AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.popup);
            CloseSelf();
            LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Enter, false);
        });
        Get<Slider>("slider").Value = progressTable[Math.Clamp(GameModule.LocalData.RepeatWinNum, 0, progressTable.Length - 1)];
        BindGifts();
    }

    void BindGifts()
    {
        var content = Get("Content");
        giftInfos = [.. victories.Select((_, i) => content.Find($"btn_gift{i + 1}/img_info{i + 1}")!)];
        for (var i = 0; i < victories.Length; i++)
        {
            var (gift, number) = (content.Find($"btn_gift{i + 1}")!, i);
            gift.Find("Text")!.Get<Label>()!.Text = GameModule.Lang.GetFormat(giftTextKey, victories[i]);
            gift.Get<Button>()!.AddClick(() => ShowInfo(number));
        }
        ShowInfo(-1);
    }

    void ShowInfo(int gift)
    {
        for (var i = 0; i < giftInfos.Length; i++) giftInfos[i].SetActive(i == gift);
    }

    void OnCountDown(object?[]? args)
    {
        if (args.TryRead(out object? time)) Get<Label>("txt_countDown").Text = $"{time}";
    }

    void OnShown(object?[]? args)
    {
        if (args.TryRead(out bool isShown) && !isShown) CloseSelf();
    }

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.SerialActivityCountDown, OnCountDown);
        MsgDispatcher.RemoveEventListener(GlobalEventType.IsSerialActivityShow, OnShown);
        base.Dispose();
    }
}
