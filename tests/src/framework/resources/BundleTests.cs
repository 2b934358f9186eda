using AssetBundles;

namespace Tests.Framework.Resources;

public sealed class BundleTests : IDisposable
{
    const string Chest = "prefabs/chest.prefab.unity3d", Atlas = "uiatlas/things.spriteatlas.unity3d";

    readonly HeadlessGame game;

    public BundleTests()
    {
        PackedGames.EnsurePacked();
        game = new(new() { BeforeFirstScene = APPInfo.InitializeApp, Components = ComponentListAttribute.CreateLists(typeof(GameApp).Assembly) });
        AppSetting.MineGameName = "small_game";
        var done = 0;
        foreach (var module in (GameFrameModule[])[GameFrameEntry.GetModule<VersionMondule>(), GameFrameEntry.GetModule<AssetbundleModule>(), Resources])
        {
            GameFrameEntry.Initialize(module, () => done++);
            var wanted = done + 1;
            Assert.True(game.StepUntil(() => done >= wanted || module.IsInitialized));
            game.Step(3);
        }
    }

    public void Dispose()
    {
        GameFrameEntry.Shutdown();
        game.Dispose();
    }

    static ResourcesModule Resources => GameFrameEntry.GetModule<ResourcesModule>();

    void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.2f)
        {
            Resources.Update(0.2f, 0.2f);
            game.Step(1, 0.2f);
        }
    }

    static int References(string name) =>
        AssetBundleManager.GetDebugReport().ProviderInfos.Find(info => info.BundleName == name)?.RefCount ?? -1;

    [Fact]
    public void Requests_of_one_package_share_its_record_and_the_latest_arguments()
    {
        var got = new List<(ResourcesInfo?, int)>();
        Resources.LoadPrefab("Prefabs/Chest", info => got.Add((info, info!.GetArg<int>(0))), 1);
        Resources.LoadAsset("prefabs/chest.prefab", info => got.Add((info, info!.GetArg<int>())), "text", 2);
        Assert.Empty(got);
        Run(2);
        Assert.Equal(2, got.Count);
        Assert.Same(got[0].Item1, got[1].Item1);
        Assert.Equal((0, 2), (got[0].Item2, got[1].Item2));

        var copy = got[0].Item1!.Instantiate(false)!;
        Assert.Equal(("Chest", false), (copy.Name, copy.IsActive));
        Assert.NotNull(copy.Find("Lid")!.Get<SpriteRenderer>()!.Sprite);
    }

    [Fact]
    public void Models_and_level_layouts_come_by_their_paths()
    {
        ResourcesInfo? post = null, level = null;
        Resources.LoadPrefab("Model/Entity/Post", info => post = info);
        Resources.LoadAsset("Data/LevelCfg/Level_3.Json", info => level = info);
        Run(2);
        Assert.NotNull(post!.Instantiate(false)!.Find("Foot"));
        Assert.Contains("StarInfoCfgs", level!.LoadAsset<TextAsset>("Level_3")!.Text);
    }

    [Fact]
    public void A_package_goes_a_minute_after_the_last_one_let_go_and_its_needs_with_it()
    {
        Resources.LoadPrefab("Prefabs/Chest", null);
        Resources.LoadPrefab("Prefabs/Box", null);
        Run(2);
        Assert.Equal((1, 2), (References(Chest), References(Atlas)));

        Resources.UnloadUnusedBundle("Prefabs/Chest.prefab");
        Run(30);
        Resources.LoadPrefab("Prefabs/Chest", null);
        Run(40);
        Assert.Equal((1, 2), (References(Chest), References(Atlas)));

        Resources.UnloadUnusedBundle("Prefabs/Chest.prefab");
        Resources.UnloadUnusedBundle("Prefabs/Box.prefab");
        Clock.TimeScale = 0;
        Run(100);
        Assert.Equal((0, 0), (References(Chest), References(Atlas)));
        Clock.TimeScale = 1;
        Run(62);
        Assert.Equal((-1, -1), (References(Chest), References(Atlas)));
    }

    [Fact]
    public void References_taken_while_a_package_is_read_are_counted_once_and_not_again_later()
    {
        for (var round = 0; round < 3; round++)
        {
            AssetBundleManager.LoadAssetBundleAsync(Chest);
            AssetBundleManager.LoadAssetBundleAsync(Chest);
            AssetBundleManager.LoadAssetBundleAsync(Atlas);
            Run(1);
            Assert.Equal((2, 3), (References(Chest), References(Atlas)));
            AssetBundleManager.UnloadAssetBundle(Chest);
            AssetBundleManager.UnloadAssetBundle(Atlas);
            Run(70);
            Assert.Equal((1, 1), (References(Chest), References(Atlas)));
            AssetBundleManager.UnloadAssetBundle(Chest);
            Run(70);
            Assert.Equal((-1, -1), (References(Chest), References(Atlas)));
        }
    }

    [Fact]
    public void What_can_not_be_had_lets_its_caller_go_on()
    {
        using var log = new LogLines();
        ResourcesInfo? record = null;
        var scenes = 0;
        var module = GameFrameEntry.GetModule<AssetbundleModule>();
        Resources.LoadPrefab("Prefabs/Nowhere", info => record = info);
        Resources.LoadScene("Nowhere", _ => scenes++);
        var effect = module.LoadPrefab("Effect/Nowhere");
        Run(2);
        Assert.Null(record!.Instantiate());
        Assert.Equal(1, scenes);
        Assert.True(effect.IsFaulted);
        Assert.Contains(log, line => line.Contains("加载资源失败:effect/nowhere.prefab.unity3d"));
        Assert.Contains(log, line => line.Contains("场景[Nowhere]加载失败"));
    }

    [Fact]
    public void A_callback_that_fails_keeps_nobody_else_waiting()
    {
        for (var round = 1; round <= 2; round++)
        {
            var told = 0;
            Resources.LoadPrefab("Prefabs/Chest", _ => throw new InvalidOperationException());
            Resources.LoadPrefab("Prefabs/Chest", _ => told++);
            Resources.LoadPrefab("Prefabs/Box", _ => told++);
            Resources.LoadScene("MineGameMain", _ => told++, progress: _ => throw new InvalidOperationException());
            Run(2);
            Assert.Equal(3, told);
        }
    }

    [Fact]
    public void A_clean_up_lets_a_scene_come_and_everybody_else_go_on()
    {
        var atlas = GameFrameEntry.GetModule<AssetbundleModule>().LoadSpriteAtlas("Things");
        var scenes = 0;
        Resources.LoadScene("MineGameMain", _ => scenes++);
        Resources.Update(0, 0);
        Resources.UnloadAllAssetBundle(new List<string>());
        Run(1);
        Assert.True(atlas.IsCompleted);
        Assert.Equal((1, "MineGameMain"), (scenes, Scenes.Active.Name));
    }

    [Fact]
    public void A_record_from_before_a_clean_up_lets_go_of_nothing_after_it()
    {
        ResourcesInfo? old = null;
        Resources.LoadPrefab("Prefabs/Chest", info => old = info);
        Run(1);
        Resources.UnloadAllAssetBundle(new List<string>());
        Resources.LoadPrefab("Prefabs/Chest", null);
        Run(1);
        Resources.UnloadUnusedBundle(old);
        Assert.Equal(1, References(Chest));
        Assert.NotNull(Resources.GetBundleInfo(Chest));
    }

    [Fact]
    public void Only_what_is_kept_outlives_a_clean_up()
    {
        Resources.LoadPrefab("Prefabs/Chest", null);
        Resources.LoadAsset("Effect/Scene/Dust.prefab", null);
        Run(2);
        Resources.UnloadAllAssetBundle(new[] { "Prefabs/Chest.prefab" });
        Assert.Equal((1, 1, -1), (References(Chest), References(Atlas), References("effect/scene/dust.prefab.unity3d")));
        var again = 0;
        Resources.LoadPrefab("Prefabs/Chest", _ => again++);
        Resources.LoadAsset("Effect/Scene/Dust.prefab", _ => again++);
        Run(2);
        Assert.Equal(2, again);
    }

    [Fact]
    public void Whoever_waits_for_a_package_that_is_kept_is_answered_after_a_clean_up()
    {
        var told = 0;
        Resources.LoadPrefab("Prefabs/Chest", _ => told++);
        Resources.Update(0, 0);
        Resources.LoadPrefab("Prefabs/Box", _ => told++);
        Resources.UnloadAllAssetBundle(new[] { "Prefabs/Chest.prefab", "Prefabs/Box.prefab" });
        Run(2);
        Assert.Equal(2, told);
        Assert.Equal((1, 2), (References(Chest), References(Atlas)));
    }

    [Fact]
    public void A_record_is_released_with_the_last_of_its_users()
    {
        ResourcesInfo? shared = null;
        for (var user = 0; user < 2; user++) Resources.LoadPrefab("Prefabs/Chest", info => shared = info);
        Run(1);
        Resources.UnloadUnusedBundle(shared);
        Assert.NotNull(shared!.Instantiate());
        Resources.UnloadUnusedBundle(shared);
        Assert.True(shared.released);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pool_hands_a_returned_copy_out_again_where_it_was(bool throughResourcesModule)
    {
        var pool = new NormalPool();
        var (root, place) = (new SceneObject("root"), new SceneObject("place"));
        pool.CreateObjectPool("things", 300, 10, root, throughResourcesModule);
        var got = new List<SceneObject>();
        pool.Spawn("Prefabs/Chest", got.Add);
        Run(2);
        got[0].SetParent(place);
        pool.UnSpawn(got[0]);
        Assert.Equal((root, false), (got[0].Parent, got[0].IsActive));

        pool.Spawn("Prefabs/Chest", got.Add);
        Assert.Same(got[0], got[1]);
        Assert.Equal((place, true), (got[0].Parent, got[0].IsActive));
        pool.DestroyObjectPool();
        Assert.False(got[0].IsAlive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_copy_that_nobody_waits_for_is_kept_and_one_that_comes_after_its_pool_leaves_nothing(bool throughResourcesModule)
    {
        var pool = new NormalPool();
        pool.CreateObjectPool("things", 300, 10, null, throughResourcesModule);
        pool.Spawn("Prefabs/Chest", null);
        Run(2);
        Assert.Equal(1, GameFrameEntry.GetModule<ObjectPoolManager>().GetAllObjectPools()[0].Count);
        pool.DestroyObjectPool();

        pool.CreateObjectPool("things", 300, 10, null, throughResourcesModule);
        pool.Spawn("Prefabs/Chest", static _ => Assert.Fail("It came."));
        pool.DestroyObjectPool();
        Run(2);
        Assert.Null(Scenes.Find("Chest"));
    }

    [Fact]
    public void A_pool_forgets_copies_that_went_with_their_scene()
    {
        var pool = new NormalPool();
        pool.CreateObjectPool("things", 300, 10, null, false);
        var got = new List<SceneObject>();
        pool.Spawn("Prefabs/Chest", got.Add);
        Run(2);
        pool.UnSpawn(got[0]);
        got[0].Destroy();
        pool.Spawn("Prefabs/Chest", got.Add);
        Run(2);
        Assert.True(got[1].IsAlive);
        Assert.Equal(1, GameFrameEntry.GetModule<ObjectPoolManager>().GetAllObjectPools()[0].Count);
    }
}
