/*
 * Checks how object pools hand out, take back and release their objects. Each Arrow writes its
 * name into the list released when its pool gives it up, so the tests can compare which objects
 * went and in which order. The headless game moves the clock, and the manager is updated by hand
 * where a test needs expiry. Dispose shuts down the manager while the game still exists.
 */
using GameFramework;

namespace Tests.Framework.Core;

public sealed class ObjectPoolTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    readonly ObjectPoolManager manager = new();
    readonly List<string> released = [];

    public void Dispose()
    {
        manager.Shutdown();
        game.Dispose();
    }

    /// <summary>
    /// Each arrow has its own new object as target. Names may repeat within a pool, but the target
    /// identifies one arrow, and Unspawn accepts either the arrow or its target.
    /// </summary>
    sealed class Arrow(string name, List<string> released, int priority = 0) : ObjectBase(name, new object(), priority)
    {
        public override void Release() => released.Add(Name);
    }

    [Fact]
    public void An_object_is_used_once_at_a_time_unless_the_pool_is_shared()
    {
        var single = manager.CreateSingleSpawnObjectPool<Arrow>("single");
        single.Register(new Arrow("a", released), spawned: false);
        var arrow = single.Spawn("a")!;
        Assert.Null(single.Spawn("a"));
        single.Unspawn(arrow);
        // Returning an arrow twice must count once. If the second return were counted too, the
        // arrow could be handed out twice below.
        single.Unspawn(arrow);
        Assert.NotNull(single.Spawn("a"));
        Assert.Null(single.Spawn("a"));

        var shared = manager.CreateMultiSpawnObjectPool<Arrow>("shared");
        // Registering it as spawned is the first use and Spawn is the second, so it takes two
        // returns until the arrow can be released.
        shared.Register(new Arrow("a", released), spawned: true);
        arrow = shared.Spawn("a")!;
        shared.Unspawn(arrow.Target);
        Assert.Equal(0, shared.CanReleaseCount);
        shared.Unspawn(arrow.Target);
        Assert.Equal(1, shared.CanReleaseCount);
    }

    [Fact]
    public void A_full_pool_releases_low_priorities_first_but_no_used_or_locked_objects()
    {
        var pool = manager.CreateSingleSpawnObjectPool<Arrow>();
        for (var i = 0; i < 6; i++)
        {
            // The step lets time pass between the registrations, so p1 is older than p3 and p3 is
            // older than p5, which all have priority 1.
            game.Step();
            pool.Register(new Arrow("p" + i, released, priority: i % 2) { Locked = i == 2 }, spawned: i == 0);
        }
        // Two of the six must go. Of the arrows with priority 0, p0 is in use and p2 is locked, so
        // p4 goes first, followed by p1, the oldest with priority 1.
        pool.Capacity = 4;
        Assert.Equal(["p4", "p1"], released);
        pool.Capacity = 0;
        Assert.Equal(["p4", "p1", "p3", "p5"], released);
        // The used p0 and the locked p2 stay even though the capacity is 0: a pool may hold more
        // than its capacity.
        Assert.Equal(2, pool.Count);
        Assert.True(manager.DestroyObjectPool(pool));
        // Destroying the pool releases these two as well, so use and lock protect an object only
        // while its pool exists.
        Assert.Equal(6, released.Count);
    }

    [Fact]
    public void Unused_objects_expire_after_real_time()
    {
        var pool = manager.CreateSingleSpawnObjectPool<Arrow>(expireTime: 10);
        pool.Register(new Arrow("old", released), spawned: false);
        // With the game time stopped, only the unscaled time can let the arrow expire. 99 steps of
        // 0.1 make 9.9 seconds, just under the limit of 10, and three more make 10.2, which leaves
        // room for rounding.
        Clock.TimeScale = 0;
        for (var i = 0; i < 99; i++) Step();
        Assert.Empty(released);
        for (var i = 0; i < 3; i++) Step();
        Assert.Equal(["old"], released);

        void Step()
        {
            game.Step(1, 0.1f);
            manager.Update(Clock.Delta, Clock.UnscaledDelta);
        }
    }

    [Fact]
    public void A_filter_selects_the_released_objects()
    {
        var pool = manager.CreateSingleSpawnObjectPool<Arrow>();
        foreach (var name in (string[])["a", "b", "c"]) pool.Register(new Arrow(name, released), spawned: name == "a");
        // The filter is offered only the free arrows, b and c, because a is in use. It also
        // receives the requested count and, as this pool has no expire time, the earliest possible
        // date. Only what it returns is released.
        pool.Release(1, (candidates, count, expiry) =>
        {
            Assert.Equal(["b", "c"], candidates.Select(arrow => arrow.Name));
            Assert.Equal((1, DateTime.MinValue), (count, expiry));
            return new([candidates.Last!.Value]);
        });
        Assert.Equal(["c"], released);
    }

    [Fact]
    public void Spawning_and_returning_objects_allocates_no_memory()
    {
        // Log lines would allocate strings, which would be counted as garbage of the pool.
        CLog.SetIsShowLog(false);
        var pool = manager.CreateSingleSpawnObjectPool<Arrow>("effects", capacity: 300, expireTime: 10);
        for (var i = 0; i < 100; i++) pool.Register(new Arrow("spark", released), spawned: false);
        Assert.Equal(0, Garbage.CountBytes(() =>
        {
            for (var i = 0; i < 100; i++) pool.Unspawn(pool.Spawn("spark")!.Target);
        }));
    }

    [Fact]
    public void Pool_names_are_unique_per_type_and_invalid_arguments_throw()
    {
        manager.CreateSingleSpawnObjectPool<Arrow>("x", 300, 5);
        // A pool without a name does not collide with the pool "x" of the same type. Its priority
        // of -1 puts it before the other one, which has 5, in the sorted list below.
        manager.CreateMultiSpawnObjectPool(typeof(Arrow), priority: -1);
        Assert.Equal($"Already exist object pool '{typeof(Arrow).FullName}.x'.",
            Assert.Throws<GameFrameworkException>(() => manager.CreateMultiSpawnObjectPool<Arrow>("x")).Message);
        Assert.Equal($"Object type '{typeof(string).FullName}' is invalid.",
            Assert.Throws<GameFrameworkException>(() => manager.HasObjectPool(typeof(string))).Message);
        Assert.Equal("Capacity is invalid.",
            Assert.Throws<GameFrameworkException>(() => manager.CreateSingleSpawnObjectPool<Arrow>("y", capacity: -1)).Message);
        Assert.Equal([-1, 5], manager.GetAllObjectPools(sort: true).Select(pool => pool.Priority));
        // The rejected creation above must not have left a pool "y" behind.
        Assert.False(manager.DestroyObjectPool<Arrow>("y"));
    }
}
