/*
 * Tests how asset bundles are loaded, shared, counted and closed, from the resources module and
 * object pools down to the bundle manager. Each test gets a headless game whose constructor
 * initialises the needed modules one after another. A test then queues requests, lets simulated
 * time pass with Run, and checks the callbacks or the reference counts that GetReferenceCount
 * reads from the manager's debug report. Module state is global, so Dispose has to shut it down
 * before the next test.
 */
using AssetBundles;

namespace Tests.Framework.Resources;

public sealed class BundleTests : IDisposable
{
    /// <summary>
    /// The report lists bundles under lower-case names with all extensions, while requests may say
    /// "Prefabs/Chest" for the first one. GetReferenceCount compares exactly, so these names must
    /// keep this form.
    /// </summary>
    const string Chest = "prefabs/chest.prefab.unity3d", Atlas = "uiatlas/things.spriteatlas.unity3d";

    readonly HeadlessGame game;

    /// <summary>
    /// xUnit creates a new instance for every test, so this set-up and Dispose surround each one.
    /// </summary>
    public BundleTests()
    {
        PackedGames.EnsurePacked();
        game = new(new() { BeforeFirstScene = APPInfo.InitializeApp, Components = ComponentListAttribute.CreateLists(typeof(GameApp).Assembly) });
        AppSetting.MineGameName = "small_game";
        var done = 0;
        foreach (var module in (GameFrameModule[])[GameFrameEntry.GetModule<VersionMondule>(), GameFrameEntry.GetModule<AssetbundleModule>(), Resources])
        {
            GameFrameEntry.Initialize(module, () => done++);
            // If the callback already ran inside Initialize, done went from 0 to 1 and wanted is
            // 2, which this module won't reach; IsInitialized ends the wait then. Otherwise the
            // later callback raises done to wanted. Either way the next module starts only after
            // this one is ready.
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

    /// <summary>
    /// Advances the module by hand and then the game by one frame, in steps of 0.2 seconds, so
    /// Run(2) makes about ten rounds. Small steps let work that needs several frames proceed as in
    /// a real game.
    /// </summary>
    void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.2f)
        {
            Resources.Update(0.2f, 0.2f);
            game.Step(1, 0.2f);
        }
    }

    /// <summary>
    /// Returns -1 if the manager has no entry for the bundle. That differs from 0, which means that
    /// the bundle is still open but nobody refers to it.
    /// </summary>
    static int GetReferenceCount(string name) =>
        AssetBundleManager.GetDebugReport().ProviderInfos.Find(info => info.BundleName == name)?.RefCount ?? -1;

    [Fact]
    public void Requests_for_one_bundle_share_its_record_and_the_latest_arguments()
    {
        var got = new List<(ResourcesInfo?, int)>();
        Resources.LoadPrefab("Prefabs/Chest", info => got.Add((info, info!.GetArg<int>(0))), 1);
        Resources.LoadAsset("prefabs/chest.prefab", info => got.Add((info, info!.GetArg<int>())), "text", 2);
        // Callbacks mustn't run inside the request itself; they need a later update.
        Assert.Empty(got);
        Run(2);
        Assert.Equal(2, got.Count);
        Assert.Same(got[0].Item1, got[1].Item1);
        // Both callbacks see the arguments of the second request, "text" and 2. Index 0 holds a
        // text and no int, so the first callback gets 0, while the call without an index finds the
        // 2.
        Assert.Equal((0, 2), (got[0].Item2, got[1].Item2));

        var copy = got[0].Item1!.Instantiate(false)!;
        Assert.Equal(("Chest", false), (copy.Name, copy.IsActive));
        Assert.NotNull(copy.Find("Lid")!.Get<SpriteRenderer>()!.Sprite);
    }

