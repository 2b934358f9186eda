namespace Proj_rivo;

/// <summary>The scene behind the windows: home, battle and the show room of the upgrades, each with its camera.</summary>
public sealed class GameControl : ControlBase<GameControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public GameSceneMono? SceneRoot { get; private set; }
    public Camera? GameCamera { get; private set; }
    public Camera? HomeCamera { get; private set; }
    public Camera? BossCamera { get; private set; }
    public SceneObject[] arr_groud { get; private set; } = [];
    /// <summary>The class that the skin shop showed last.</summary>
    public int curShopSkinType { get; set; } = 3;
    /// <summary>Where bosses may throw something.</summary>
    public float[] array_groud_x { get; } = new float[21];
    public float[] array_groud_y { get; } = new float[21];
    // Told by the boss, read by the towers.
    public float boss2Skill2First, boss3Skill1First, boss3Skill1Hit, boss1Skill1Hit, boss5Skill1First;

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void InitScene() { }
    public void AfterLoad() { }
    public void ShowStart() { }
    public void ShowHome() { }
    public void ShowGameScene() { }
    public void ShowBattle(int level) { }
    /// <summary>0 to the home page, anything else to the shop.</summary>
    public void MoveCamera(int place) { }
    public void ChangeSceneStyle(int skin) { }
    public void ShowGround(int index) { }
    /// <summary>0 general, 1 attack, 2 defense; -1 leaves.</summary>
    public void ShowUpgradeScene(int unit) { }
    public SceneObject? GetHeroTower(int hero) => null;
    public SceneObject? GetHeroTowerGO(int hero) => null;
    public void RecycleHero(SceneObject tower) { }
    public void ClearHeroCache() { }
    public void ResetData() { }
    public void SelectedHero(int hero) { }
}
