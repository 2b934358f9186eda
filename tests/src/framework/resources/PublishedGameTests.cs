/*
 * Plays the small game on published content and updates it from a host under good and bad
 * conditions. Most update tests publish version 2 with an extra text, run a PatchManager to its
 * end through Run, and then read Version and News to see which content is in use. Restarting shows
 * what survives on disk, and the server's list of requests shows how often a file was fetched.
 * Show and Run step the game themselves, because loading and patching progress only while it is
 * stepped.
 */
using System.Security.Cryptography;
using Serving;
using Tests.Framework.Core;
using Tests.Framework.Windows;

namespace Tests.Framework.Resources;

/// <summary>Tests the small game with published content: first as installed with the program, then with newer versions from a host.</summary>
public sealed class PublishedGameTests : IDisposable
{
    /// <summary>
    /// The test framework creates this class anew for each test, so each one begins with its own
    /// folders, server and running game at version 1.
    /// </summary>
    readonly PublishedGame published = new();

    public void Dispose() => published.Dispose();

    HeadlessGame Game => published.Game;

    [Fact]
    public void A_game_starts_and_shows_all_kinds_of_content()
    {
        using var log = new LogLines();
        var window = Show<PlainUI>();
        var host = new SceneObject("picture");
        var image = host.Add<Image>();
        image.SetSprite("lid", "Things");
        Assert.True(Game.StepUntil(() => image.Sprite?.Name == "lid"));
        var effect = GameFrameEntry.GetModule<EffectModule>().Show(3, host);
        Assert.True(Game.StepUntil(() => GameFrameEntry.GetModule<EffectModule>().Get(effect)?.instance != null));
        SoundClip? clip = null;
        AwaitClip(AudioResLoader.LoadAudioClip("Sound/OneSecond.wav"));
        Assert.True(Game.StepUntil(() => clip != null));
        Assert.Equal("Chest", GameFrameEntry.GetModule<LangModule>().Get("Chest.Name"));
        var (pool, spawned) = (new NormalPool(), new List<SceneObject>());
        pool.CreateObjectPool("chests", 9, 10, null, true);
        pool.Spawn("Prefabs/Chest", spawned.Add);
        AwaitCopy(pool.Spawn("Prefabs/Chest"));
        // One copy arrives through the callback and one through the awaited task, so a count of
        // two proves both ways of spawning.
        Assert.True(Game.StepUntil(() => spawned.Count == 2));
        var all = NewResLoadHelper.LoadAllAssets("UIAtlas/Things.spriteatlas", null)!;
        Assert.True(Game.StepUntil(() => all.IsDone));
        Assert.Equal(2, all.AllAssetObjects.Distinct().Count());
        Assert.Null(ConfigRead.ReadConfigList<AudioData>("NoSuchTable"));
        window.CloseSelf();
        Game.Step(30);
        Assert.Empty(log);

        // These return at their first await, so the test can go on stepping the game until the
        // task completes. Blocking on the task would stop the steps it waits for.
        async void AwaitClip(Task<SoundClip?> loading) => clip = await loading;
        async void AwaitCopy(Task<SceneObject> loading) => spawned.Add(await loading);
    }

    [Fact]
    public void A_bundle_is_closed_when_the_last_handle_is_released()
    {
        var window = Show<PlainUI>();
        window.CloseSelf();
        // The handle is released right after the request, without a step in between, so its
        // loading may not keep the bundle open afterwards.
        NewResLoadHelper.LoadPrefab("Box", null)!.Release();
        var handles = new[] { NewResLoadHelper.LoadPrefab("Chest", null)!, NewResLoadHelper.LoadPrefab("Chest", null)! };
        Game.Step(30);
        handles[0].Release();
        // Releasing the same handle twice must count once. If it counted twice, Chest would close
        // although the second handle still holds it.
        handles[0].Release();
        Assert.Equal((false, false, true), (IsOpen("PlainUI"), IsOpen("Box"), IsOpen("Chest")));
        handles[1].Release();
        Assert.False(IsOpen("Chest"));

        static bool IsOpen(string template)
        {
            // Unused bundles are unloaded first, so a template that is still found is held by
            // something.
            NewResLoadHelper.UnloadUnusedAssets();
            return Assets.Find<Template>(template) != null;
        }
    }

    static string Version => PublishedGame.Module.Package.GetPackageVersion();

