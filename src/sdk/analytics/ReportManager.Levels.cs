/*
 * Takes the level events of a game and hands their records to `m_levelReport`, if typed events are
 * wanted and a record was given. Starts, completions and failures first update the counters
 * through `StartLevel` and `OverLevel`, which check their own switch. `NewReportGameStart` also
 * stores the level in `mode_Level`, which video events read until the game ends.
 */
using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

// Level events that games report. Without a record, only the counters are updated.
public sealed partial class ReportManager
{
    /// <summary>The level that the running game started last, or null before the first one. Video events include it.</summary>
    public static int? mode_Level;

    /// <summary>Play time of the current level in whole seconds.</summary>
    [KnownOutside] public int lvTimes => m_levelReport.Seconds;

    public void NewReportGameStart(game_start? game_Start, int? LevelId = null)
    {
        // Comes before the check below because counters have their own switch and also count calls
        // without a record. It must also run before `mode_level` gets its default: an unknown
        // level is then skipped by the level counters instead of being counted as level 0.
        StartLevel(GetLevelToCount(game_Start, LevelId));
        if (!isUseNewReport || game_Start == null) return;
        // The record's own level wins, then `LevelId`, then 0. Without a level in the record, a
        // `LevelId` of 7 gives 7.
        game_Start.mode_level ??= LevelId ?? 0;
        mode_Level = game_Start.mode_level;
        m_levelReport.Start(game_Start);
    }

    public void NewReportGameComplete(game_complete? game_Complete, int? LevelId = null)
    {
        OverLevel(GetLevelToCount(game_Complete, LevelId), IsSuccess: true);
        if (isUseNewReport && game_Complete != null) m_levelReport.Complete(game_Complete);
    }

    public void NewReportGameFail(game_fail? game_Fail, int? LevelId = null)
    {
        // `OverLevel` uses the level only for successes, so `LevelId` is enough here and the
        // record's level isn't looked up.
        OverLevel(LevelId, IsSuccess: false);
        if (isUseNewReport && game_Fail != null) m_levelReport.Fail(game_Fail);
    }

    public void NewReportGameRevive(game_revive? game_Revive)
    {
        if (isUseNewReport && game_Revive != null) m_levelReport.Revive(game_Revive);
    }

    public void NewReportGameProgress(game_progress? game_Progress)
    {
        if (isUseNewReport && game_Progress != null) m_levelReport.Progress(game_Progress);
    }

    [KnownOutside] public void NewReportGameFoul(game_foul? game_Foul)
    {
        if (isUseNewReport && game_Foul != null) m_levelReport.Foul(game_Foul);
    }

    [KnownOutside] public void NewReportGameDraw(game_draw? game_Draw)
    {
        if (isUseNewReport && game_Draw != null) m_levelReport.GameDraw(game_Draw);
    }

    [KnownOutside] public void NewReportGameSkip(game_skip? game_Skip)
    {
        if (isUseNewReport && game_Skip != null) m_levelReport.Skip(game_Skip);
    }

    [KnownOutside] public void NewReportGamePause(game_pause? game_Pause)
    {
        if (!isUseNewReport || game_Pause == null) return;
        // While this is set, `GamePause` leaves the level report alone, so the end of a general
        // pause can't resume a level that the game itself paused. `NewReportGameContinue` clears
        // it.
        m_levelReport.DrivingPauseLv = true;
        m_levelReport.Pause(game_Pause);
    }

    [KnownOutside] public void NewReportGameContinue(game_continue? game_Continue)
    {
        if (!isUseNewReport || game_Continue == null) return;
        m_levelReport.DrivingPauseLv = false;
        m_levelReport.Continue(game_Continue);
    }

    public void NewReportGameQuit() => m_levelReport.Quit();

    /// <summary>
    /// Goes straight to `Report`, past `m_levelReport`. `Report` ignores null and adds the mode
    /// name if the record has a place for it.
    /// </summary>
    [KnownOutside] public void NewReportGameLevelTime(level_gaming? record) => Report(record);

    /// <summary>Does nothing, like <see cref="NewReport_game_background"/>: the level report tracks the program's focus itself.</summary>
    [KnownOutside] public void NewReport_game_foreground(game_foreground? record) { }
    [KnownOutside] public void NewReport_game_background(game_background? record) { }

    /// <summary>
    /// The source that is asked first depends on the typed events. If the record says 5 and
    /// `levelId` says 3, the result is 5 with typed events on and 3 with them off. The other source
    /// fills in for a null, and the result is null if neither has a level.
    /// </summary>
    static int? GetLevelToCount(ILevelEvent? record, int? levelId) =>
        isUseNewReport ? record?.mode_level ?? levelId : levelId ?? record?.mode_level;
}
