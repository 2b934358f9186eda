using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>Shows the number of living fighters on each side of a fight, and their share of the health with which the fight began.</summary>
public sealed class HealthBalance : Component
{
    /// <summary>Speed at which the health bars approach the current value, as a rate per second.</summary>
    const float Follow = 6;

    int playerWhole, enemyWhole, playersShown, enemiesShown;

    public Image? Player { get; set; }
    public Image? Enemy { get; set; }
    public Label? PlayerCount { get; set; }
    public Label? EnemyCount { get; set; }

    protected override void OnEnabled()
    {
        (playerWhole, enemyWhole) = (CountFightersAndHealth(CampType.Player).Health, CountFightersAndHealth(CampType.Enemy).Health);
        (playersShown, enemiesShown) = (-1, -1);
    }

    protected override void OnFrame()
    {
        UpdateCampDisplay(Player!, PlayerCount!, CountFightersAndHealth(CampType.Player), playerWhole, ref playersShown);
        UpdateCampDisplay(Enemy!, EnemyCount!, CountFightersAndHealth(CampType.Enemy), enemyWhole, ref enemiesShown);
    }

    static (int Standing, int Health) CountFightersAndHealth(CampType camp)
    {
        var fighters = FightControl.I.GetCharactersByCamp(camp, true);
        var health = 0;
        foreach (var fighter in fighters) health += fighter.HP;
        return (fighters.Count, health);
    }

    static void UpdateCampDisplay(Image bar, Label count, (int Standing, int Health) side, int whole, ref int shown)
    {
        var share = whole > 0 ? (float)side.Health / whole : 0;
        bar.Fill += (share - bar.Fill) * MathF.Min(1, Follow * Clock.Delta);
        if (shown == side.Standing) return;
        shown = side.Standing;
        count.Text = shown.ToString();
    }
}
