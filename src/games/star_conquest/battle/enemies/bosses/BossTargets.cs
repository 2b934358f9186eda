namespace Proj_rivo;

/// <summary>Finds the targets of the bosses' skills: the player's towers and neutral ones.</summary>
static class BossTargets
{
    /// <summary>Returns a random point of the field, without regard to towers.</summary>
    public static Vector3 PickRandomFieldPoint() =>
        new(RandomHelper.Random(GameControl.I.array_groud_x), 0, RandomHelper.Random(GameControl.I.array_groud_y));

    /// <summary>Returns a random tower of the player, or null if there is none left.</summary>
    public static StarEntity? PickRandomPlayerTower() => LevelControl.I.GetPlayerTower() is { Count: > 0 } towers ? RandomHelper.Random(towers) : null;

    /// <summary>Removes troops from all towers around a point.</summary>
    public static void HurtTowersAround(Vector3 point, float radius, int troops)
    {
        foreach (var star in LevelControl.I.GetAllPlayerAndOther())
            if (IsNear(star, point, radius)) star.Hurt(troops);
    }

    public static bool IsNear(StarEntity star, Vector3 point, float radius) => Vector3.Distance(star.StartPos, point) < radius;
}
