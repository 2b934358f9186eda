using System.Numerics;
using Proj_rivo;

namespace Balancing.Star;

/// <summary>Finds obstacles that extend beyond the island's grass, and plants that stand in obstacles.</summary>
static class IslandSight
{
    const float LowestGrass = -0.01f;

    public static IEnumerable<string> FindMisplacedThings()
    {
        var island = GameControl.I.arr_groud.First(static ground => ground.IsActive);
        var grass = GetMeshes(island.Find("Island")!);
        var plants = island.Find("Woods")!.Children.Where(static plant => plant.IsActive).ToList();
        foreach (var obstacle in LevelControl.I.ObstacleObjList)
        {
            var shape = GetMeshes(obstacle);
            var place = $"{obstacle.Name} at {obstacle.Position.X:0.00}, {obstacle.Position.Z:0.00}";
            if (shape.Exists(part => part.Mesh!.Positions.Any(point => !Covers(grass, part.Object.ToWorld(point)))))
                yield return $"{place} isn't completely on the grass";
            if (plants.Find(plant => Covers(shape, plant.Position)) is { } lost) yield return $"{lost.Name} stands in {place}";
        }
    }

    static List<MeshRenderer> GetMeshes(SceneObject target) => [.. target.GetAllInBranch<MeshRenderer>().Where(static view => view.Mesh != null)];

    /// <summary>Returns whether the meshes cover a point of the world, as seen from above. Ignores the parts of the island below the grass.</summary>
    static bool Covers(List<MeshRenderer> shape, Vector3 world) => shape.Exists(view =>
    {
        var (point, corners) = (view.Object.ToLocal(world), view.Mesh!.Positions);
        for (var i = 0; i + 2 < corners.Length; i += 3)
            if (corners[i].Y >= LowestGrass && corners[i + 1].Y >= LowestGrass && corners[i + 2].Y >= LowestGrass
                && IsInTriangle(point, corners[i], corners[i + 1], corners[i + 2])) return true;
        return false;
    });

    static bool IsInTriangle(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var (first, second, third) = (GetSide(a, b), GetSide(b, c), GetSide(c, a));
        return first >= 0 && second >= 0 && third >= 0 && first + second + third > 0 || first <= 0 && second <= 0 && third <= 0 && first + second + third < 0;

        float GetSide(Vector3 from, Vector3 to) => (to.X - from.X) * (point.Z - from.Z) - (to.Z - from.Z) * (point.X - from.X);
    }
}
