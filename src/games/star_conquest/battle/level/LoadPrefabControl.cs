namespace Proj_rivo;

/// <summary>Loads what the battle is made of before the home page shows, and lends out its objects.</summary>
public sealed class LoadPrefabControl : ControlBase<LoadPrefabControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public bool IsLoadprePrefab { get; private set; }
    public LevelEditorCfg LvEditCfg { get; private set; } = new();

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void InitPreAsset() { }
    public LevelInfoCfg? GetLevelCfg(int level) => null;
    public SceneObject? GetEntityObject(int entityId) => null;
    public SceneObject? GetEntityObjRoot(int entityId) => null;
    public bool HasPrefab(int entityId) => false;
    public void RecycleGameObject(SceneObject? target, string? name = null) { }
    public bool HasMaterial(string name) => false;
    public Material? GetMaterial(string name) => null;
    public Material? GetEntityMaterial(int entityId, int number) => null;
    public void ResetEntityRoot() { }
}
