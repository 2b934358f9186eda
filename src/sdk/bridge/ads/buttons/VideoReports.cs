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

    public void LoadTexts(VideoBtnData row)
    {
        if (!hasOwnTexts) (label, param1, param2) = (row.ReportLable, row.Video_param1, row.Video_param2);
    }

    /// <summary>Sets texts that replace those of the table row, also after a change of the row.</summary>
    public void SetOwnTexts(string ownLabel, string ownParam1, string ownParam2) =>
        (label, param1, param2, hasOwnTexts) = (ownLabel, ownParam1, ownParam2, true);

    public void ReportAvailability(bool isAvailable)
    {
        var isReady = AdsManager.Instance!.isVideoReady();
        if (!isAvailable) Manager?.NewReportVideoUnable(label);
        else if (isReady) Manager?.NewReportVideoShow(label, param1, param2);
        else Manager?.NewReportVideoNoAds(label);
    }

    /// <summary>Reports the button after one second, because one that disappears sooner wasn't noticed. Runs as a routine of the button.</summary>
    public IEnumerator ReportCreatedLater()
    {
        yield return Wait.Seconds(1);
        ReportCreated();
        if (SDKExtension.IsOpen(SDKOpenFunction.VideoIsReady, false)) ReportReady();
    }

    public void ReportCreated()
    {
        Manager?.TrackVideo(TrackCreated);
        state = State.Created;
    }

    public void ReportReady()
    {
        Manager?.TrackVideo(TrackReady);
        state = State.Ready;
    }

    /// <summary>Reports that a video is now ready, if the button was reported without one.</summary>
    public void ReportReadyIfCreated()
    {
        if (state == State.Created) ReportReady();
    }

    public void ResetState() => state = State.None;

    public void ReportClicked()
    {
        Manager?.TrackVideo(TrackClicked);
        Manager?.NewReportVideoClick(label, param1, param2);
    }

    public void ReportStarted() => Manager?.NewReportVideoPlay(label, param1, param2);
    public void ReportFailed() => Manager?.NewReportVideoFail(label, param1, param2);

    public void ReportSucceeded(VideoBtnData row, Action reportOwn)
    {
        Manager?.NewReportVideoSuccess(label, param1, param2);
        var kind = kinds.ElementAtOrDefault(row.VideFlag);
        Manager?.ReportEvent(kind ?? "", AppSetting.MineGameName, 1);
        if (string.IsNullOrEmpty(row.ReportLable)) reportOwn();
        else Manager?.ReportEvent(kind == null ? "" : $"{kind}_{AppSetting.MineGameName}", row.ReportLable, 1);
    }
}
