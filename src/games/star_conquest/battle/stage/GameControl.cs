using Proj_rivo.Shop;

namespace Proj_rivo;

/// <summary>The scene behind the windows: home, battle and the show room of the upgrades, each with its camera.</summary>
public sealed class GameControl : ControlBase<GameControl>, IControl
{
    const float referenceAspect = 720f / 1280, WideGround = 1.2f, FilledSize = 2;
    const string RootName = "objSceneRoot", ToShop = "cameraStart", ToHome = "cameraEnd";
    const int ShopPanelHeight = 450;

    static readonly Vector2 groundRangeX = new(-0.9f, 0.9f), groundRangeY = new(1, 3.3f);

    /// <summary>The hero towers of the running level.</summary>
    readonly Dictionary<int, SceneObject> heroTowerCache = [];
    /// <summary>In the show room: the classes, their stands, and the islands behind them.</summary>
    SceneObject[] bossSceneGroups = [], unitStands = [], sceneSkinObjects = [];
    float unitSize = 1;
    Vector3 cameraStartPos = new(0.07f, 0.02f, -7.95f), cameraEndPos = new(0.07f, 0.08f, -7.95f);
    /// <summary>Where the battle camera rests: as the scene has it, and for the running level.</summary>
    Vector3 sceneCameraPos, gameCameraPos;
    Animator? homeCameraAnimation;

    static BossConfig? NumbersOf<T>() where T : Boss => LevelControl.I.curBoss is T boss ? boss.Numbers : null;
    static float Aspect => Screen.Size.X / Screen.Size.Y;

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
    // Numbers of the current boss, or 0 in a level without this boss.
    [KnownOutside] public float boss1Skill1Hit => NumbersOf<DragonBoss>()?.skill1_Hit ?? 0;
    [KnownOutside] public float boss2Skill2First => (float?)NumbersOf<RockBoss>()?.skill2_first ?? 0;
    [KnownOutside] public float boss3Skill1First => (float?)NumbersOf<CloudBoss>()?.skill1_first ?? 0;
    [KnownOutside] public float boss3Skill1Hit => NumbersOf<CloudBoss>()?.skill1_Hit ?? 0;
    [KnownOutside] public float boss5Skill1First => (float?)NumbersOf<GravediggerBoss>()?.skill1_first ?? 0;
    public SceneObject? SceneHome { get; set; }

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

    /// <summary>As soon as the scene has loaded.</summary>
    public void InitScene()
    {
        SceneRoot = Scenes.FindAllByTag(Constant.Tags.Tag10).Find(static root => root.Name == RootName)?.Get<GameSceneMono>();
        if (SceneRoot == null) return;
        (GameCamera, HomeCamera, BossCamera) = (SceneRoot.GameCamera, SceneRoot.HomeCamera, SceneRoot.BossCamera);
        if (GameCamera != null)
        {
            gameCameraPos = sceneCameraPos = GameCamera.Object.Position;
            // Figures that stand between widgets are somewhere in its world too.
            GameCamera.Mask &= ~Constant.Layers.GetLayerID(Constant.Layers.UI);
        }
        if (referenceAspect - Aspect is > 0 and var narrower)
        {
            if (BossCamera != null) BossCamera.Object.Position += Vector3.UnitY * narrower;
            cameraStartPos.Y = narrower * 0.3f + 0.02f;
        }
        var isMasked = GameModule.Config.funcSettingConfig.useNewMask && SceneRoot.SceneRootWithMask != null;
        SceneRoot.SceneRoot?.SetActive(!isMasked);
        SceneRoot.SceneRootWithMask?.SetActive(isMasked);
        arr_groud = ChildrenOf(isMasked ? SceneRoot.SceneRootWithMask : SceneRoot.SceneRoot);

        sceneSkinObjects = ChildrenOf(SceneRoot.BossScene?.Find("BossCanvas")?.Children.FirstOrDefault()?.Children.FirstOrDefault());
        bossSceneGroups = ChildrenOf(SceneRoot.BossScene?.Find("main"));
        unitStands = [.. ((string[])["normal/normalGroup", "attack/attackGroup", "defense/defenseGroup"])
            .Select(path => SceneRoot.BossScene?.Find("main/" + path)).OfType<SceneObject>()];
        if (unitStands is [var first, ..]) unitSize = first.LocalScale.X;

        static SceneObject[] ChildrenOf(SceneObject? parent) => parent == null ? [] : [.. parent.Children];
    }

