/*
 * Checks how Scenes replaces, adds and cancels scenes. Define registers a builder under a name,
 * Load only files a request and returns a handle, and a later Step unloads the old objects and
 * runs the builder. The tests look at that handle, at Scenes.Find and at the names of the root
 * objects. Phoenix and Leaver interfere from inside their hooks, while a scene is being unloaded
 * or built.
 */
namespace Tests.Engine.Scenes;

using Scenes = global::Engine.Scenes;

public sealed class SceneLoadTests : IDisposable
{
    readonly HeadlessGame game = new(new());

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Leaves a successor with the same component when destroyed, so unloading meets objects that
    /// didn't exist when it began.
    /// </summary>
    sealed class Phoenix : Component
    {
        protected override void OnDestroyed() => new SceneObject("reborn").Add<Phoenix>();
    }

    /// <summary>
    /// Requests the next scene from OnCreated, while the builder of "first" is still running.
    /// </summary>
    sealed class Leaver : Component
    {
        protected override void OnCreated() => Scenes.Load("second");
    }

    [Fact]
    public void A_new_scene_replaces_the_old_one_in_a_later_frame_except_for_kept_objects()
    {
        Scenes.Define("first", _ => new SceneObject("map"));
        Scenes.Define("second", _ => new SceneObject("menu"));
        Scenes.Load("first");
        Assert.Null(Scenes.Find("map"));
        game.Step();
        var (map, child) = (Scenes.Find("map")!, new SceneObject("music", Scenes.Find("map")));
        // The child hangs below "map", which is about to be destroyed, so keeping it has to save
        // it from its parent's end.
        child.KeepAcrossScenes();
        var load = Scenes.Load("second");
        Assert.True(map.IsAlive);
        game.Step();
        Assert.Equal((true, false, "second"), (load.IsDone, map.IsAlive, Scenes.Active.Name));
        Assert.Same(child, Scenes.Find("music"));
        Assert.Equal(["menu"], game.RootNames());
    }

    [Fact]
    public void A_scene_that_loads_another_one_while_being_built_is_replaced_a_frame_later()
    {
        Scenes.Define("first", _ => new SceneObject("gate").Add<Leaver>());
        Scenes.Define("second", _ => { });
        Scenes.Load("first");
        game.Step();
        // The request made during the build must wait, so "first" is active for one frame.
        Assert.Equal("first", Scenes.Active.Name);
        game.Step();
        Assert.Equal("second", Scenes.Active.Name);
    }

    [Fact]
    public void An_exclusive_scene_cancels_all_requests_before_it_starts()
    {
        foreach (var name in (string[])["map", "menu", "late"]) Scenes.Define(name, _ => new SceneObject(name));
        var map = Scenes.Load("map");
        // Drops the earlier request for "map" as well as the later one for "late", which comes
        // before "menu" has started.
        Scenes.LoadExclusively("menu");
        Scenes.Load("late");
        game.Step(3);
        Assert.Equal(["menu"], game.RootNames());
        // A cancelled request doesn't count as done, so code that waits for IsDone alone would go
        // on waiting.
        Assert.False(map.IsDone);
        // Once the exclusive scene has started, requests are accepted again.
        Scenes.Load("map");
        game.Step();
        Assert.Equal(["map"], game.RootNames());
    }

    [Fact]
    public void Objects_created_while_a_scene_is_unloaded_are_destroyed_with_it()
    {
        new SceneObject("bird").Add<Phoenix>();
        Scenes.Define("second", _ => { });
        Scenes.Load("second");
        game.Step();
        Assert.Null(Scenes.Find("reborn"));
        Assert.Empty(game.RootNames());
    }

    [Fact]
    public void An_additive_scene_keeps_the_running_one_active_and_waits_for_permission()
    {
        Scenes.Define("second", _ => new SceneObject("extra"));
        var home = new SceneObject("home");
        var load = Scenes.Load("second", additive: true);
        // Holds the scene back: its progress stays between 0 and 1 and nothing is built until
        // permission is given.
        load.MayActivate = false;
        game.Step(3);
        Assert.True(load is { IsDone: false, Progress: > 0 and < 1 });
        load.MayActivate = true;
        game.Step();
        // The active scene has an empty name because no named scene has replaced the one the game
        // starts with. New objects still go there and not into the added scene.
        Assert.Equal(("second", ""), (Scenes.Find("extra")!.Scene.Name, Scenes.Active.Name));
        Assert.True(home.IsAlive);
        Assert.Same(Scenes.Active, new SceneObject("later").Scene);
    }

    [Fact]
    public void Loading_an_unknown_scene_fails_and_the_running_one_stays()
    {
        var home = new SceneObject("home");
        var load = Scenes.Load("nowhere");
        game.Step();
        // Failure shows in the handle instead of an exception, and IsDone is also true, so waiting
        // for it ends.
        Assert.True(load is { Failed: true, IsDone: true });
        Assert.True(home.IsAlive);
    }
}
