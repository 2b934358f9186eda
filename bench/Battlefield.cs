/*
 * Fills the active scene with a fixed layout for the benchmarks, of which only the number of
 * soldiers varies. Build adds the light, the camera, the sea and the island, then towers, plants
 * and soldiers. The tables of towers and ways drive all three: plants keep clear of both, and
 * soldiers march along the ways in the colour of the tower they come from.
 */
using System.Numerics;

namespace Bench;

/// <summary>Builds a test scene that looks like a battle: an island with seven towers, fifty plants and any number of marching soldiers.</summary>
sealed class Battlefield
{
    public static readonly Colour[] Owners = [Colour.FromRgb(0xB2BACE), Colour.FromRgb(0x3A8CFF), Colour.FromRgb(0xFF5458), Colour.FromRgb(0xFFB42C)];

    /// <summary>
    /// Owner is an index into Owners. The ways refer to towers by their position in this table, so
    /// reordering it redirects them.
    /// </summary>
    static readonly (float X, float Z, int Owner, int Strength, bool IsKeep)[] towers =
    [
        (-1.55f, -3.7f, 1, 2, true), (1.5f, -2.9f, 1, 1, false), (-0.1f, -0.9f, 0, 0, true), (-1.65f, 0.55f, 2, 1, true),
        (1.65f, 0.9f, 0, 1, false), (-0.2f, 2.6f, 2, 2, true), (1.6f, 4, 3, 0, true),
    ];
    static readonly (int From, int To)[] ways = [(0, 2), (1, 4), (5, 2), (3, 0), (0, 3), (0, 1)];

    /// <summary>
    /// The fixed seed gives the same plants in each run. An additional random call would move all
    /// plants after it.
    /// </summary>
    readonly Random random = new(11);

    public void Build(int soldiers)
    {
        new SceneObject("Sun").Add<Sunlight>();
        var camera = new SceneObject("Camera") { Tag = "MainCamera", Position = new(0, 11.5f, -8.6f) }.Add<Camera>();
        camera.Object.LookAt(new(0, 0, 0.15f));
        (camera.Orthographic, camera.Size, camera.Background) = (true, 4.95f, Colour.FromRgb(0x45B7E8));

        var sea = AddSolid("Water", default);
        (sea.CastsShadow, sea.Material) = (false, new("water"));
        AddSolid("IslandBattle", default);
        AddTowers();
        AddPlants();
        AddSoldiers(soldiers);
    }

    static MeshRenderer AddSolid(string solid, Vector3 at, float turn = 0, float scale = 1, Colour? colour = null)
    {
        var view = new SceneObject(solid) { Position = at, LocalAngles = new(0, turn, 0), LocalScale = new(scale) }.Add<MeshRenderer>();
        (view.Mesh, view.IsStatic, view.Colour) = (Assets.Find<Mesh>(solid), true, colour ?? Colour.White);
        return view;
    }

    static void AddTowers()
    {
        const float scale = 0.78f;
        var cloth = new Material("flag");
        foreach (var (x, z, owner, strength, isKeep) in towers)
        {
            // The models' names count from 1: a keep of strength 2 uses "Keep3".
            AddSolid((isKeep ? "Keep" : "Bastion") + (strength + 1), new(x, 0, z), 0, scale, Owners[owner]);
            if (!isKeep) continue;
            // The flag rises with the tower: at strength 2 it is at (1.92 + 1) * 0.78 = 2.28.
            var view = AddSolid("Flag", new(x, (1.92f + 0.5f * strength) * scale, z), 0, scale, Owners[owner]);
            (view.IsStatic, view.Material) = (false, cloth);
        }
    }

    void AddPlants()
    {
        string[] kinds = ["Pine", "Oak", "Rock", "Flowers"];
        // Only successful attempts count, so the loop needs enough free ground for 50 plants to
        // end.
        for (var planted = 0; planted < 50;)
        {
            var place = new Vector2(random.NextSingle() * 5.2f - 2.6f, random.NextSingle() * 10.8f - 5.4f);
            // The fourth powers describe a rectangle with round corners. At Y = 0, an X of 2.4
            // gives 0.61 and is kept, while 2.6 gives 0.83 and is rejected.
            if (MathF.Pow(place.X / 2.72f, 4) + MathF.Pow(place.Y / 5.6f, 4) > 0.72f) continue;
            if (towers.Any(tower => Vector2.Distance(new(tower.X, tower.Z), place) < 0.95f)) continue;
            if (ways.Any(way => GetDistanceToSegment(place, GetTowerPosition(way.From), GetTowerPosition(way.To)) < 0.42f)) continue;
            // This makes 42 % pines, 28 % oaks, 14 % rocks and 16 % flowers.
            var kind = random.NextSingle() switch { < 0.42f => 0, < 0.7f => 1, < 0.84f => 2, _ => 3 };
            var scale = kind == 3 ? 1 : 0.42f + random.NextSingle() * 0.2f;
            AddSolid(kinds[kind], new(place.X, 0, place.Y), random.NextSingle() * 360, scale);
            planted++;
        }
    }

    static void AddSoldiers(int count)
    {
        var mesh = Assets.Find<Mesh>("Soldier");
        for (var i = 0; i < count; i++)
        {
            // Soldiers take the ways in turn, and their offsets grow from 0 to just below 1. With
            // 12 soldiers, the first way gets numbers 0 and 6, with offsets 0 and 0.5.
            var way = ways[i % ways.Length];
            var march = new SceneObject("Soldier") { LocalScale = new(0.56f) }.Add<March>();
            (march.From, march.To, march.Offset) = (GetTowerPosition(way.From), GetTowerPosition(way.To), (float)i / count);
            var view = march.Object.Add<MeshRenderer>();
            (view.Mesh, view.Colour) = (mesh, Owners[towers[way.From].Owner]);
        }
    }

    static Vector2 GetTowerPosition(int tower) => new(towers[tower].X, towers[tower].Z);

    static float GetDistanceToSegment(Vector2 point, Vector2 from, Vector2 to)
    {
        var way = to - from;
        // The clamp keeps the nearest point between the ends. From (0, 0) to (4, 0), the point (6,
        // 0) gives 24 / 16 = 1.5, limited to 1, so the distance is 2. The ends must differ, or
        // this divides by zero.
        return Vector2.Distance(point, from + way * Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1));
    }
}
