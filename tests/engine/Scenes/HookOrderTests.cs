/*
 * Checks the order in which hooks of components are called, how routines advance with the frames,
 * and how anchored rectangles are laid out. Recorder notes its hook calls in one static list,
 * which the order test compares as a whole. HeadlessGame.Step moves time on, so the results don't
 * depend on the real clock.
 */
using System.Collections;
using System.Numerics;

namespace Tests.Engine.Scenes;

public class HookOrderTests
{
    /// <summary>
    /// Shared by all recorders, also the one that merely owns a routine, so a test that reads it
    /// must clear it first. xUnit runs the tests of one class one after another, so no lock is
    /// needed.
    /// </summary>
    static readonly List<string> calls = [];

    class Recorder : Component
    {
        protected override void OnCreated() => calls.Add(Object.Name + " created");
        protected override void OnEnabled() => calls.Add(Object.Name + " enabled");
        protected override void OnStart() => calls.Add(Object.Name + " started");
        protected override void OnFrame() => calls.Add(Object.Name + " frame");
        protected override void OnDisabled() => calls.Add(Object.Name + " disabled");
        protected override void OnDestroyed() => calls.Add(Object.Name + " destroyed");
    }

    [Fact]
    public void All_components_are_created_then_enabled_then_started_before_the_first_frame()
    {
        calls.Clear();
        using var game = new HeadlessGame(new());
        // Under an inactive parent no hook runs, not even OnCreated, until SetActive wakes both
        // objects together.
        var parent = new SceneObject("parent", active: false);
        parent.Add<Recorder>();
        new SceneObject("child", parent).Add<Recorder>();
        Assert.Empty(calls);

        parent.SetActive(true);
        game.Step();
        parent.Destroy();
        game.Step();

        // Each phase covers both objects before the next begins. The parent comes first except in
        // the last phase, where the child is destroyed before it.
        Assert.Equal([
            "parent created", "child created", "parent enabled", "child enabled", "parent started", "child started",
            "parent frame", "child frame", "parent disabled", "child disabled", "child destroyed", "parent destroyed"], calls);
    }

    [Fact]
    public void A_routine_runs_to_its_first_wait_immediately_and_stops_with_its_owner()
    {
        using var game = new HeadlessGame(new());
        var owner = new SceneObject("owner").Add<Recorder>();
        var steps = 0;
        owner.StartRoutine(Count());
        Assert.Equal(1, steps);
        // At 60 frames per second this is 0.5 seconds: past the first wait of 0.3, but short of
        // the second, which ends at 0.6.
        game.Step(30);
        Assert.Equal(2, steps);
        owner.Object.Destroy();
        game.Step(120);
        Assert.Equal(2, steps);

        IEnumerator Count()
        {
            steps++;
            yield return Wait.Seconds(0.3);
            steps++;
            yield return Wait.Seconds(0.3);
            steps++;
        }
    }

    [Fact]
    public void Anchored_widgets_follow_their_parent_and_keep_their_size_when_moved()
    {
        using var game = new HeadlessGame(new());
        var root = new SceneObject("root").Add<RectTransform>();
        root.SizeDelta = new(720, 1280);
        var bar = new SceneObject("bar", root.Object).Add<RectTransform>();
        (bar.AnchorMin, bar.AnchorMax) = (new(0, 1), new(1, 1));
        (bar.OffsetMin, bar.OffsetMax) = (new(10, -100), new(-10, 0));
        // The anchors span the parent's top edge, so the width is 720 - 10 - 10 = 700 and the
        // height runs from -100 to 0.
        Assert.Equal(new Vector2(700, 100), bar.Size);
        // The parent reaches from -640 to 640 and the bar from 540 to 640, with its centre at 590.
        Assert.Equal(590, bar.Object.LocalPosition.Y);

        root.SizeDelta = new(820, 1280);
        Assert.Equal(800, bar.Width);
        bar.Object.LocalPosition += new Vector3(0, -50, 0);
        // The centre was 50 below the top edge and moved down by another 50.
        Assert.Equal(-100, bar.AnchoredPosition.Y);
        Assert.Equal(new Vector2(800, 100), bar.Size);
    }
}