    [Fact]
    public void Models_and_level_layouts_are_loaded_by_their_paths()
    {
        ResourcesInfo? post = null, level = null;
        Resources.LoadPrefab("Model/Entity/Post", info => post = info);
        Resources.LoadAsset("Data/LevelCfg/Level_3.Json", info => level = info);
        Run(2);
        Assert.NotNull(post!.Instantiate(false)!.Find("Foot"));
        Assert.Contains("StarInfoCfgs", level!.LoadAsset<TextAsset>("Level_3")!.Text);
    }

    [Fact]
    public void A_bundle_and_its_dependencies_close_a_minute_after_their_last_release()
    {
        Resources.LoadPrefab("Prefabs/Chest", null);
        Resources.LoadPrefab("Prefabs/Box", null);
        Run(2);
        // The atlas counts 2 because the chest and the box both depend on it, although no one
        // requested it directly.
        Assert.Equal((1, 2), (GetReferenceCount(Chest), GetReferenceCount(Atlas)));

        Resources.UnloadUnusedBundle("Prefabs/Chest.prefab");
        Run(30);
        // This request comes 30 seconds after the release and has to cancel the pending close. The
        // next 40 seconds pass the minute, so a close that was still pending would show in the
        // counts.
        Resources.LoadPrefab("Prefabs/Chest", null);
        Run(40);
        Assert.Equal((1, 2), (GetReferenceCount(Chest), GetReferenceCount(Atlas)));

        Resources.UnloadUnusedBundle("Prefabs/Chest.prefab");
        Resources.UnloadUnusedBundle("Prefabs/Box.prefab");
        // Stopped game time doesn't count towards the minute, so after 100 simulated seconds both
        // bundles are still open with 0 references. The atlas is at 0 too, which shows that a
        // dependency is released together with its user and not only when that closes.
        Clock.TimeScale = 0;
        Run(100);
        Assert.Equal((0, 0), (GetReferenceCount(Chest), GetReferenceCount(Atlas)));
        Clock.TimeScale = 1;
        Run(62);
        Assert.Equal((-1, -1), (GetReferenceCount(Chest), GetReferenceCount(Atlas)));
    }

    [Fact]
    public void References_added_while_a_bundle_is_being_read_are_counted_once()
    {
        // Further rounds would reveal references that were left over from an earlier opening of
        // the same bundles.
        for (var round = 0; round < 3; round++)
        {
            AssetBundleManager.LoadAssetBundleAsync(Chest);
            AssetBundleManager.LoadAssetBundleAsync(Chest);
            AssetBundleManager.LoadAssetBundleAsync(Atlas);
            Run(1);
            // The atlas has one reference from its own request and one for each of the two chest
            // requests, 3 in all. One release of each bundle then takes two from the atlas and one
            // from the chest, which leaves 1 and 1.
            Assert.Equal((2, 3), (GetReferenceCount(Chest), GetReferenceCount(Atlas)));
            AssetBundleManager.UnloadAssetBundle(Chest);
            AssetBundleManager.UnloadAssetBundle(Atlas);
            Run(70);
            Assert.Equal((1, 1), (GetReferenceCount(Chest), GetReferenceCount(Atlas)));
            AssetBundleManager.UnloadAssetBundle(Chest);
            Run(70);
            Assert.Equal((-1, -1), (GetReferenceCount(Chest), GetReferenceCount(Atlas)));
        }
    }

    [Fact]
    public void Each_sprite_of_an_atlas_has_its_own_texture()
    {
        ResourcesInfo? atlas = null;
        Resources.LoadAsset("uiatlas/common.spriteatlas", info => atlas = info);
        Run(2);
        var (coin, gem) = (atlas!.LoadTextureForAtlas("coin"), atlas.LoadTextureForAtlas("gem"));
        Assert.NotNull(gem);
        Assert.NotSame(coin, gem);
        // Asking again for the same name has to return the same texture and not another copy.
        Assert.Same(coin, atlas.LoadTextureForAtlas("coin"));
        Assert.Null(atlas.LoadTextureForAtlas("nowhere"));
    }

