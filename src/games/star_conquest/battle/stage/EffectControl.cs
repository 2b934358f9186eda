namespace Proj_rivo;

/// <summary>Coins that fly to the purse, and the shots of the support.</summary>
public sealed class EffectControl : ControlBase<EffectControl>, IControl
{
    public bool ActiveUpdate { get; set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void FlyMoney(int gold, SceneObject parent, Vector3 start, bool addGold, Action? callback) { }
    public void FlyMoney(int gold, SceneObject parent, Vector3 start, SceneObject target, Label goldText, int startNumber, bool addGold, Action? callback) { }
    public void UseSupportTool(SceneObject parent, Vector3 start, List<StarEntity> stars) { }
    public void StopAllEffect() { }
}
