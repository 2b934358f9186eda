using Proj_rivo.Shop;

namespace Proj_rivo;

/// <summary>Shows one of the three parts of the game's scene, each with its camera: the home page, the battle, or the show room of the upgrades.</summary>
public sealed class GameControl : ControlBase<GameControl>, IControl
{
    const string RootName = "objSceneRoot", ToShop = "cameraStart", ToHome = "cameraEnd";
    const int ShopPanelHeight = 450, IslandWithVeil = 2;

    static readonly Vector2 groundRangeX = new(-0.9f, 0.9f), groundRangeY = new(1, 3.3f);

    /// <summary>The towers of heroes in the current level, by hero ID.</summary>
    readonly Dictionary<int, SceneObject> heroTowerCache = [];
    BattleCamera? battleCamera;
    UnitShowRoom? showRoom;
    /// <summary>The positions of <see cref="HomeCamera"/> for the skin shop, and for all other pages.</summary>
    Vector3 shopCameraPos = new(0.07f, 0.02f, -7.95f), homeCameraPos = new(0.07f, 0.08f, -7.95f);
    Animator? homeCameraAnimation;
    int? shopClass;

    public bool ActiveUpdate { get; set; }
    public GameSceneMono? SceneRoot { get; private set; }
    public Camera? GameCamera { get; private set; }
    public Camera? HomeCamera { get; private set; }
    public Camera? BossCamera { get; private set; }
    /// <summary>The grounds of the battle, one for each skin of the islands.</summary>
    public SceneObject[] arr_groud { get; private set; } = [];
    /// <summary>ID of the soldier class that the skin shop showed last.</summary>
    public int curShopSkinType { get => shopClass ?? SoldierClass.Attack.Id; set => shopClass = value; }
    /// <summary>Whether the skin shop has already shown a class, or will open with that of a new skin.</summary>
    public bool HasShopClass => shopClass != null;
    /// <summary>Coordinates on the ground at which the projectiles of bosses can land.</summary>
    public float[] array_groud_x { get; } = new float[21];
    public float[] array_groud_y { get; } = new float[21];
    /// <summary>The object that two messages show and hide. This game neither sets it nor sends them.</summary>
    public SceneObject? SceneHome { get; set; }

    // Numbers of the current boss, or 0 in a level without this boss.
    [KnownOutside] public float boss1Skill1Hit => GetConfigIfCurrentBoss<DragonBoss>()?.skill1_Hit ?? 0;
    [KnownOutside] public float boss2Skill2First => (float?)GetConfigIfCurrentBoss<RockBoss>()?.skill2_first ?? 0;
    [KnownOutside] public float boss3Skill1First => (float?)GetConfigIfCurrentBoss<CloudBoss>()?.skill1_first ?? 0;
    [KnownOutside] public float boss3Skill1Hit => GetConfigIfCurrentBoss<CloudBoss>()?.skill1_Hit ?? 0;
    [KnownOutside] public float boss5Skill1First => (float?)GetConfigIfCurrentBoss<GravediggerBoss>()?.skill1_first ?? 0;
    static BossConfig? GetConfigIfCurrentBoss<T>() where T : Boss => LevelControl.I.curBoss is T boss ? boss.Numbers : null;

