namespace CommonGameModule.Activity;

/// <summary>Where the state of the activities comes from. It is always kept in a file of the running game.</summary>
[KnownOutside]
public abstract class ActivityNetStrategyBase : NetStratrgyBase
{
    protected Action<ActivityData?>? updateData;

    protected static int Now => GameFrameEntry.GetModule<TimeModule>().GetNowTimeInt();

    /// <summary>Goes on with what was saved. The action takes the record before this returns.</summary>
    public virtual void InitData(Action<ActivityData?> updateData)
    {
        this.updateData = updateData;
        var record = Read() ?? new() { firstLoginDay = Now };
        foreach (var item in record.datas)
            if (ActivityConfigMgr.I.activityDic.TryGetValue(item.id, out var row) && HasLapsed(item, row)) item.state = ActivityState.Close;
        AddNew(record);
        updateData(record);
    }

    static ActivityData? Read()
    {
        try
        {
            var text = FileManager.Instance.ReadFilByEncrypt(GamePath.Instance.FindUserFile(ActivityConst.FileName));
            return text.Length == 0 ? null : PlainJson.Read<ActivityData>(text);
        }
        catch (Exception failure)
        {
            CLog.Error("活动数据无法读取：" + failure.Message);
            FileManager.Instance.Quarantine(ActivityConst.activityDataPath);
            return null;
        }
    }

    /// <summary>The activity has been given another time since, and its phase is no longer due.</summary>
    static bool HasLapsed(ActivityItemData item, ActivityConfig row) => item.state switch
    {
        ActivityState.Over => (row.IsLaunchDue || row.IsNoticeDue) && !row.IsOverDue,
        ActivityState.Launch => !row.IsLaunchDue && row.IsNoticeDue,
        _ => false,
    };

    /// <summary>Every activity begins closed, also one that has come since the record was saved.</summary>
    static void AddNew(ActivityData record)
    {
        foreach (var row in ActivityConfigMgr.I.activityDic.Values)
            if (!record.datas.Exists(item => item.id == row.id)) record.datas.Add(new() { id = row.id });
    }

    public virtual void OnSave(ActivityData record)
    {
        record.datas = [.. ActivityControl.I.activities.Values.Select(static activity => activity.data).OfType<ActivityItemData>()];
        record.offLineTime = Now;
        FileManager.Instance.SaveFileByEncrypt(ActivityConst.activityDataPath, PlainJson.Write(record), false);
    }
}
