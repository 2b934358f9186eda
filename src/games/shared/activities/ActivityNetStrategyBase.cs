namespace CommonGameModule.Activity;

/// <summary>Where the state of the activities comes from. It is always kept in a file of the running game.</summary>
public abstract class ActivityNetStrategyBase : NetStratrgyBase
{
    protected Action<ActivityData?>? updateData;

    protected static int Now => GameFrameEntry.GetModule<TimeModule>().GetNowTimeInt();

    /// <summary>The action takes the record before this returns.</summary>
    public virtual void InitData(Action<ActivityData?> updateData) => this.updateData = updateData;

    public virtual void OnSave(ActivityData record)
    {
        record.datas = [.. ActivityControl.I.activities.Values.Select(static activity => activity.data).OfType<ActivityItemData>()];
        record.offLineTime = Now;
        FileManager.Instance.SaveFileByEncrypt(ActivityConst.activityDataPath, PlainJson.Write(record), false);
    }

    /// <summary>Every activity begins closed.</summary>
    protected static ActivityData CreateData()
    {
        var record = new ActivityData { firstLoginDay = Now };
        AddNew(record);
        return record;
    }

    /// <summary>Activities may have come since the record was saved.</summary>
    protected static void AddNew(ActivityData record)
    {
        foreach (var row in ActivityConfigMgr.I.activityDic.Values)
            if (!record.datas.Exists(item => item.id == row.id)) record.datas.Add(new() { id = row.id });
    }
}
