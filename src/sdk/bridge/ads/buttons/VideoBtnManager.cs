namespace GameFramework;

/// <summary>Contains the table of the video buttons, which is loaded on first use.</summary>
public static class VideoBtnManager
{
    public static Dictionary<int, VideoBtnData> VideoBtnTable { get; private set; } = [];
    public static bool IsTableLoaded { get; private set; }

    static VideoBtnManager() => App.Exited += () => (VideoBtnTable, IsTableLoaded) = ([], false);

    public static VideoBtnData? GetVideoBtnData(int id)
    {
        LoadVideoBtnTable();
        var found = VideoBtnTable.GetValueOrDefault(id);
        if (found == null) Log.Info($"未找到视频按钮数据===[{id}]");
        return found;
    }

    [KnownOutside] public static void SetVideoBtnData(Dictionary<int, VideoBtnData> table) => (VideoBtnTable, IsTableLoaded) = (table, true);

    /// <summary>Reloads the table on the next use.</summary>
    public static void ResetConfigLoaded() => IsTableLoaded = false;

    static void LoadVideoBtnTable()
    {
        if (IsTableLoaded) return;
        if (!ConfigRead.HasTables)
        {
            CLog.Error("videoBtn:配置文件AB资源为null");
            return;
        }
        CLog.Log("videoBtn:读取视频按钮数据");
        VideoBtnTable = [];
        ConfigRead.AddRows(VideoBtnTable, ConfigRead.ReadConfigList<VideoBtnData>("VideoBtnConfig"), row => row.id, "视频表");
        IsTableLoaded = true;
    }
}
