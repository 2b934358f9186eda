/*
 * Checks rays, segments, capsules and spheres against colliders, and points against a polygon.
 * Most tests place colliders with AddCollider and look from above with CastDown, whose text holds
 * name, distance and slope of the hit. They run no frame between a change and a query, so the
 * queries must see changes at once. One test compares the hits with those of Jitter2, and another
 * makes sure that queries leave no garbage.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Tests.Engine;

public sealed class QueryTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    public void Dispose() => game.Dispose();

    static T AddCollider<T>(string name, Vector3 position, string layer = "Default") where T : Collider, new() =>
        new SceneObject(name) { Position = position, Layer = Layers.GetOrCreate(layer) }.Add<T>();

    /// <summary>
    /// Starts at a height of 10, so the distance is 10 minus the height of the surface. The last
    /// number is the y part of the normal, 1 for a level surface.
    /// </summary>
    static string CastDown(float x, float z, uint mask = Layers.All) =>
        Physics.Raycast(new(new(x, 10, z), -Vector3.UnitY), 1000, mask, out var hit) ? $"{hit.Object.Name} {hit.Distance:0.###} {hit.Normal.Y:0.##}"
            : "nothing";

    [Fact]
    public void A_ray_hits_the_nearest_collider_on_its_layers()
    {
        AddCollider<BoxCollider>("ground", Vector3.Zero, "Scenes10").Size = new(20, 0, 20);
        AddCollider<SphereCollider>("tower", new(2, 1, 0), "GamePlayer1");
        // A trigger is found by rays like any other collider.
        AddCollider<CapsuleCollider>("soldier", new(-2, 1, 0)).IsTrigger = true;

        // The sphere's top is at 1 + 0.5 = 1.5, which leaves 8.5.
        Assert.Equal("tower 8.5 1", CastDown(2, 0));
        Assert.Equal("soldier 8 1", CastDown(-2, 0));
        // The mask leaves out the tower's layer, so the ray reaches the ground below it, although
        // that has no thickness.
        Assert.Equal("ground 10 1", CastDown(2, 0, Layers.GetMask("Scenes10")));
        Assert.Equal("ground 10 1", CastDown(9, -9));
        Assert.Equal("nothing", CastDown(11, 0));
        // Ends at 1.6, just above the tower's top at 1.5; the next segment ends just below it.
        Assert.False(Physics.CastSegment(new(2, 10, 0), new(2, 1.6f, 0), Layers.All, out _));
        Assert.True(Physics.CastSegment(new(2, 10, 0), new(2, 1.4f, 0), Layers.All, out _));
        // A ray without direction hits nothing.
        Assert.False(Physics.Raycast(new(new(2, 10, 0), Vector3.Zero), 1000, Layers.All, out _));
    }

    [Fact]
    public void Colliders_follow_position_rotation_and_scale_of_their_object_immediately()
    {
        var island = new SceneObject("island");
        var wall = new SceneObject("wall", island).Add<BoxCollider>();
        wall.Size = new(0.2f, 0.2f, 4);
        // The wall is 4 long and reaches to z = 2. Its top is at 0.1.
        Assert.Equal("wall 9.9 1", CastDown(0, 1.9f));
        wall.Object.LocalAngles = new(0, 90, 0);
        Assert.Equal("nothing", CastDown(0, 1.9f));
        Assert.Equal("wall 9.9 1", CastDown(1.9f, 0));
        // Doubled in size, the wall reaches from x = 1 to 9, and its top is at 0.2.
        island.Position = new(5, 0, 0);
        island.LocalScale = new(2);
        Assert.Equal("wall 9.8 1", CastDown(8.9f, 0));
        // The centre is scaled as well: 1 becomes 2, and the top is at 2.2.
        wall.Centre = new(0, 1, 0);
        Assert.Equal("wall 7.8 1", CastDown(8.9f, 0));
        // A collider shrunk to nothing cannot be hit.
        island.LocalScale = Vector3.Zero;
        Assert.Equal("nothing", CastDown(5, 0));
    }

    [Fact]
    public void Rays_ignore_inactive_disabled_and_destroyed_colliders()
    {
        var tower = AddCollider<SphereCollider>("tower", Vector3.Zero);
        tower.Enabled = false;
        Assert.Equal("nothing", CastDown(0, 0));
        tower.Enabled = true;
        tower.Object.SetActive(false);
        Assert.Equal("nothing", CastDown(0, 0));
        tower.Object.SetActive(true);
        Assert.Equal("tower 9.5 1", CastDown(0, 0));
        tower.Object.Destroy();
        Assert.Equal("nothing", CastDown(0, 0));
    }

    [Fact]
    public void A_capsule_finds_colliders_near_a_line_and_a_ray_ignores_the_one_it_starts_in()
    {
        string[] names = ["start", "near", "far", "end"];
        float[] beside = [0, 0.7f, 0.8f, 0];
        for (var i = 0; i < 4; i++) AddCollider<SphereCollider>(names[i], new(i * 2, 0, beside[i]));
        // The list starts with an entry, to show that a query replaces the contents instead of
        // adding to them.
        var found = new List<Collider> { null! };
        // Capsule and sphere touch up to a distance of 0.25 + 0.5 = 0.75, so the one at 0.7 is
        // found and the one at 0.8 is not.
        Assert.Equal(3, Physics.FindCollidersTouchingCapsule(Vector3.Zero, new(6, 0, 0), 0.25f, Layers.All, found));
        Assert.Equal(["start", "near", "end"], found.Select(c => c.Object.Name));
        Assert.Equal(1, Physics.FindCollidersTouchingSphere(new(4, 0, 0), 0.31f, Layers.All, found));

        // Begins inside the first sphere, which is therefore ignored, and passes the two in the
        // middle at more than their radius.
        Assert.True(Physics.CastSegment(Vector3.Zero, new(6, 0, 0), Layers.All, out var hit));
        Assert.Equal("end", hit.Object.Name);
    }

    [Fact]
    public void Ray_hits_match_those_of_the_physics_library_for_any_shape()
    {
        // A fixed seed repeats the same shapes and rays in each run.
        var random = new Random(5);
        Vector3 GetRandomVector(float size) => new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * 2 * size;
        static JVector ToJitter(Vector3 v) => new(v.X, v.Y, v.Z);
        var hits = 0;
        for (var i = 0; i < 3000; i++)
        {
            var turn = Quaternion.Normalize(new(GetRandomVector(1), random.NextSingle()));
            // A rounded box covers all three shapes: without a radius it is a box, without an
            // extent a sphere, and with a height alone a capsule.
            var shape = (i % 3) switch
            {
                0 => new RoundedBox(GetRandomVector(2), turn, Vector3.Abs(GetRandomVector(1)) + new Vector3(0.05f), 0),
                1 => new RoundedBox(GetRandomVector(2), turn, Vector3.Zero, random.NextSingle() + 0.05f),
                _ => new RoundedBox(GetRandomVector(2), turn, new(0, random.NextSingle(), 0), random.NextSingle() + 0.05f),
            };
            // Aims near the shape's centre and not right at it, so that there are both hits and
            // misses.
            var (from, to) = (GetRandomVector(5), shape.Centre + GetRandomVector(0.8f));
            var ray = new Ray(from, Vector3.Normalize(to - from));
            var expected = NarrowPhase.RayCast(shape, new JQuaternion(turn.X, turn.Y, turn.Z, turn.W), ToJitter(shape.Centre), ToJitter(from),
                ToJitter(ray.Direction), out var lambda, out var normal);
            var isHit = shape.IsHitByRay(ray, out var distance, out var own);
            // The library reports rays that narrowly miss a shape as hits far behind it.
            expected &= lambda is > 0 and < 20;
            // Rays that pass within a thousandth of a unit are left out, since rounding decides
            // there. Zero means that the ray goes through the shape.
            if (shape.GetDistanceToSegment(from, ray.GetPoint(20)) is 0 or > 1e-3f) Assert.Equal(expected, isHit);
            if (!isHit || !expected) continue;
            hits++;
            Assert.Equal(lambda, distance, 0.002f);
            Assert.InRange(Vector3.Dot(own, new(normal.X, normal.Y, normal.Z)), 0.9f, 1.01f);
            // A segment with equal ends serves as a point. Half a unit before the hit it must be
            // outside the shape, and at most that far away.
            Assert.InRange(shape.GetDistanceToSegment(ray.GetPoint(distance - 0.5f), ray.GetPoint(distance - 0.5f)), 0.0001f, 0.5001f);
        }
        // Without enough hits the comparisons above would prove little.
        Assert.InRange(hits, 500, 3000);
    }

    [Fact]
    public void Queries_allocate_no_memory()
    {
        for (var i = 0; i < 100; i++) AddCollider<SphereCollider>("tower", new(i, 0, 0));
        // Has room for all 100 colliders, so the list need not grow while bytes are counted.
        var found = new List<Collider>(200);
        Assert.Equal(0, Garbage.CountBytes(() =>
        {
            Physics.Raycast(new(new(5, 9, 0), -Vector3.UnitY), 50, Layers.All, out _);
            Physics.FindCollidersTouchingCapsule(Vector3.Zero, new(50, 0, 0), 1, Layers.All, found);
        }));
    }

    [Fact]
    public void A_polygon_contains_exactly_the_points_inside_it()
    {
        var area = new SceneObject("button") { Position = new(100, 100, 5), LocalScale = new(2) }.Add<PolygonArea>();
        area.Points = [new(0, 0), new(10, 0), new(10, 10), new(5, 2), new(0, 10)];
        // Position and scale are undone first: (102, 110) becomes (1, 5), in the left arm of the
        // shape.
        Assert.True(area.Contains(new(102, 110)));
        // Becomes (5, 5), which lies in the notch above (5, 2): within the outer bounds, but not
        // in the polygon.
        Assert.False(area.Contains(new(110, 110)));
        Assert.False(area.Contains(new(99, 101)));
    }
}