    [Fact]
    public void An_interrupted_update_continues_and_is_used_immediately()
    {
        var file = published.PublishNewer(2, "hello");
        published.Server.InjectFault(file, Fault.BreakOff, times: 2);
        published.Server.InjectFault(file, Fault.Nonsense, times: 1);
        published.Server.InjectFault(file, Fault.BreakOff, times: 2);
        var bytes = new List<long>();
        var patch = new PatchManager(PatchProcess.V2) { OnDownloadProgressCallback = (_, _, _, now) => bytes.Add(now) };
        Run(patch);
        Assert.Equal(("2", "hello"), (Version, PublishedGame.News));
        // The reported amount may not fall, so an attempt after an interruption cannot begin
        // counting from zero again.
        Assert.Equal(bytes.Order(), bytes);
        // Five faulty answers, 2 + 1 + 2, and then the good one.
        Assert.Equal(6, published.Server.Requests.Count(request => request.EndsWith(file)));
    }

    [Fact]
    public void A_slow_host_or_an_empty_manifest_leaves_the_content_unchanged()
    {
        var file = published.PublishNewer(2, "hello");
        published.Server.InjectFault(file, Fault.Drip);
        using var log = new LogLines();
        Run(new(PatchProcess.V2));
        // The first attempt plus the allowed repetitions, each of them given up because the file
        // arrives too slowly.
        Assert.Equal(PatchManager.FailedTryAgain + 1, published.Server.Requests.Count(request => request.EndsWith(file)));

        var list = """{"Version":3,"Bundles":[],"Locations":{}}"""u8;
        File.WriteAllBytes($"{published.HostFolder}/{ContentManifest.GetFileName("DefaultPackage", 3)}", list);
        // The digest matches the list, so a wrong digest cannot be the reason for refusing version
        // 3; what is left is that it has no bundles.
        File.WriteAllText($"{published.HostFolder}/{ContentManifest.GetDigestFileName("DefaultPackage", 3)}", Convert.ToHexStringLower(SHA256.HashData(list)));
        File.WriteAllText($"{published.HostFolder}/{ContentManifest.GetVersionFileName("DefaultPackage")}", "3");
        Run(new(PatchProcess.V2));
        Assert.Equal("1", Version);
        // One line for each of the two failed runs.
        Assert.Equal(2, log.Count);
    }

    [Fact]
    public void A_newer_program_starts_with_the_content_installed_with_it()
    {
        var folder = Path.GetDirectoryName(published.GetDownloadedPath(published.PublishNewer(2, "of the old program")))!;
        Run(new(PatchProcess.V2));
        published.Game.Dispose();
        // The download folder is named after the program's version, so renaming it makes it look
        // like one left by another version. The next start must ignore it and delete it.
        Directory.Move(folder, folder + "-old");
        published.Restart();
        Assert.Equal(("1", null), (Version, PublishedGame.News));
        Assert.False(Directory.Exists(folder + "-old"));
    }

    [Fact]
    public void Without_a_host_the_downloaded_content_stays_in_use()
    {
        published.PublishNewer(2, "hello");
        Run(new(PatchProcess.V2));
        published.Restart(withHost: false);
        Assert.Equal("hello", PublishedGame.News);
        using var log = new LogLines();
        Run(new(PatchProcess.V2));
        Assert.Empty(log);
        string? problem = null;
        // An ordinary update without a host ends quietly, but a request for tagged content reports
        // that downloading is not possible.
        new TagPatchManager { ErrorAction = text => problem = text }.StartPatch(["extra"], null);
        Assert.Equal("当前为单机模式 无法使用下载功能", problem);
    }

    [Fact]
    public void A_downloaded_file_that_was_damaged_later_is_not_used()
    {
        var file = published.GetDownloadedPath(published.PublishNewer(2, "hello"));
        Run(new(PatchProcess.V2));
        var bytes = File.ReadAllBytes(file);
        // Clears a quarter of the file from its middle on and keeps its length, so comparing sizes
        // would not reveal the damage.
        Array.Clear(bytes, bytes.Length / 2, bytes.Length / 4);
        File.WriteAllBytes(file, bytes);
        published.Restart();
        // One bad file makes the start fall back to the whole installed version, and the next
        // update fetches what is needed again.
        Assert.Equal(("1", null), (Version, PublishedGame.News));
        Run(new(PatchProcess.V2));
        Assert.Equal(("2", "hello"), (Version, PublishedGame.News));
    }

    [Fact]
    public void Two_updates_download_the_same_file_only_once()
    {
        var file = published.PublishNewer(2, "hello");
        using var log = new LogLines();
        // This update is started but not waited for, so the second one asks for the same file
        // while the first may still be loading it.
        new PatchManager(PatchProcess.V1).StartPatch(null);
        Run(new(PatchProcess.V2));
        Assert.Equal("hello", PublishedGame.News);
        Assert.Single(published.Server.Requests, request => request.EndsWith(file));
        Assert.Empty(log);
    }

