namespace CommonGameModule.Activity;

/// <summary>Goes on with what was saved.</summary>
public sealed class ActivityOffNetStrategy : ActivityNetStrategyBase
{
    public override void InitData(Action<ActivityData?> updateData)
    {
        base.InitData(updateData);
        var record = Read();
        if (record == null) record = CreateData();
        else
        {
            foreach (var item in record.datas)
                if (ActivityConfigMgr.I.activityDic.TryGetValue(item.id, out var row) && HasLapsed(item, row)) item.state = ActivityState.Close;
            AddNew(record);
        }
        updateData(record);
    }

    static ActivityData? Read()
    {
        try
        {
            var text = FileManager.Instance.ReadFilByEncrypt(ActivityConst.activityDataPath);
            return text.Length == 0 ? null : PlainJson.Read<ActivityData>(text);
        }
        catch (Exception failure)
        {
            CLog.Error("活动数据无法读取：" + failure.Message);
            FileManager.Instance.SetAside(ActivityConst.activityDataPath);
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
}
