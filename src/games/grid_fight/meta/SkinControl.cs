/*
 * Unlocks and selects skins by changing the lists in SkinManager's skinData directly, so
 * SkinManager.OnSave writes the result. Both changes end with the same refresh message, and a null
 * skin is ignored.
 */
namespace Proj_serka;

public sealed class SkinControl : ControlBase<SkinControl>, IControl
{
    SkinManager skinManager = null!;

    public bool ActiveUpdate { get; set; }
    public Dictionary<int, Dictionary<int, SkinConfig>> type_id_configMapping => skinManager.type_id_configMapping;
    public List<int> choosedSkinList => skinManager.skinData.choosedSkinList;
    /// <summary>Gold that the player receives for watching a video in the skin window.</summary>
    public int skinADReward { get; private set; }

    /// <summary>
    /// The reward is copied here, so the settings table must be loaded earlier, or it stays 0.
    /// </summary>
    public void OnInit() =>
        (skinManager, skinADReward) = (DataManagerPool.Instance.GetModel<SkinManager>()!, ConfigMgr.Instance.settingConfig.skinUIWatchADReward);
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public bool GetAreUnlocked(int skinId) => skinManager.skinData.areUnlockedSkin.Contains(skinId);
    public SkinConfig? GetSkinConfig(int skinId) => ConfigMgr.Instance.dicSkin.GetValueOrDefault(skinId);

    public void Skin_Unlock(SkinConfig? skin)
    {
        if (skin == null) return;
        // The check keeps each ID in the list once. The message goes out even if nothing was
        // added.
        if (!GetAreUnlocked(skin.skinID)) skinManager.skinData.areUnlockedSkin.Add(skin.skinID);
        MsgDispatcher.SendMessage(GlobalEventType.Skin_SkinItemRefresh);
    }

    /// <summary>Selects a skin, which replaces the selected skin of the same type.</summary>
    public void Skin_Use(SkinConfig? skin)
    {
        if (skin == null) return;
        // With [1001, 2001] selected, using 2003 finds type 2 at index 1 and gives [1001, 2003].
        var place = choosedSkinList.FindIndex(id => SkinManager.GetSkinType(id) == SkinManager.GetSkinType(skin.skinID));
        if (place < 0) choosedSkinList.Add(skin.skinID);
        else choosedSkinList[place] = skin.skinID;
        MsgDispatcher.SendMessage(GlobalEventType.Skin_SkinItemRefresh);
    }
}