    [Fact]
    public void Pending_requests_of_a_game_do_not_call_back_in_the_next_one()
    {
        using var log = new LogLines();
        for (var round = 0; round < 3; round++)
        {
            // Declared inside the loop, so the callbacks of each round count into their own
            // variable.
            var late = 0;
            Show<PlainUI>();
            MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, _ =>
            {
                // The requests are made while the game is being left, so they are still pending
                // when the next one starts. Calling back then would hand assets to a game that is
                // gone.
                NewResLoadHelper.LoadPrefab("Chest", _ => late++);
                NewResLoadHelper.LoadScene(GameConst.MineGameMainScene, _ => late++);
            });
            published.EnterAgain();
            Assert.Equal(0, late);
            Assert.Empty(GameFrameEntry.GetModule<UIModule>().UIList);
        }
        Show<PlainUI>();
        Assert.Empty(log);
    }

    [Fact]
    public void A_load_group_completes_when_all_its_assets_have_loaded_or_failed()
    {
        var progress = new List<float>();
        var group = new ResLoadGroup(progress.Add);
        foreach (var name in (string[])["Prefabs/Chest.prefab", "prefabs/CHEST.prefab", "UIAtlas/Things.spriteatlas", "Nowhere"]) group.AddResLoad(name);
        var waiting = group.WaiteComplete();
        Assert.True(Game.StepUntil(() => waiting.IsCompleted));
        // Two of the four names differ only in case and share one entry, so progress moves in
        // thirds. The name that cannot be found counts as done too, or the group would not
        // complete.
        Assert.Equal([1 / 3f, 2 / 3f, 1], progress.Order());
        Assert.Equal(["nowhere", "prefabs/chest.prefab", "uiatlas/things.spriteatlas"], group.LoadDict.Keys.Order());
    }

    T Show<T>() where T : BaseUI, new()
    {
        var window = GameFrameEntry.GetModule<UIModule>().Show<T>();
        Assert.True(Game.StepUntil(() => window.IsReady));
        return window;
    }

    [Fact]
    public void Content_downloaded_in_the_background_is_used_from_the_next_start()
    {
        published.PublishNewer(2, "later");
        Run(new(PatchProcess.V1));
        // With V1 the update is reported as over while the old version stays in use. The download
        // goes on, so the test waits for the web requests to end before it restarts.
        Assert.Equal("1", Version);
        Assert.True(Game.StepUntil(() => !global::Engine.WebRequest.IsAnyRunning));
        Game.Step(5);
        published.Restart();
        Run(new(PatchProcess.V1));
        Assert.Equal("later", PublishedGame.News);
    }

    [Fact]
    public void Failed_downloads_leave_the_content_unchanged()
    {
        var file = published.PublishNewer(2, "at last");
        for (var i = 0; i < 5; i++)
            foreach (var fault in (Fault[])[Fault.Damage, Fault.HttpError, Fault.Nonsense, Fault.BreakOff])
            {
                // Clearing first leaves one kind of fault active at a time. Over 20 failed runs
                // nothing may pile up that changes the version or spoils the good run at the end.
                published.Server.ClearFaults();
                published.Server.InjectFault(file, fault);
                Run(new(PatchProcess.V2));
                Assert.Equal(("1", null), (Version, PublishedGame.News));
            }
        published.Restart();
        Assert.Equal("1", Version);
        published.Server.ClearFaults();
        Run(new(PatchProcess.V2));
        Assert.Equal("at last", PublishedGame.News);
    }

    [Fact]
    public void Tagged_content_is_downloaded_on_request()
    {
        var file = published.PublishNewer(2, "more", ("extra", "data/config"));
        Run(new(PatchProcess.V2));
        File.Delete(published.GetDownloadedPath(file));
        published.Restart();
        // A missing file of tagged content does not make the start fall back to version 1, unlike
        // damage to an untagged one; only the text is absent until its tag is requested.
        Assert.Equal(("2", null), (Version, PublishedGame.News));

        bool? isGood = null;
        var asked = 0;
        var patch = new TagPatchManager { OnDownloadOverCallback = good => isGood = good };
        patch.StartPatch(["extra"], () => asked++);
        Assert.True(Game.StepUntil(() => isGood != null));
        Assert.Equal((true, "more"), (isGood, PublishedGame.News));
        patch.StartPatch(["extra"], () => asked++);
        Assert.Equal(1, asked);
    }

    /// <summary>
    /// The callback also comes when an update fails, so the end of Run says nothing about success
    /// and callers check the version or the text themselves.
    /// </summary>
    void Run(PatchManager patch)
    {
        var isOver = false;
        patch.StartPatch(() => isOver = true);
        Assert.True(Game.StepUntil(() => isOver));
    }
}
