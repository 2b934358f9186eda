/*
 * Checks how bodies fall, move and report contacts with triggers. The test framework creates an
 * instance with its own game for each test and disposes of it afterwards. Tests place a stone with
 * CreateStone, run the simulation with game.Step at 60 frames per second and look at the position
 * of the stone's object. Limits are wide where the simulation only approximates the exact result.
 */
using System.Numerics;

namespace Tests.Engine;

public sealed class BodyTests : IDisposable
{
    readonly HeadlessGame game = new(new());
    public void Dispose() => game.Dispose();

    /// <summary>
    /// The collider gets its radius and trigger flag before the body is added to the object.
    /// </summary>
    static Body CreateStone(Vector3 position, bool isTrigger = false)
    {
        var stone = new SceneObject("stone") { Position = position };
        stone.Add<SphereCollider>().Radius = 0.1f;
        stone.Get<SphereCollider>()!.IsTrigger = isTrigger;
        return stone.Add<Body>();
    }

    [Fact]
    public void A_body_falls_to_the_ground_and_stays_there()
    {
        new SceneObject("ground").Add<BoxCollider>().Size = new(20, 0.2f, 20);
        var stone = CreateStone(new(0, 2, 0));
        // A third of a second of free fall is about 0.55 units, from 2 down to 1.45.
        game.Step(20);
        Assert.InRange(stone.Object.Position.Y, 1.3f, 1.6f);
        game.Step(200);
        // The ground's upper side is at 0.1, and the stone's radius of 0.1 comes on top.
        Assert.Equal(0.2f, stone.Object.Position.Y, 0.03f);
        Assert.Equal(0, stone.Velocity.Length(), 0.05f);
    }

    [Fact]
    public void Velocity_moves_and_rotates_a_body_and_its_object_can_be_moved_directly()
    {
        Physics.Gravity = Vector3.Zero;
        var stone = CreateStone(Vector3.Zero);
        stone.Mass = 2;
        stone.Velocity = new(2, 0, 0);
        stone.AngularVelocity = new(0, MathF.PI / 2, 0);
        // In one second the stone moves by 2 units and turns by π/2, which is 90 degrees.
        game.Step(60);
        Assert.Equal(2, stone.Object.Position.X, 0.15f);
        Assert.Equal(90, stone.Object.WorldAngles.Y, 15f);
        // A position set on the object must carry over to the simulation and not be overwritten by
        // it.
        stone.Object.Position = new(0, 5, 0);
        stone.Velocity = Vector3.Zero;
        game.Step(60);
        Assert.Equal(0, Vector3.Distance(new(0, 5, 0), stone.Object.Position), 0.001f);
        // After a frame of inactivity the body must obey its velocity again.
        stone.Object.SetActive(false);
        game.Step();
        stone.Object.SetActive(true);
        stone.Velocity = Vector3.UnitX;
        game.Step(60);
        Assert.Equal(1, stone.Object.Position.X, 0.1f);
    }

    class Listener : Component, ITrigger
    {
        /// <summary>
        /// Static, so that all listeners write into one list; the test has to empty it first.
        /// </summary>
        public static readonly List<string> Calls = [];
        public void OnTriggerEnter(Collider other) => Calls.Add($"{Object.Name} meets {other.Object.Name}");
        public void OnTriggerExit(Collider other) => Calls.Add($"{Object.Name} leaves {other.Object.Name}");
    }

    [Fact]
    public void Both_objects_are_notified_when_a_body_passes_through_a_trigger()
    {
        Listener.Calls.Clear();
        Physics.Gravity = Vector3.Zero;
        var tower = new SceneObject("tower") { Position = new(1, 0, 0) };
        tower.Add<BoxCollider>();
        tower.Add<Listener>();
        // Has neither body nor listener. It shares the tower's place, but no call is expected
        // between the two, as neither of them has a body.
        new SceneObject("unmoved") { Position = new(1, 0, 0) }.Add<BoxCollider>().IsTrigger = true;
        var stone = CreateStone(Vector3.Zero, isTrigger: true);
        stone.Object.Add<Listener>();
        stone.Velocity = new(2, 0, 0);
        // The stone is at 0.2 now, at about 0.87 after the next 20 frames and at about 2.87 in the
        // end.
        game.Step(6);
        Assert.Empty(Listener.Calls);
        game.Step(20);
        // Sorted, so the test does not depend on the order in which the objects are notified.
        Assert.Equal(["stone meets tower", "stone meets unmoved", "tower meets stone"], Listener.Calls.Order());
        game.Step(60);
        Assert.Equal(["stone leaves tower", "stone leaves unmoved", "tower leaves stone"], Listener.Calls[3..].Order());
        // A trigger is not held up by what it touches, so the stone has come out on the other
        // side.
        Assert.InRange(stone.Object.Position.X, 2, 4);
    }
}