    public void AfterLoad() => homeCameraAnimation = HomeCamera?.Get<Animator>();

    // What is seen.

    [KnownOutside] public void ShowStart() => ShowHome();
    public void ShowHome() => Show(game: false);
    public void ShowGameScene() => Show(game: true);

    void Show(bool game)
    {
        SceneRoot?.HomeScene?.SetActive(!game);
        SceneRoot?.GameScene?.SetActive(game);
        SceneRoot?.BossScene?.SetActive(false);
        HomeCamera?.Object.SetActive(!game);
        GameCamera?.Object.SetActive(game);
    }

    public void ShowBattle(int level)
    {
        TransitionAnima.I.Show();
        ShowGameScene();
        var size = GameModule.Config.GetLevelCameraSize(level);
        if (GameCamera == null) return;
        var aspect = Aspect;
        var isWide = aspect > referenceAspect;
        // A camera that sees more finds more land.
        var land = new Vector3(MathF.Max(1, size / FilledSize));
        if (arr_groud.FirstOrDefault()?.Parent is { } grounds) grounds.LocalScale = isWide ? land with { X = land.X * WideGround } : land;
        if (!isWide) size *= referenceAspect / aspect;
        gameCameraPos = FrameTowers(GameCamera, size);
        Tween.KillAll(GameCamera);
        Tween.KillAll(GameCamera.Object);
        (GameCamera.Size, GameCamera.Object.Position) = (size, gameCameraPos);
    }

    /// <summary>Puts the towers, from the lowest label to the highest roof, in the middle between the display and the tools.</summary>
    Vector3 FrameTowers(Camera camera, float size)
    {
        const float roof = 0.8f, foot = 0.35f, display = 0.13f, lowerEdge = 0.03f, toolBar = 0.14f;
        var towers = LevelControl.I.StarEntityList.FindAll(static star => star.IsActive);
        if (towers.Count == 0) return sceneCameraPos;
        var (forward, up) = (camera.Object.Forward, camera.Object.Up);
        var (left, right) = (towers.Min(static star => star.StartPos.X), towers.Max(static star => star.StartPos.X));
        var (near, far) = (towers.Min(static star => star.StartPos.Z), towers.Max(static star => star.StartPos.Z));
        var covered = LevelControl.I.GetToolIndex() < 0 ? lowerEdge : toolBar;
        // Heights on the screen, from the point on the ground that is seen in its middle.
        var lift = (roof * up.Y - foot * up.Z) / 2 - (covered - display) * size;
        var middle = new Vector3((left + right) / 2, 0, (near + far) / 2 + lift / up.Z);
        return middle + forward * (sceneCameraPos.Y / forward.Y);
    }

    /// <summary>The camera looks closely at somebody who arrives or falls, and then at the whole field again.</summary>
    public void LookClosely(Vector3 place, float wait = 0.9f)
    {
        const float near = 0.6f, way = 0.8f, chest = 0.4f;
        if (GameCamera == null) return;
        var size = GameCamera.Size;
        var target = GameCamera.Object;
        place.Y += chest;
        target.Position = place + target.Forward * ((gameCameraPos.Y - place.Y) / target.Forward.Y);
        GameCamera.Size = size * near;
        target.TweenPosition(gameCameraPos, way).SetDelay(wait).SetEase(Ease.SineInOut);
        Tweens.TweenValue(GameCamera, static camera => camera.Size, static (camera, value) => camera.Size = value, size, way)
            .SetDelay(wait).SetEase(Ease.SineInOut);
    }

    /// <summary>The whole field feels a blow; 1 is the last one of a battle.</summary>
    public void Shake(float strength = 1)
    {
        const float seconds = 0.07f;
        var width = 0.045f * strength;
        if (GameCamera is not { IsEffectivelyEnabled: true }) return;
        var target = GameCamera.Object;
        Tween.KillAll(target);
        target.Position = gameCameraPos - target.Right * width;
        target.TweenPosition(gameCameraPos + target.Right * width, seconds).SetLoops(5, Loop.BackAndForth)
            .OnComplete(() => target.TweenPosition(gameCameraPos, seconds));
    }

