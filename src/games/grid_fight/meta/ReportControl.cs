using KVNSDK.NewReport.JsonProperties;
using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>Sends the events of this game to the analytics.</summary>
public sealed class ReportControl
{
    static ReportControl? instance;

    static ReportControl() => App.Exited += () => instance = null;

    public static ReportControl Instance => instance ??= new();

    static int Level => LevelControl.I.LevelId;

    public void Report_game_start() =>
        ReportManager.Send<game_start>(static record => record.mode_level = Level, static (reports, record) => reports.NewReportGameStart(record));
    /// <summary>Reports a victory. LevelId is already the next level, so the completed one is Level - 1.</summary>
    public void Report_game_complete() =>
        ReportManager.Send<game_complete>(static record => record.mode_level = Level - 1, static (reports, record) => reports.NewReportGameComplete(record));
    public void Report_game_fail() =>
        ReportManager.Send<game_fail>(static record => record.mode_level = Level, static (reports, record) => reports.NewReportGameFail(record));
    public void Report_game_revive() =>
        ReportManager.Send<game_revive>(static record => record.mode_level = Level, static (reports, record) => reports.NewReportGameRevive(record));

    public void Report_GetCharacter(int characterId) => ReportManager.Send<item_get>(record =>
        (record.item_id, record.item_number, record.item_count, record.mode_level) =
            (characterId, 1, FightManager.Instance.GetCharacterCount(characterId), Level));

    /// <summary>Reports that two fighters with this ID have merged into one with one more star.</summary>
    public void Report_CompoundCharacter(int characterId)
    {
        var table = ConfigMgr.Instance.dicCharacter;
        if (!table.TryGetValue(characterId, out var row) || !table.ContainsKey(row.compoundId)) return;
        Report_GetCharacter(row.compoundId);
        ReportManager.Send<item_cost>(record =>
            (record.item_id, record.item_number, record.item_count, record.mode_level) =
                (characterId, 2, FightManager.Instance.GetCharacterCount(characterId), Level));
    }
}
