/*
 * Fills the effect table once, on the first read that finds the game's tables loaded, and looks up
 * its rows by ID.
 */
namespace GameFramework;

public sealed partial class EffectModule
{
    const string Table = "EffectConfig";

    Dictionary<int, EffectData> data = [];
    bool isRead;

    /// <summary>On first use, when the game's tables are there.</summary>
    public void ReadEffectData()
    {
        if (isRead) return;
        if (!ConfigRead.HasTables)
        {
            CLog.Error("Effect:配置文件AB资源为null");
            // isRead stays false here, so a later call tries again.
            return;
        }
        CLog.EffectLog("Effect:设置特效数据");
        ConfigRead.AddRows(data, ConfigRead.ReadConfigList<EffectData>(Table), static row => row.id, Table);
        isRead = true;
    }

    /// <summary>
    /// Keeps the caller's dictionary itself, so Shutdown empties that one. ReadEffectData adds
    /// nothing to it, because isRead is set.
    /// </summary>
    public void SetEffectData(Dictionary<int, EffectData> table) => (data, isRead) = (table, true);

    public EffectData? GetEffectDataById(int id)
    {
        if (data.TryGetValue(id, out var row)) return row;
        CLog.Error($"未找到ID[{id}]为的特效");
        return null;
    }
}
