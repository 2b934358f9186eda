using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>During a fight: how much health each side still has of what it began with.</summary>
public sealed class HealthBalance : Component
{
    /// <summary>How fast the bars follow, in parts of the way a second.</summary>
    const float Follow = 6;

    int playerWhole, enemyWhole;

    public Image? Player { get; set; }
    public Image? Enemy { get; set; }

    protected override void OnEnabled() => (playerWhole, enemyWhole) = (HealthOf(CampType.Player), HealthOf(CampType.Enemy));

    protected override void OnFrame()
    {
        Show(Player!, HealthOf(CampType.Player), playerWhole);
        Show(Enemy!, HealthOf(CampType.Enemy), enemyWhole);
    }

    static int HealthOf(CampType camp)
    {
        var health = 0;
        foreach (var fighter in FightControl.I.GetCharactersByCamp(camp, true)) health += fighter.HP;
        return health;
    }

    static void Show(Image bar, int health, int whole)
    {
        var share = whole > 0 ? (float)health / whole : 0;
        bar.Fill += (share - bar.Fill) * MathF.Min(1, Follow * Clock.Delta);
    }
}