    [Fact]
    public void Callers_continue_if_an_asset_is_missing()
    {
        using var log = new LogLines();
        ResourcesInfo? record = null;
        var scenes = 0;
        var module = GameFrameEntry.GetModule<AssetbundleModule>();
        Resources.LoadPrefab("Prefabs/Nowhere", info => record = info);
        Resources.LoadScene("Nowhere", _ => scenes++);
        var effect = module.LoadPrefab("Effect/Nowhere");
        Run(2);
        // The callback still gets a record, so callers can go on, but there is nothing in it to
        // instantiate. The module's own LoadPrefab reports the failure through its result instead.
        Assert.Null(record!.Instantiate());
        Assert.Equal(1, scenes);
        Assert.True(effect.IsFaulted);
        Assert.Contains(log, line => line.Contains("加载资源失败:effect/nowhere.prefab.unity3d"));
        Assert.Contains(log, line => line.Contains("场景[Nowhere]加载失败"));
    }

    [Fact]
    public void A_callback_that_throws_does_not_block_the_others()
    {
        // The first round loads the bundles; nothing releases them, so the second covers requests
        // for bundles that are already open.
        for (var round = 1; round <= 2; round++)
        {
            var calls = 0;
            Resources.LoadPrefab("Prefabs/Chest", _ => throw new InvalidOperationException());
            Resources.LoadPrefab("Prefabs/Chest", _ => calls++);
            Resources.LoadPrefab("Prefabs/Box", _ => calls++);
            Resources.LoadScene("MineGameMain", _ => calls++, progress: _ => throw new InvalidOperationException());
            Run(2);
            // The three calls are those of the second chest request, the box and the scene, whose
            // progress callback throws as well.
            Assert.Equal(3, calls);
        }
    }

    [Fact]
    public void Unloading_all_bundles_completes_running_scene_loads_and_cancels_the_rest()
    {
        var atlas = GameFrameEntry.GetModule<AssetbundleModule>().LoadSpriteAtlas("Things");
        var scenes = 0;
        Resources.LoadScene("MineGameMain", _ => scenes++);
        // A zero-length update lets the queued scene load start before everything is unloaded,
        // without any time passing.
        Resources.Update(0, 0);
        Resources.UnloadAllAssetBundle(new List<string>());
        Run(1);
        // This asks only that the atlas load has ended, so that nobody waits for it forever, and
        // not that it succeeded.
        Assert.True(atlas.IsCompleted);
        Assert.Equal((1, "MineGameMain"), (scenes, Scenes.Active.Name));
    }

    [Fact]
    public void Releasing_an_old_record_does_not_close_a_reloaded_bundle()
    {
        ResourcesInfo? old = null;
        Resources.LoadPrefab("Prefabs/Chest", info => old = info);
        Run(1);
        Resources.UnloadAllAssetBundle(new List<string>());
        Resources.LoadPrefab("Prefabs/Chest", null);
        Run(1);
        // The old record stems from before the unloading, so its release mustn't take the
        // reference of the new request.
        Resources.UnloadUnusedBundle(old);
        Assert.Equal(1, GetReferenceCount(Chest));
        Assert.NotNull(Resources.GetBundleInfo(Chest));
    }

    [Fact]
    public void Unloading_all_bundles_keeps_only_the_listed_ones()
    {
        Resources.LoadPrefab("Prefabs/Chest", null);
        Resources.LoadAsset("Effect/Scene/Dust.prefab", null);
        Run(2);
        Resources.UnloadAllAssetBundle(new[] { "Prefabs/Chest.prefab" });
        // The atlas isn't listed but stays open, since the kept chest depends on it.
        Assert.Equal((1, 1, -1), (GetReferenceCount(Chest), GetReferenceCount(Atlas), GetReferenceCount("effect/scene/dust.prefab.unity3d")));
        var again = 0;
        Resources.LoadPrefab("Prefabs/Chest", _ => again++);
        Resources.LoadAsset("Effect/Scene/Dust.prefab", _ => again++);
        Run(2);
        Assert.Equal(2, again);
    }