    /// <summary>0 to the home page, anything else to the shop.</summary>
    public void MoveCamera(int place)
    {
        var isShop = place != 0;
        SceneRoot?.SceneHomeUI?.SetDisplayPosY(isShop ? ShopPanelHeight : 0);
        homeCameraAnimation?.Play(isShop ? ToShop : ToHome);
        if (HomeCamera != null) HomeCamera.Object.LocalPosition = isShop ? cameraStartPos : cameraEndPos;
    }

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

    /// <summary>0 general, 1 attack, 2 defense; -1 leaves.</summary>
    public void ShowUpgradeScene(int unit)
    {
        if (BossCamera == null) return;
        var isOpen = unit >= 0;
        BossCamera.Object.SetActive(isOpen);
        SceneRoot?.BossScene?.SetActive(isOpen);
        if (isOpen || LevelControl.I.PlaySate == Constant.PlayStateEnum.StartUI) SceneRoot?.HomeScene?.SetActive(!isOpen);
        if (!isOpen) return;
        var data = GameModule.LocalData;
        for (var i = 0; i < sceneSkinObjects.Length; i++) sceneSkinObjects[i].SetActive(i + 1 == data.SceneSkinID);
        for (var i = 0; i < bossSceneGroups.Length; i++) bossSceneGroups[i].SetActive(i == unit);
        int[] skins = [data.skinNo_normal, data.skinNo_attack, data.skinNo_defense];
        for (var i = 0; i < unitStands.Length; i++)
        {
            ShowUnit(unitStands[i], skins[i]);
            Tween.KillAll(unitStands[i]);
            unitStands[i].LocalScale = new(SizeOfUnit(i));
        }
    }

    /// <summary>Every upgrade makes the unit a little bigger.</summary>
    float SizeOfUnit(int unit)
    {
        const float growth = 0.015f;
        var data = GameModule.LocalData;
        int[] levels = [data.level_normal, data.level_attack, data.level_defense];
        return unitSize * (1 + growth * (Math.Min(levels[unit], UpgradeControl.I.MaxLevel) - 1));
    }

    /// <summary>The unit in the show room swells in a shower of light.</summary>
    public void CelebrateUpgrade(int unit)
    {
        const float swell = 1.22f, swellTime = 0.12f, settleTime = 0.6f;
        if (unit >= unitStands.Length) return;
        var (stand, size) = (unitStands[unit], SizeOfUnit(unit));
        GameModule.Effect.Show(Constant.EffectID.UnitUpgraded, stand.Parent);
        Tween.KillAll(stand);
        stand.TweenScale(size * swell, swellTime).SetEase(Ease.QuadOut).OnComplete(() => stand.TweenScale(size, settleTime).SetEase(Ease.ElasticOut));
    }

    /// <summary>Each look stands there from the first time on that it is worn.</summary>
    static void ShowUnit(SceneObject stand, int skin)
    {
        if (GameModule.Config.dicSkin.GetValueOrDefault(skin) is not { } row || GameModule.Config.GetEntityAssetName(row.prefabId) is not { } name) return;
        if (stand.Find(name) == null && GameModule.Resources.GetPrefab(row.prefabId) is { } made)
        {
            made.Name = name;
            made.SetParent(stand);
            made.SetLayer(stand.Layer);
            foreach (var part in made.GetAllInDescendants<MeshRenderer>(inactiveToo: true))
                part.Colour = LevelControl.I.GetCampColor(Constant.Global.PlayCampID);
        }
        foreach (var model in stand.Children) model.SetActive(model.Name == name);
    }

    // Towers of heroes.

    public SceneObject? GetHeroTower(int hero)
    {
        if (heroTowerCache.TryGetValue(hero, out var known)) return known;
        if (GetHeroTowerGO(hero) is { } made) heroTowerCache[hero] = made;
        return heroTowerCache.GetValueOrDefault(hero);
    }

    /// <summary>Always another copy.</summary>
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
    public void SelectedHero(int hero) { }
}
