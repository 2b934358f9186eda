namespace Proj_serka;

public sealed class SkinControl : ControlBase<SkinControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public Dictionary<int, Dictionary<int, SkinConfig>> type_id_configMapping => [];
    public List<int> choosedSkinList => [];
    /// <summary>Gold for a video.</summary>
    public int skinADReward { get; private set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public bool GetAreUnlocked(int skinId) => default;
    public SkinConfig? GetSkinConfig(int skinId) => null;
    public void Skin_Unlock(SkinConfig? skin) { }
    public void Skin_Use(SkinConfig? skin) { }
}
