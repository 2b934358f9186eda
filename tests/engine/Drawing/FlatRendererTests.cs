/*
 * Checks the vertices that sprites, lines and particles produce, and how many particles live at a
 * time. The test framework creates a new instance for each test, so game, queue and camera are not
 * shared between tests. A test sets up a renderer, lets frames pass with game.Step where time
 * matters, and reads the corners through GetVertices, which builds the lists anew. The expected
 * numbers rest on 60 frames per second.
 */
using System.Numerics;

namespace Tests.Engine.Drawing;

public sealed class FlatRendererTests : IDisposable
{
    /// <summary>
    /// Initialisers run from top to bottom, so the game exists before the camera object is created.
    /// </summary>
    readonly HeadlessGame game = new(new());
    readonly RenderQueue lists = new();
    /// <summary>
    /// Stands ten units up and looks straight down, with the world's z axis pointing up in its
    /// picture.
    /// </summary>
    readonly Camera camera = new SceneObject("camera") { LocalPosition = new(0, 10, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();

    public void Dispose() => game.Dispose();

    DrawVertex[] GetVertices()
    {
        lists.BuildDrawLists();
        return lists.All[0].Corners.ToArray();
    }

    static void AssertNear(Vector3 wanted, Vector3 found) => Assert.True(Vector3.Distance(wanted, found) < 1e-4f, $"{found} instead of {wanted}");

    [Fact]
    public void A_sprite_is_placed_by_its_pivot_with_100_of_its_units_per_world_unit()
    {
        var view = new SceneObject("sprite") { LocalPosition = new(1, 0, 0) }.Add<SpriteRenderer>();
        // 200 by 100 units make a sprite 2 wide and 1 high. The pivot is the middle of its lower
        // edge, so it reaches from x = 0 to 2 and from y = 0 to 1. Corner 0 is the upper left one,
        // corner 2 the lower right one.
        view.Sprite = new(new Texture(200, 100), 0, 0, 200, 100) { Pivot = new(0.5f, 0) };
        AssertNear(new(0, 1, 0), GetVertices()[0].Position);
        AssertNear(new(2, 0, 0), GetVertices()[2].Position);
        // Turned to the camera above, the sprite's height runs along z instead of y.
        view.FacesCamera = true;
        AssertNear(new(0, 0, 1), GetVertices()[0].Position);
    }

    [Fact]
    public void A_line_keeps_its_width_and_texture_scale_at_bends()
    {
        var line = new SceneObject("line").Add<LineRenderer>();
        (line.Width, line.Tiling, line.Speed) = (0.4f, 2, 1);
        // The first point is given twice: a piece without length has no direction and must not
        // spoil the corners. The rest is 3 + 4 = 7 long, which at a tiling of 2 gives 14 textures.
        line.Points.AddRange([new(0, 0, 0), new(0, 0, 0), new(3, 0, 0), new(3, 0, 4)]);
        var corners = GetVertices();
        AssertNear(new(0, 0, 0.2f), corners[0].Position);
        AssertNear(new(0, 0, -0.2f), corners[1].Position);
        // The outer corner of the bend, half a width beyond the point (3, 0, 0) on both axes.
        Assert.Contains(corners, c => Vector3.Distance(c.Position, new(3.2f, 0, -0.2f)) < 1e-4f);
        AssertNear(new(2.8f, 0, 4), corners[^2].Position);
        Assert.Equal(14, corners[^1].Uv.X - corners[0].Uv.X, 0.001f);

        // Fifteen frames are a quarter of a second, in which a speed of 1 shifts the texture by
        // 0.25.
        game.Step(15);
        Assert.Equal(-0.25f, GetVertices()[0].Uv.X, 0.01f);
    }

    [Fact]
    public void A_line_can_face_the_camera_and_is_not_drawn_without_length()
    {
        var line = new SceneObject("line").Add<LineRenderer>();
        line.IsFlat = false;
        camera.Object.LocalPosition = new(0, 0, -10);
        camera.Object.LocalAngles = default;
        // An arc in the x-y plane, seen from the front. A band that faces the camera stays close
        // to z = 0 with all its corners.
        for (var i = 0; i <= 10; i++) line.Points.Add(new(i / 5f - 1, 1 - MathF.Pow(i / 5f - 1, 2), 0));
        Assert.All(GetVertices(), c => Assert.True(MathF.Abs(c.Position.Z) < 0.02f));
        line.Points.Clear();
        line.Points.AddRange([Vector3.One, Vector3.One]);
        Assert.Empty(GetVertices());
    }

    /// <summary>
    /// The object stays inactive until its settings are made, so the effect starts with them and
    /// not with the defaults.
    /// </summary>
    ParticleRenderer CreateParticles(Action<ParticleRenderer> set)
    {
        var view = new SceneObject("fountain", active: false).Add<ParticleRenderer>();
        set(view);
        view.Object.SetActive(true);
        return view;
    }

    [Fact]
    public void Particles_are_emitted_by_rate_and_in_bursts_until_the_effect_ends()
    {
        var view = CreateParticles(p => (p.Rate, p.Bursts, p.Duration, p.Life) = (20, [new(0, 10), new(0.5f, 5)], 1, new(0.25f)));
        // After one frame the rate has yielded only a third of a particle, so the burst of 10 is
        // all there is.
        game.Step();
        Assert.Equal(10, view.Count);
        // At 32 frames, or 0.53 s, the first burst has died. The 5 of the second are alive, with
        // about 20 * 0.25 = 5 from the rate.
        game.Step(31);
        Assert.InRange(view.Count, 5 + 4, 5 + 6);
        // At 0.87 s the second burst is gone too. After 30 more frames, at 1.37 s, the emission
        // has ended and the last particle has outlived its 0.25 s.
        game.Step(20);
        Assert.InRange(view.Count, 4, 6);
        Assert.True(view.IsPlaying);
        game.Step(30);
        Assert.False(view.IsPlaying);
        view.Play();
        game.Step();
        Assert.Equal(10, view.Count);
    }

    [Fact]
    public void A_looping_effect_repeats_its_burst_in_every_round()
    {
        var view = CreateParticles(p => (p.Bursts, p.Duration, p.Loops, p.Life) = ([new(0, 1)], 0.5f, true, new(100)));
        // 115 frames are 1.92 s, so rounds have begun at 0, 0.5, 1 and 1.5 s. The long life keeps
        // all four particles.
        game.Step(115);
        Assert.Equal(4, view.Count);
    }

    [Fact]
    public void Particles_move_fall_shrink_and_fade_with_their_age()
    {
        var view = CreateParticles(p =>
        {
            p.Bursts = [new(0, 1)];
            p.Life = new(2);
            p.Speed = new(4);
            p.Spread = 0;
            p.Gravity = 2;
            p.Size = new(1);
            (p.Sizes, p.Colours) = ([1, 0], [new(1, 0, 0), new(1, 0, 0, 0)]);
        });
        // One second is half of the life, so size and opacity are halved. The particle has risen
        // by 4 and fallen by 2 * 1² / 2 = 1.
        game.Step(60);
        var corners = GetVertices();
        var middle = (corners[0].Position + corners[2].Position) / 2;
        AssertNear(new(0, 4 - 1, 0), middle);
        Assert.Equal(0.5f, corners[0].Position.Z - corners[2].Position.Z, 0.01f);
        // The highest byte of a packed colour is its opacity, the lowest its red.
        Assert.Equal(128, corners[0].Colour >> 24, 2f);
        Assert.Equal(255u, corners[0].Colour & 255);
    }

    [Fact]
    public void Particles_follow_their_object_or_stay_behind()
    {
        var bound = CreateParticles(p => (p.Bursts, p.Speed) = ([new(0, 1)], default));
        game.Step();
        bound.Object.LocalPosition = new(5, 0, 0);
        game.Step();
        Assert.Equal(5, (GetVertices()[0].Position.X + GetVertices()[2].Position.X) / 2, 0.001f);
        // Otherwise its corners would be mixed with those of the second effect.
        bound.Object.Destroy();

        // Particles are distributed evenly along the path that the object moved in one frame.
        var trail = CreateParticles(p => (p.Rate, p.Speed, p.LeavesBehind, p.Size) = (600, default, true, default));
        game.Step();
        trail.Object.LocalPosition = new(10, 0, 0);
        game.Step();
        // A rate of 600 gives ten particles per frame. They have no size, so the first of each
        // four corners is the particle's position, and the last ten belong to the frame with the
        // movement.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10], GetVertices().Where((_, i) => i % 4 == 0).TakeLast(10).Select(c => (int)MathF.Round(c.Position.X)));
    }

    [Fact]
    public void A_running_particle_effect_allocates_no_memory()
    {
        CreateParticles(p => (p.Rate, p.Loops, p.Life) = (100, true, new(1)));
        // 200 frames are more than three times a particle's life, so their number has levelled off
        // and buffers have had time to grow before the counting starts.
        for (var i = 0; i < 200; i++) StepAndCollect();
        Assert.Equal(0, Garbage.CountBytes(() =>
        {
            for (var i = 0; i < 100; i++) StepAndCollect();
        }));

        void StepAndCollect()
        {
            game.Step();
            lists.BuildDrawLists();
        }
    }
}
