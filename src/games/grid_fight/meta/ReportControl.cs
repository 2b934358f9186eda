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

    public void Report_game_start() => Send<game_start>(static (reports, record) => reports.NewReportGameStart(record, record.mode_level = Level));
    /// <summary>Reports a victory. LevelId is already the next level, so the completed one is Level - 1.</summary>
    public void Report_game_complete() => Send<game_complete>(static (reports, record) => reports.NewReportGameComplete(record, record.mode_level = Level - 1));
    public void Report_game_fail() => Send<game_fail>(static (reports, record) => reports.NewReportGameFail(record, record.mode_level = Level));

    public void Report_game_revive() => Send<game_revive>(static (reports, record) =>
    {
        record.mode_level = Level;
        reports.NewReportGameRevive(record);
    });

    public void Report_GetCharacter(int characterId) => Send<item_get>((reports, record) =>
    {
        (record.item_id, record.item_number, record.item_count, record.mode_level) =
            (characterId, 1, FightManager.Instance.GetCharacterCount(characterId), Level);
        reports.NewReport_item_get(record);
    });

    /// <summary>Reports that two fighters with this ID have merged into one with one more star.</summary>
    public void Report_CompoundCharacter(int characterId)
    {
        var table = ConfigMgr.Instance.dicCharacter;
        if (!table.TryGetValue(characterId, out var row) || !table.ContainsKey(row.compoundId)) return;
        Report_GetCharacter(row.compoundId);
        Send<item_cost>((reports, record) =>
        {
            (record.item_id, record.item_number, record.item_count, record.mode_level) =
                (characterId, 2, FightManager.Instance.GetCharacterCount(characterId), Level);
            reports.NewReport_item_cost(record);
        });
    }

    static void Send<T>(Action<ReportManager, T> report) where T : class, NewReportJsonProperties, new()
    {
        if (ReportManager.Instance is { } reports) report(reports, reports.GetNewReportJsonData<T>(true));
    }
}
