/*
 * Checks the scene tree with small, fixed cases: the order and number of hook calls, changes made
 * during hooks or enumeration, refused operations, garbage collection and world positions. Most
 * hook tests build objects with AddProbe, whose probes write into the shared list of calls and can
 * run one action inside a chosen hook. They then step the game and compare the list. xUnit creates
 * a new instance for each test case, so each one has its own game and an empty list.
 */
using System.Numerics;

namespace Tests.Engine.Scenes;

public sealed class TreeTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    /// <summary>Records its hook calls, and runs an action in one of them.</summary>
    sealed class Probe : Component
    {
        public List<string> Calls { get; set; } = [];
        public string At { get; set; } = "";
        public Action<Component>? Do { get; set; }

        /// <summary>
        /// The call is noted before the action runs, so hooks caused by the action appear after it
        /// in the list.
        /// </summary>
        void Record(string hook)
        {
            Calls.Add(Object.Name + " " + hook);
            if (hook == At) Do?.Invoke(this);
        }

        protected override void OnCreated() => Record("created");
        protected override void OnEnabled() => Record("enabled");
        protected override void OnStart() => Record("started");
        protected override void OnFrame() => Record("frame");
        protected override void OnLateFrame() => Record("late");
        protected override void OnDisabled() => Record("disabled");
        protected override void OnDestroyed() => Record("destroyed");
    }

    /// <summary>
    /// The probe gets its list and action only after Add has returned. Hooks that already run
    /// during Add, as they do on an active object, go to the probe's own list and can't trigger the
    /// action. An inactive parent delays them until it is activated.
    /// </summary>
    Probe AddProbe(string name, SceneObject? parent = null, string at = "", Action<Component>? then = null)
    {
        var probe = new SceneObject(name, parent).Add<Probe>();
        (probe.Calls, probe.At, probe.Do) = (calls, at, then);
        return probe;
    }

    [Theory]
    [InlineData("created")]
    [InlineData("enabled")]
    public void An_object_removed_in_its_own_hook_does_not_affect_its_siblings(string hook)
    {
        // Inactive at first, so that the created and enabled hooks wait until all four probes have
        // their actions.
        var root = new SceneObject("root", active: false);
        AddProbe("a", root, hook, c => c.Object.Destroy());
        AddProbe("b", root, hook, c => c.Remove());
        AddProbe("c", root, hook, c => c.Object.SetActive(false));
        AddProbe("d", root);
        root.SetActive(true);
        game.Step();
        Assert.Contains("d started", calls);
        Assert.Equal(4, calls.Count(c => c.EndsWith(" created")));
        Assert.Equal(["a destroyed", "b destroyed"], calls.Where(c => c.EndsWith("destroyed")));
        // Only d stays enabled, so there is one enabled call without a matching disabled call.
        // "disabled" doesn't end with "enabled", so the two counts don't mix.
        Assert.Equal(calls.Count(c => c.EndsWith("enabled")) - 1, calls.Count(c => c.EndsWith("disabled")));
        Assert.Equal(["root"], game.RootNames());
    }

    [Fact]
    public void Destroying_the_parent_in_any_hook_destroys_each_component_once()
    {
        foreach (var hook in new[] { "created", "enabled", "started", "frame", "late", "disabled", "destroyed" })
        {
            calls.Clear();
            var root = new SceneObject("root");
            AddProbe("a", root);
            var middle = AddProbe("b", root, hook, _ => root.Destroy());
            AddProbe("c", root);
            // Switching off and on again calls the disabled and enabled hooks now that the probes
            // are set up; the step below reaches started, frame and late.
            root.SetActive(false);
            root.SetActive(true);
            // The created hook already ran inside AddProbe, before the action was set, so the
            // action is called by hand.
            if (hook == "created") middle.Do!(middle);
            game.Step();
            // Here nothing has destroyed the root yet. Destroying the middle object calls its
            // destroyed hook, which then destroys the parent from within.
            if (hook == "destroyed") middle.Object.Destroy();
            Assert.False(root.IsAlive);
            Assert.Equal(3, calls.Count(c => c.EndsWith("destroyed")));
            Assert.Empty(game.RootNames());
        }
    }

    [Fact]
    public void An_enumeration_returns_the_children_that_existed_when_it_began()
    {
        var root = new SceneObject("root");
        foreach (var name in "abcd") new SceneObject(name.ToString(), root);
        var seen = "";
        // The list changes in each round: a b c d new, then b a c d new, then b a d new, and at
        // last b a new with d below b. The loop must still see the first four only.
        foreach (var child in root.Children)
        {
            seen += child.Name;
            if (child.Name == "a") new SceneObject("new", root);
            if (child.Name == "b") child.MakeFirstSibling();
            if (child.Name == "c") child.Destroy();
            if (child.Name == "d") child.SetParent(root.Children[0]);
        }
        Assert.Equal("abcd", seen);
        Assert.Equal("b a new", string.Join(' ', root.Children.Select(c => c.Name)));
        Assert.NotNull(root.Find("b/d"));
    }

    [Fact]
    public void A_component_created_during_a_frame_starts_before_its_first_frame_hooks()
    {
        var made = false;
        AddProbe("maker", null, "frame", _ =>
        {
            // Creates the child during the first frame only, although the hook runs in both.
            if (!made) AddProbe("child");
            made = true;
        });
        game.Step(2);
        // In its first frame the child starts after the frame hooks have begun, so it gets only
        // the late hook; the second frame calls both. Its created and enabled calls are missing
        // because they came before AddProbe handed over the list.
        Assert.Equal(["child started", "child late", "child frame", "child late"], calls.Where(c => c.StartsWith("child")));
    }

    [Fact]
    public void A_destroyed_object_gets_no_children_or_components()
    {
        var gone = new SceneObject("gone");
        gone.Destroy();
        var other = new SceneObject("other");
        Assert.Throws<InvalidOperationException>(() => other.SetParent(gone));
        Assert.Throws<InvalidOperationException>(() => new SceneObject("late", gone));
        Assert.Throws<InvalidOperationException>(() => gone.Add<Probe>());
        // This would make other a child of its own child, and so a cycle.
        Assert.Throws<InvalidOperationException>(() => other.SetParent(new SceneObject("below", other)));
        Assert.True(other.IsActive);
        // The refused constructor must not leave "late" behind as a root.
        Assert.Equal(["other"], game.RootNames());
    }

    [Fact]
    public void Destroyed_components_can_be_garbage_collected()
    {
        // ToList creates all objects now; without it, the lazy query would run only at the count
        // below.
        var gone = Enumerable.Range(0, 100).Select(_ => Make()).ToList();
        game.Step(2);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        // Up to 19 survivors are tolerated, so a few remaining references don't fail the test, but
        // a leak of each component does.
        Assert.True(gone.Count(r => r.IsAlive) < 20);

        // Without inlining, the strong reference lives only in the frame of Make and can't keep
        // the component alive in the caller.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        static WeakReference Make()
        {
            var focus = new SceneObject("o").Add<FocusProbe>();
            focus.Object.Destroy();
            return new(focus);
        }
    }

    /// <summary>
    /// Overrides the focus hook so that the collection test covers a component which receives it.
    /// </summary>
    sealed class FocusProbe : Component
    {
        protected override void OnFocus(bool focused) { }
    }

    [Fact]
    public void Positions_follow_all_ancestors_and_change_their_version()
    {
        var top = new SceneObject("top");
        var middle = new SceneObject("middle", top);
        var leaf = new SceneObject("leaf", middle) { LocalPosition = new(0, 0, 1) };
        var version = leaf.PlaceVersion;
        top.LocalPosition = new(5, 0, 0);
        middle.LocalAngles = new(0, 90, 0);
        Assert.NotEqual(version, leaf.PlaceVersion);
        // The turn by 90 degrees about Y takes the local (0, 0, 1) to (1, 0, 0), and the top
        // object adds 5 to X.
        Assert.True(Vector3.Distance(new(6, 0, 0), leaf.Position) < 1e-5f);
        version = leaf.PlaceVersion;
        Assert.Equal(version, leaf.PlaceVersion);

        var other = new SceneObject("other") { LocalPosition = new(0, 3, 0), LocalScale = new(2) };
        // Keeping the world position below a parent at Y 3 with scale 2 gives the local position
        // (3, -1.5, 0) and scale 0.5. With the parent back at the origin, that makes (6, -3, 0)
        // and a world scale of 1.
        leaf.SetParent(other, keepWorld: true);
        Assert.True(Vector3.Distance(new(6, 0, 0), leaf.Position) < 1e-5f);
        other.LocalPosition = default;
        Assert.True(Vector3.Distance(new(6, -3, 0), leaf.Position) < 1e-5f);
        Assert.True(Vector3.Distance(Vector3.One, leaf.WorldScale) < 1e-5f);
    }
}

static class SceneTestExtensions
{
    /// <summary>
    /// The names come from the static active scene; the game only allows the call syntax. Without
    /// global::, Engine would mean Tests.Engine here.
    /// </summary>
    public static IEnumerable<string> RootNames(this HeadlessGame _) => global::Engine.Scenes.Active.Objects.Select(o => o.Name);
}
