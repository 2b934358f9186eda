/*
 * Stress-tests the scene tree by letting random components change it while their own hooks are
 * still being called. Each Witness tracks its own state, throws when a hook comes at a wrong time,
 * and then calls MutateTree, which can trigger further hooks and so nest. The test plays 25 frames
 * for each of 1000 seeds, walks the tree from its roots after each frame and demands an empty log
 * for each seed. Everything shares the static dice, list and depth, which are reset for each seed,
 * so a failing seed can be replayed by its number.
 */
namespace Tests.Engine.Scenes;

using Scenes = global::Engine.Scenes;

/// <summary>
/// Changes the scene tree randomly from within random hooks, and checks that every component still gets its hooks once and in the
/// right order.
/// </summary>
public sealed class TreeChaosTests
{
    static Random dice = new(1);
    /// <summary>
    /// Destroyed objects stay in the list, so mutations also hit dead ones.
    /// </summary>
    static readonly List<SceneObject> all = [];
    static int depth;

    sealed class Witness : Component
    {
        bool created, started, destroyed, live;

        /// <summary>
        /// Hooks that change a flag do so before this call and compare with the old value, because
        /// MutateTree may re-enter the hooks of the same component.
        /// </summary>
        void Check(bool holds, string fault)
        {
            if (!holds) throw new InvalidOperationException($"{Object.Name}: {fault}");
            MutateTree();
        }

        protected override void OnCreated() { Check(!created, "created twice"); }
        protected override void OnEnabled() { var was = live; live = true; created = true; Check(!was && !destroyed, "enabled twice or after its end"); }
        protected override void OnStart() { var was = started; started = true; Check(!was && live, "started twice or while disabled"); }
        protected override void OnFrame() => Check(live && started && Object.IsActive, "a frame while disabled");
        protected override void OnLateFrame() => Check(live && started && Object.IsActive, "a late frame while disabled");
        protected override void OnDisabled() { var was = live; live = false; Check(was, "disabled twice"); }
        protected override void OnDestroyed() { var was = destroyed; destroyed = true; Check(!was && !live, "destroyed twice or while enabled"); }
    }

    static void MutateTree()
    {
        // At most six calls can be nested, and only about half of the remaining ones change
        // anything.
        if (depth > 5 || all.Count == 0 || dice.Next(2) > 0) return;
        depth++;
        var one = all[dice.Next(all.Count)];
        var other = all[dice.Next(all.Count)];
        // Both picks may be the same object or a destroyed one. The refusals named in the filter
        // are normal results of a random choice; other exceptions pass on.
        try
        {
            switch (dice.Next(9))
            {
                case 0: one.Destroy(); break;
                case 1 or 2: one.SetActive(dice.Next(2) == 0); break;
                case 3: one.SetParent(dice.Next(4) == 0 ? null : other, dice.Next(2) == 0); break;
                case 4: one.MoveToSiblingIndex(dice.Next(3)); break;
                case 5: one.Get<Witness>()?.Remove(); break;
                case 6: if (one.IsAlive) one.Add<Witness>(); break;
                case 7: if (one.Get<Witness>() is { } witness) witness.Enabled = !witness.Enabled; break;
                default: if (other.IsAlive && all.Count < 400) CreateObject(other); break;
            }
        }
        catch (InvalidOperationException refused) when (refused.Message.Contains("can't become") || refused.Message.Contains("can't get more components")) { }
        depth--;
    }

    static void CreateObject(SceneObject? parent)
    {
        var made = new SceneObject("o" + all.Count, parent, dice.Next(4) > 0);
        // Listed before it gets a component, so that hooks running during Add can already pick it.
        // They may also destroy it, hence the test before the second Add.
        all.Add(made);
        made.Add<Witness>();
        if (made.IsAlive) made.Add<Witness>();
    }

    [Fact]
    public void Hooks_are_called_once_and_in_order_whatever_other_hooks_change()
    {
        for (var seed = 0; seed < 1000; seed++)
        {
            using var game = new HeadlessGame(new() { ContentFolder = "nowhere" });
            using var log = new LogLines();
            (dice, depth) = (new(seed), 0);
            all.Clear();
            // The first three are roots. Later ones go below a random earlier object, or become
            // roots if that one is already dead.
            for (var i = 0; i < 12; i++) CreateObject(i < 3 ? null : all[dice.Next(all.Count)] is { IsAlive: true } parent ? parent : null);
            for (var frame = 0; frame < 25; frame++)
            {
                // An exception that leaves MutateTree skips its decrement, so the count starts
                // again here.
                depth = 0;
                game.Step();
                foreach (var root in Scenes.Active.Objects) Check(root, null, seed);
            }
            Assert.True(log.Count == 0, $"seed {seed}: {string.Join("\n", log)}");
        }
    }

    static void Check(SceneObject at, SceneObject? parent, int seed)
    {
        // For a root, null != false is true, so only its own flag decides. Below an inactive
        // parent, IsActive must be false even if IsOwnActive is true.
        Assert.True(at.IsAlive && at.Parent == parent && at.IsActive == (at.IsOwnActive && parent?.IsActive != false), $"seed {seed}: {at.Name}");
        foreach (var part in at.Components) Assert.True(part.IsEffectivelyEnabled == (part.Enabled && at.IsActive), $"seed {seed}: a part of {at.Name}");
        foreach (var child in at.Children) Check(child, at, seed);
    }
}