    [Fact]
    public void Requests_for_kept_bundles_complete_after_all_others_are_unloaded()
    {
        var calls = 0;
        Resources.LoadPrefab("Prefabs/Chest", _ => calls++);
        // After this update the chest's request has had a chance to start, while the box's is
        // still new when the unloading comes. Both stages have to survive it.
        Resources.Update(0, 0);
        Resources.LoadPrefab("Prefabs/Box", _ => calls++);
        Resources.UnloadAllAssetBundle(new[] { "Prefabs/Chest.prefab", "Prefabs/Box.prefab" });
        Run(2);
        Assert.Equal(2, calls);
        Assert.Equal((1, 2), (GetReferenceCount(Chest), GetReferenceCount(Atlas)));
    }

    [Fact]
    public void A_record_is_released_by_its_last_user()
    {
        ResourcesInfo? shared = null;
        for (var user = 0; user < 2; user++) Resources.LoadPrefab("Prefabs/Chest", info => shared = info);
        Run(1);
        // Two requests share the record, so the first release leaves it usable and only the second
        // marks it as released.
        Resources.UnloadUnusedBundle(shared);
        Assert.NotNull(shared!.Instantiate());
        Resources.UnloadUnusedBundle(shared);
        Assert.True(shared.released);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pool_reuses_a_returned_copy_below_its_previous_parent(bool throughResourcesModule)
    {
        var pool = new NormalPool();
        var (root, place) = (new SceneObject("root"), new SceneObject("place"));
        pool.CreateObjectPool("things", 300, 10, root, throughResourcesModule);
        var got = new List<SceneObject>();
        pool.Spawn("Prefabs/Chest", got.Add);
        Run(2);
        got[0].SetParent(place);
        pool.UnSpawn(got[0]);
        // A returned copy waits inactive below the pool's root, but the pool remembers place,
        // where it was before.
        Assert.Equal((root, false), (got[0].Parent, got[0].IsActive));

        pool.Spawn("Prefabs/Chest", got.Add);
        // No Run is needed before this check, because a waiting copy is handed out within Spawn
        // itself.
        Assert.Same(got[0], got[1]);
        Assert.Equal((place, true), (got[0].Parent, got[0].IsActive));
        pool.DestroyObjectPool();
        Assert.False(got[0].IsAlive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pool_keeps_copies_without_a_callback_and_drops_those_that_load_after_its_end(bool throughResourcesModule)
    {
        var pool = new NormalPool();
        pool.CreateObjectPool("things", 300, 10, null, throughResourcesModule);
        pool.Spawn("Prefabs/Chest", null);
        Run(2);
        // Without a callback nobody receives the copy, yet the pool has to own it, or it couldn't
        // be found and destroyed later.
        Assert.Equal(1, GameFrameEntry.GetModule<ObjectPoolManager>().GetAllObjectPools()[0].Count);
        pool.DestroyObjectPool();

        pool.CreateObjectPool("things", 300, 10, null, throughResourcesModule);
        pool.Spawn("Prefabs/Chest", static _ => Assert.Fail("It came."));
        // The pool ends while the chest is still loading, so the late result must neither reach
        // the callback nor leave a copy in the scene.
        pool.DestroyObjectPool();
        Run(2);
        Assert.Null(Scenes.Find("Chest"));
    }

    [Fact]
    public void A_pool_skips_copies_that_were_destroyed()
    {
        var pool = new NormalPool();
        pool.CreateObjectPool("things", 300, 10, null, false);
        var got = new List<SceneObject>();
        pool.Spawn("Prefabs/Chest", got.Add);
        Run(2);
        pool.UnSpawn(got[0]);
        // The copy dies behind the pool's back while it waits there. The next Spawn has to notice
        // this, load a living one and forget the dead one, so that the count is 1 and not 2.
        got[0].Destroy();
        pool.Spawn("Prefabs/Chest", got.Add);
        Run(2);
        Assert.True(got[1].IsAlive);
        Assert.Equal(1, GameFrameEntry.GetModule<ObjectPoolManager>().GetAllObjectPools()[0].Count);
    }
}
