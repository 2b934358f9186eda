/*
 * Groups the skin table by type and holds the save data that SkinControl changes. OnInit builds
 * the groups first, because a player without a readable save starts with the first skin of each
 * group.
 */
namespace Proj_serka;

/// <summary>Loads and saves the player's skins.</summary>
[ModelRegister(nameof(Proj_serka), Record = typeof(SkinData))]
public sealed class SkinManager : DataManagerBase
{
    const int IdsOfType = 1000;

    public SkinData skinData { get; private set; } = new();
    /// <summary>Table rows of the skins, first by type, then by ID. The order is that of the table.</summary>
    public Dictionary<int, Dictionary<int, SkinConfig>> type_id_configMapping { get; } = [];

    /// <summary>
    /// Integer division drops the last three digits: 2003 / 1000 = 2.
    /// </summary>
    public static int GetSkinType(int skinId) => skinId / IdsOfType;

    public override void OnInit()
    {
        type_id_configMapping.Clear();
        foreach (var (id, row) in ConfigMgr.Instance.dicSkin)
        {
            if (!type_id_configMapping.TryGetValue(GetSkinType(id), out var skins)) type_id_configMapping.Add(GetSkinType(id), skins = []);
            skins[id] = row;
        }
        UpdateDataCallBack(ReadLocalData());
    }

    public override void UpdateDataCallBack(string json) => skinData = ReadRecordOrRenameFile<SkinData>(json) ?? CreateInitialSaveData();

    SkinData CreateInitialSaveData()
    {
        // No group is empty, since each is created along with its first row. The save gets two
        // separate lists, so unlocking a skin doesn't select it.
        int[] first = [.. type_id_configMapping.Values.Select(static skins => skins.Keys.First())];
        return new() { choosedSkinList = [.. first], areUnlockedSkin = [.. first] };
    }

    public override void OnSave() => SaveLocalData(PlainJson.ConvertToJson(skinData));
    public override void OnRelease() { }
}
