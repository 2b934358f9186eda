using System.Globalization;

namespace KVNSDK;

// Counters: an id with a label and perhaps a number.
public sealed partial class ReportManager
{
    static string GameName => AppSetting.MineGameName;
    static string ModeName => AppSetting.mineGameModelName;
    static bool IsInMode => ModeName != nameof(MineGameModel.None);

    public void ReportEvent(string key, string label, int count)
    {
        if (!isUseOldReport) return;
        if (count == 0) OnEvent(key, label);
        else OnEvent(key, label, count);
    }

    /// <summary>The SDK counts it the first time that it arrives.</summary>
    public void OnEvenToOnlyOnce(string event_id, string label)
    {
        if (isUseOldReport) OnEventOnlyOnce(event_id, label, 1);
    }

    public void OnEvenToOnlyOnce(string event_id, string label, int n)
    {
        if (!isUseOldReport) return;
        CLog.ReportLog($"上报：OnEvenToOnlyOnce:key[<b>{event_id}</b>]--label[{label}]--count[{n}]");
        OnEventOnlyOnce(event_id, label, n);
    }

    public void ReportGameTimes(string key, int ms, string? label)
    {
        if (!isUseOldReport) return;
        if (string.IsNullOrEmpty(label)) OnEventDuration(key, ms);
        else OnEventDuration(key, label, ms);
    }

    /// <summary>1 when a video button appears, 2 when it has a video, 3 when it's clicked.</summary>
    public void TrackVideo(int type) => TrackVideoStatic(type);

    public void StartLevel(int? LevelId)
    {
        if (!isUseOldReport) return;
        Count(ReportDefine.starttimes, ReportDefine.starttimesGameModel);
        CountLevel(ReportDefine.levelstarttimes, ReportDefine.levelFirsstarttimes, LevelId);
    }

    public void OverLevel(int? LevelId, bool IsSuccess)
    {
        if (!isUseOldReport) return;
        Count(ReportDefine.overtimes, ReportDefine.overtimesGameModel);
        if (IsSuccess) CountLevel(ReportDefine.levelovertimes, ReportDefine.levelFirstovertimes, LevelId);
    }

    /// <summary>A watched video, by name or number of its kind.</summary>
    public void ReportVideo(string videFlag)
    {
        if (!isUseOldReport) return;
        switch (videFlag)
        {
            case "Flag1" or "0": Count(ReportDefine.Videoreward, ReportDefine.VideorewardGameModel); break;
            case "Flag2" or "1": Count(ReportDefine.Videoalive, ReportDefine.VideoaliveGameModel); break;
            case "Flag3" or "2": Count(ReportDefine.VideoUnlock, ReportDefine.VideoUnlockGameModel); break;
        }
    }

    void Count(string key, string keyInMode)
    {
        OnEvent(key, GameName);
        if (IsInMode) OnEvent(keyInMode + GameName, ModeName);
    }

    void CountLevel(string key, string firstKey, int? level)
    {
        if (level == null || !ModeName.EndsWith(nameof(MineGameModel.LevelModel), StringComparison.Ordinal)) return;
        var label = level.Value.ToString(CultureInfo.InvariantCulture);
        OnEvent(key + GameName, label);
        OnEvenToOnlyOnce(firstKey + GameName, label);
    }
}