    public void OnInit()
    {
        MsgDispatcher.AddEventListener(Constant.Event.ChangeCJActive, ShowSceneHome);
        MsgDispatcher.AddEventListener(Constant.Event.ChangeCJActiveFalse, HideSceneHome);
        for (var i = 0; i < array_groud_x.Length; i++)
        {
            var share = i / (array_groud_x.Length - 1f);
            array_groud_x[i] = float.Lerp(groundRangeX.X, groundRangeX.Y, share);
            array_groud_y[i] = float.Lerp(groundRangeY.X, groundRangeY.Y, share);
        }
    }

    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        instance = null;
        MsgDispatcher.RemoveEventListener(Constant.Event.ChangeCJActive, ShowSceneHome);
        MsgDispatcher.RemoveEventListener(Constant.Event.ChangeCJActiveFalse, HideSceneHome);
    }

    void ShowSceneHome(object?[]? args) => SceneHome?.SetActive(true);
    void HideSceneHome(object?[]? args) => SceneHome?.SetActive(false);

    static bool HasMask => GameModule.Config.funcSettingConfig.useNewMask;

    /// <summary>Returns whether the play screen shows a veil above the islands of this scene skin.</summary>
    public static bool HasSceneSkinVeil(int sceneSkin) => HasMask && sceneSkin == IslandWithVeil;

    /// <summary>Finds the parts of the scene. Called once it has been loaded.</summary>
    public void InitScene()
    {
        SceneRoot = Scenes.FindAllByTag(Constant.Tags.Tag10).Find(static root => root.Name == RootName)?.Get<GameSceneMono>();
        if (SceneRoot == null) return;
        (GameCamera, HomeCamera, BossCamera) = (SceneRoot.GameCamera, SceneRoot.HomeCamera, SceneRoot.BossCamera);
        // Exclude the UI layer, because the figures and effects of windows are also in the world that these cameras show.
        foreach (var camera in (ReadOnlySpan<Camera?>)[GameCamera, HomeCamera, BossCamera])
            if (camera != null) camera.Mask &= ~Constant.Layers.GetLayerID(Constant.Layers.UI);
        if (GameCamera != null) battleCamera = new(GameCamera);
        showRoom = new(SceneRoot.BossScene);
        // Raise the cameras on narrow screens, so that they show the same area.
        var narrower = BattleCamera.ReferenceAspect - Screen.Size.X / Screen.Size.Y;
        if (narrower > 0)
        {
            if (BossCamera != null) BossCamera.Object.Position += Vector3.UnitY * narrower;
            shopCameraPos.Y = narrower * 0.3f + 0.02f;
        }
        var isMasked = HasMask && SceneRoot.SceneRootWithMask != null;
        SceneRoot.SceneRoot?.SetActive(!isMasked);
        SceneRoot.SceneRootWithMask?.SetActive(isMasked);
        arr_groud = GetChildren(isMasked ? SceneRoot.SceneRootWithMask : SceneRoot.SceneRoot);
    }

    internal static SceneObject[] GetChildren(SceneObject? parent) => parent == null ? [] : [.. parent.Children];

    /// <summary>Finds the animation that moves the home page's camera. Called after <see cref="InitScene"/>.</summary>
    public void AfterLoad() => homeCameraAnimation = HomeCamera?.Get<Animator>();

    // Home page and battle

    [KnownOutside] public void ShowStart() => ShowHome();
    public void ShowHome() => ShowHomeOrGameScene(game: false);
    public void ShowGameScene() => ShowHomeOrGameScene(game: true);

    void ShowHomeOrGameScene(bool game)
    {
        SceneRoot?.HomeScene?.SetActive(!game);
        SceneRoot?.GameScene?.SetActive(game);
        SceneRoot?.BossScene?.SetActive(false);
        HomeCamera?.Object.SetActive(!game);
        GameCamera?.Object.SetActive(game);
    }

    /// <summary>Fades the black screen out, and shows the whole level.</summary>
    public void ShowBattle(int level)
    {
        TransitionAnima.I.Show();
        ShowGameScene();
        battleCamera?.ShowLevel(GameModule.Config.GetLevelCameraSize(level), arr_groud.FirstOrDefault()?.Parent);
        foreach (var island in arr_groud)
            if (island.IsActive) Plants.HideCoveredPlants(island);
    }

    /// <summary>Shows a place of the battle from close up, and then the whole level again.</summary>
    public void ZoomToBriefly(Vector3 place, float wait = 0.9f) => battleCamera?.ZoomToBriefly(place, wait);

    /// <summary>Shakes the battle. A strength of 1 is for its last blow.</summary>
    public void ShakeCamera(float strength = 1) => battleCamera?.Shake(strength);

    /// <summary>Moves the camera of the home page. 0 stands for the main page, any other number for the shop.</summary>
    public void MoveCamera(int place)
    {
        var isShop = place != 0;
        SceneRoot?.SceneHomeUI?.SetDisplayPosY(isShop ? ShopPanelHeight : 0);
        homeCameraAnimation?.Play(isShop ? ToShop : ToHome);
        if (HomeCamera != null) HomeCamera.Object.LocalPosition = isShop ? shopCameraPos : homeCameraPos;
    }

    /// <summary>Shows this island skin on the home page, in the battle and in the shop.</summary>
    public void ChangeSceneStyle(int skin)
    {
        SceneRoot?.SceneHomeUI?.ShowSkin(skin);
        GameModule.UI.GetUI<ShopUI>()?.SelectedSceneSkin(skin);
        ShowGround(skin - 1);
        LevelControl.I.RefreshTowerStyle();
    }

    public void ShowGround(int index)
    {
        if (index >= arr_groud.Length) return;
        for (var i = 0; i < arr_groud.Length; i++) arr_groud[i].SetActive(i == index);
    }

    // Show room of the upgrades

    /// <summary>Shows the soldiers of the class with this index in the show room. -1 leaves the show room.</summary>
    public void ShowUpgradeScene(int unit)
    {
        if (BossCamera == null) return;
        var isOpen = unit >= 0;
        BossCamera.Object.SetActive(isOpen);
        SceneRoot?.BossScene?.SetActive(isOpen);
        if (isOpen || LevelControl.I.PlaySate == Constant.PlayStateEnum.StartUI) SceneRoot?.HomeScene?.SetActive(!isOpen);
        if (isOpen) showRoom?.Show(unit);
    }

    public void CelebrateUpgrade(int unit) => showRoom?.CelebrateUpgrade(unit);

    // Towers of heroes

    /// <summary>Returns the tower of a hero for the current level. Creates it if necessary.</summary>
    public SceneObject? GetHeroTower(int hero)
    {
        if (heroTowerCache.TryGetValue(hero, out var known)) return known;
        if (GetHeroTowerGO(hero) is not { } made) return null;
        return heroTowerCache[hero] = made;
    }

    /// <summary>Creates a new copy of a hero's tower.</summary>
    public SceneObject? GetHeroTowerGO(int hero)
    {
        var tower = GameModule.Config.GetHeroTower(hero)?.Instantiate(true);
        tower?.SetParent(SceneRoot?.heroParent);
        return tower;
    }

    public void RecycleHero(SceneObject tower) => tower.SetParent(SceneRoot?.heroParent);

    public void ClearHeroCache()
    {
        heroTowerCache.Clear();
        foreach (var tower in SceneRoot?.heroParent?.Children.Reverse().ToArray() ?? []) tower.Destroy();
    }

    public void ResetData() => heroTowerCache.Clear();
    /// <summary>Does nothing, because this game's scene doesn't show the hero that is selected in the gallery.</summary>
    public void SelectedHero(int hero) { }
}
