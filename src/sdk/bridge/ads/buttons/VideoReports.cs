using System.Collections;

namespace KVNSDK;

/// <summary>Sends the analytics events of one video button, from its appearance to the reward.</summary>
sealed class VideoReports
{
    enum State { None, Created, Ready }

    const int TrackCreated = 1, TrackReady = 2, TrackClicked = 3;

    static readonly string[] kinds = ["videoreward", "videoalive", "videounlock"];

    string label = "", param1 = "", param2 = "";
    bool hasOwnTexts;
    State state;

    static ReportManager? Manager => ReportManager.Instance;

    public void Take(VideoBtnData row)
    {
        if (!hasOwnTexts) (label, param1, param2) = (row.ReportLable, row.Video_param1, row.Video_param2);
    }

    /// <summary>Sets texts that replace those of the table row, also after a change of the row.</summary>
    public void SetTexts(string ownLabel, string ownParam1, string ownParam2) =>
        (label, param1, param2, hasOwnTexts) = (ownLabel, ownParam1, ownParam2, true);

    public void Shown(bool isAvailable)
    {
        var isReady = AdsManager.Instance!.isVideoReady();
        if (!isAvailable) Manager?.NewReportVideoUnable(label);
        else if (isReady) Manager?.NewReportVideoShow(label, param1, param2);
        else Manager?.NewReportVideoNoAds(label);
    }

    /// <summary>Reports the button after one second, because one that disappears sooner wasn't noticed. Runs as a routine of the button.</summary>
    public IEnumerator CreatedLater()
    {
        yield return Wait.Seconds(1);
        Created();
        if (SDKExtension.IsOpen(SDKOpenFunction.VideoIsReady, false)) Ready();
    }

    public void Created()
    {
        Manager?.TrackVideo(TrackCreated);
        state = State.Created;
    }

    public void Ready()
    {
        Manager?.TrackVideo(TrackReady);
        state = State.Ready;
    }

    /// <summary>Reports that a video is now ready, if the button was reported without one.</summary>
    public void BecameReady()
    {
        if (state == State.Created) Ready();
    }

    public void BeginAnew() => state = State.None;

    public void Clicked()
    {
        Manager?.TrackVideo(TrackClicked);
        Manager?.NewReportVideoClick(label, param1, param2);
    }

    public void Played() => Manager?.NewReportVideoPlay(label, param1, param2);
    public void Failed() => Manager?.NewReportVideoFail(label, param1, param2);

    public void Succeeded(VideoBtnData row, Action reportOwn)
    {
        Manager?.NewReportVideoSuccess(label, param1, param2);
        var kind = kinds.ElementAtOrDefault(row.VideFlag);
        Manager?.ReportEvent(kind ?? "", AppSetting.MineGameName, 1);
        if (string.IsNullOrEmpty(row.ReportLable)) reportOwn();
        else Manager?.ReportEvent(kind == null ? "" : $"{kind}_{AppSetting.MineGameName}", row.ReportLable, 1);
    }
}
