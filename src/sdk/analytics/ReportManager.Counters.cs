/*
 * Sends the counter events, provided that `isUseOldReport` is true. Level starts, level ends and
 * watched videos each go through `CountEventForGameAndMode`, which counts for the game and, inside
 * a mode, again for the mode; level numbers go through `CountLevel`. Game and mode names are read
 * from `AppSetting` at each call, so the mode has to be set before anything is counted for it.
 */
using System.Globalization;

namespace KVNSDK;

// Counters: events that consist of an ID, a label and an optional number.
public sealed partial class ReportManager
{
    static string GameName => AppSetting.MineGameName;
    static string ModeName => AppSetting.mineGameModelName;
    /// <summary>
    /// Compares names, not enum values, so a mode with a name of the game's own counts as a mode
    /// too.
    /// </summary>
    static bool IsInMode => ModeName != nameof(MineGameModel.None);

    public void ReportEvent(string key, string label, int count)
    {
        if (!isUseOldReport) return;
        // Zero means "no number": the event goes out with its label only.
        if (count == 0) OnEvent(key, label);
        else OnEvent(key, label, count);
    }

    /// <summary>Reports an event that the SDK counts only the first time.</summary>
    public void OnEvenToOnlyOnce(string event_id, string label)
    {
        if (isUseOldReport) OnEventOnlyOnce(event_id, label, 1);
    }

    [KnownOutside] public void OnEvenToOnlyOnce(string event_id, string label, int n)
    {
        if (!isUseOldReport) return;
        CLog.ReportLog($"上报：OnEvenToOnlyOnce:key[<b>{event_id}</b>]--label[{label}]--count[{n}]");
        OnEventOnlyOnce(event_id, label, n);
    }

    /// <summary>
    /// The duration is in milliseconds, so callers that measure seconds multiply by 1000 first.
    /// </summary>
    public void ReportGameTimes(string key, int ms, string? label)
    {
        if (!isUseOldReport) return;
        if (string.IsNullOrEmpty(label)) OnEventDuration(key, ms);
        else OnEventDuration(key, label, ms);
    }

    /// <summary>Reports a step of a video button: 1 when it appears, 2 when a video is ready, 3 when it is clicked.</summary>
    public void TrackVideo(int type) => TrackVideoStatic(type);

    public void StartLevel(int? LevelId)
    {
        if (!isUseOldReport) return;
        CountEventForGameAndMode(ReportDefine.starttimes, ReportDefine.starttimesGameModel);
        CountLevel(ReportDefine.levelstarttimes, ReportDefine.levelFirsstarttimes, LevelId);
    }

    public void OverLevel(int? LevelId, bool IsSuccess)
    {
        if (!isUseOldReport) return;
        CountEventForGameAndMode(ReportDefine.overtimes, ReportDefine.overtimesGameModel);
        if (IsSuccess) CountLevel(ReportDefine.levelovertimes, ReportDefine.levelFirstovertimes, LevelId);
    }

    /// <summary>Counts a watched video. `videFlag` is the name or the number of a <see cref="VideFlag"/>.</summary>
    public void ReportVideo(string videFlag)
    {
        if (!isUseOldReport) return;
        // Both spellings of a flag lead to the same counters, for example "Flag2" and "1". Other
        // text counts nothing and logs nothing.
        switch (videFlag)
        {
            case "Flag1" or "0": CountEventForGameAndMode(ReportDefine.Videoreward, ReportDefine.VideorewardGameModel); break;
            case "Flag2" or "1": CountEventForGameAndMode(ReportDefine.Videoalive, ReportDefine.VideoaliveGameModel); break;
            case "Flag3" or "2": CountEventForGameAndMode(ReportDefine.VideoUnlock, ReportDefine.VideoUnlockGameModel); break;
        }
    }

    /// <summary>
    /// With the key "starttimes", game "G" and mode "M", this sends "starttimes" labelled "G" and
    /// "starttimes_G" labelled "M". In the mode None only the first goes out.
    /// </summary>
    void CountEventForGameAndMode(string key, string keyInMode)
    {
        OnEvent(key, GameName);
        if (IsInMode) OnEvent(keyInMode + GameName, ModeName);
    }

    void CountLevel(string key, string firstKey, int? level)
    {
        // Levels count only in modes whose name ends in "LevelModel", matched case-sensitively, so
        // a custom name with that ending qualifies. A null level is skipped, but level 0 is
        // counted.
        if (level == null || !ModeName.EndsWith(nameof(MineGameModel.LevelModel), StringComparison.Ordinal)) return;
        var label = level.Value.ToString(CultureInfo.InvariantCulture);
        OnEvent(key + GameName, label);
        OnEvenToOnlyOnce(firstKey + GameName, label);
    }
}
