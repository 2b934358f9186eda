using System.Numerics;
using Proj_rivo;

namespace Balancing.Star;

/// <summary>Finds pairs of towers for which a player can't see whether a line between them is allowed.</summary>
static class ObstacleSight
{
    const int Large = 2;
    /// <summary>Minimum share of an obstacle that must be visible at the start, and when all towers have grown to their full size.</summary>
    const float LeastVisible = 0.4f, LeastVisibleLater = 0.25f;
    /// <summary>Minimum distance between an allowed line and any obstacle, in world units.</summary>
    const float LeastGap = 0.01f;
    /// <summary>Maximum distance between neighbouring parts of the same wall, lake or wood, in world units.</summary>
    const float LargestStep = 0.36f;

    static readonly List<Collider> blockers = [];

    public static IEnumerable<string> FindUnclearlyBlockedLines()
    {
        var (now, later) = (GetVisibleSharesOfObstacles(TowerOutline.GetGradeForCurrentTroops), GetVisibleSharesOfObstacles(static _ => Large));
        var stars = LevelControl.I.Stars;
        var reach = LoadPrefabControl.I.LvEditCfg.LineCollideRadius / 2;
        foreach (var from in stars)
            foreach (var to in stars.TakeWhile(star => star != from))
                if (TryFindBlockers(from, to, reach))
                {
                    if (!blockers.Exists(IsVisible)) yield return $"nothing visible blocks the line between {to.IndexID} and {from.IndexID}";
                }
                else if (TryFindBlockers(from, to, reach + LeastGap) && blockers.Find(blocker => now.ContainsKey(blocker.Object)) is { } near)
                    yield return $"{near.Object.Name} almost blocks the line between {to.IndexID} and {from.IndexID}";

        // Blockers that aren't obstacles are towers, which are always visible.
        bool IsVisible(Collider blocker) =>
            !now.TryGetValue(blocker.Object, out var share) || share >= LeastVisible && later[blocker.Object] >= LeastVisibleLater;
    }

    /// <summary>Returns the visible share of each obstacle. Obstacles that form a wall, a lake or a wood count as one.</summary>
    static Dictionary<SceneObject, float> GetVisibleSharesOfObstacles(Func<Tower, int> getGrade)
    {
        var towers = TowerOutline.SetTowerGradesAndGetOutlines(getGrade);
        var shares = LevelControl.I.ObstacleObjList.ToDictionary(static obstacle => obstacle, GetShare);
        return shares.Keys.ToDictionary(static obstacle => obstacle, obstacle => FindConnectedObstacles(obstacle).Average(part => shares[part]));

        float GetShare(SceneObject obstacle)
        {
            var before = towers.FindAll(tower => tower.IsInFrontOf(obstacle.Position));
            return new Silhouette(obstacle).GetShareOfPixels(pixel =>
                !before.Exists(tower => tower.Body.ContainsPixel(pixel)) && !towers.Exists(tower => tower.HasPlateAt(pixel)));
        }
    }

    static List<SceneObject> FindConnectedObstacles(SceneObject obstacle)
    {
        List<SceneObject> found = [obstacle];
        for (var i = 0; i < found.Count; i++)
            found.AddRange(LevelControl.I.ObstacleObjList.Where(other => other.Name == obstacle.Name && !found.Contains(other)
                && Vector3.Distance(other.Position, found[i].Position) < LargestStep).ToList());
        return found;
    }

    /// <summary>
    /// Finds all colliders that block a line with the half width <paramref name="reach"/>, and stores them in <see cref="blockers"/>. Returns false if there
    /// are none.
    /// </summary>
    static bool TryFindBlockers(StarEntity from, StarEntity to, float reach)
    {
        Physics.FindCollidersTouchingCapsule(from.StartPos, to.StartPos, reach, Constant.Layers.GetLayerID(Constant.Layers.GamePlayer1), blockers);
        blockers.RemoveAll(blocker => blocker.Object == from.StarObj || blocker.Object == to.StarObj);
        return blockers.Count > 0;
    }
}
