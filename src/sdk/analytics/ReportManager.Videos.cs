/*
 * Sends a typed event for each stage of a rewarded video. The public methods only choose the
 * record type, which decides the event's ID, and `ReportVideoEvent` does the rest. The counters
 * for videos are separate: `ReportVideo` and `TrackVideo` have to be called on their own.
 */
using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

// Rewarded videos, from their button's appearance to their end.
public sealed partial class ReportManager
{
    /// <summary>
    /// Has no parameters to give, so both stay null in the record, as for `NewReportVideoNoAds`.
    /// </summary>
    public void NewReportVideoUnable(string video_name) => ReportVideoEvent<video_unable>(video_name);
    public void NewReportVideoNoAds(string video_name) => ReportVideoEvent<video_noAds>(video_name);
    public void NewReportVideoShow(string video_name, string video_param1, string video_param2) =>
        ReportVideoEvent<video_show>(video_name, video_param1, video_param2);
    public void NewReportVideoClick(string video_name, string video_param1, string video_param2) =>
        ReportVideoEvent<video_click>(video_name, video_param1, video_param2);
    public void NewReportVideoPlay(string video_name, string video_param1, string video_param2) =>
        ReportVideoEvent<video_play>(video_name, video_param1, video_param2);
    public void NewReportVideoSuccess(string video_name, string video_param1, string video_param2) =>
        ReportVideoEvent<video_success>(video_name, video_param1, video_param2);
    public void NewReportVideoFail(string video_name, string video_param1, string video_param2) =>
        ReportVideoEvent<video_fail>(video_name, video_param1, video_param2);

    /// <summary>
    /// Adds the level from `mode_Level`, which is null before the first reported level start and
    /// after the game ends. `Report` then adds the mode name if the record takes one, and
    /// `OnNewEvent` drops the event if typed events are off.
    /// </summary>
    void ReportVideoEvent<T>(string name, string? param1 = null, string? param2 = null) where T : class, IVideoEvent, new()
    {
        var record = GetNewReportJsonData<T>(ClearProperties: true);
        (record.video_name, record.video_param1, record.video_param2, record.mode_level) = (name, param1, param2, mode_Level);
        Report(record);
    }
}
