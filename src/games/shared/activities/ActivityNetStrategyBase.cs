namespace CommonGameModule.Activity;

/// <summary>Base class of the strategies that load and save the state of the activities. The state is always stored in a file of the running game.</summary>
[KnownOutside]
public abstract class ActivityNetStrategyBase : NetStratrgyBase
{
    protected Action<ActivityData?>? updateData;

    protected static int Now => GameFrameEntry.GetModule<TimeModule>().GetNowTimeInt();

    /// <summary>Loads the saved state of the activities and passes it to the action before this method returns.</summary>
    public virtual void InitData(Action<ActivityData?> updateData)
    {
        this.updateData = updateData;
        var record = ReadSavedData() ?? new() { firstLoginDay = Now };
        foreach (var item in record.datas)
            if (ActivityConfigMgr.I.activityDic.TryGetValue(item.id, out var row) && IsSavedPhaseOutdated(item, row)) item.state = ActivityState.Close;
        AddMissingActivities(record);
        updateData(record);
    }

    static ActivityData? ReadSavedData()
    {
        try
        {
            var text = FileManager.Instance.ReadFilByEncrypt(GamePath.Instance.GetUserFileReadPath(ActivityConst.FileName));
            return text.Length == 0 ? null : PlainJson.Read<ActivityData>(text);
        }
        catch (Exception failure)
        {
            CLog.Error("活动数据无法读取：" + failure.Message);
            UnreadableFiles.Rename(ActivityConst.activityDataPath);
            return null;
        }
    }

    /// <summary>Returns whether the saved phase has become invalid, because the activity was rescheduled since the last save.</summary>
    static bool IsSavedPhaseOutdated(ActivityItemData item, ActivityConfig row) => item.state switch
    {
        ActivityState.Over => (row.IsLaunchDue || row.IsNoticeDue) && !row.IsOverDue,
        ActivityState.Launch => !row.IsLaunchDue && row.IsNoticeDue,
        _ => false,
    };

    /// <summary>Adds a closed state for each activity that isn't in the saved data yet.</summary>
    static void AddMissingActivities(ActivityData record)
    {
        foreach (var row in ActivityConfigMgr.I.activityDic.Values)
            if (!record.datas.Exists(item => item.id == row.id)) record.datas.Add(new() { id = row.id });
    }

    public virtual void OnSave(ActivityData record)
    {
        record.datas = [.. ActivityControl.I.activities.Values.Select(static activity => activity.data).OfType<ActivityItemData>()];
        record.offLineTime = Now;
        FileManager.Instance.SaveFileByEncrypt(ActivityConst.activityDataPath, PlainJson.ConvertToJson(record), false);
    }
}
