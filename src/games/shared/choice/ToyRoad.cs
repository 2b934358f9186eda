namespace GameCollection;

/// <summary>
/// A road between two towers of the toy battle in the background of the first screen, where the player chooses a game. Hostile towers send soldiers along
/// the road, who fight where they meet. The side that was pushed back wins more often, so that the fight stays on the road.
/// </summary>
public sealed class ToyRoad : Component
{
    /// <summary>Distance between two opponents who fight, in world units.</summary>
    const float Reach = 0.44f;

    readonly List<ToySoldier> fromHere = [], fromThere = [], resting = [];
    readonly Random random = new(7);
    Vector3 start, direction;
    float length, sinceLast;
    int sent;

    public ToyTower? From { get; set; }
    public ToyTower? To { get; set; }
    /// <summary>Inactive object that is copied for each soldier.</summary>
    public MeshRenderer? Soldier { get; set; }
    /// <summary>Effect that is shown where two soldiers fight.</summary>
    public SceneObject? Dust { get; set; }
    /// <summary>Seconds until a tower sends its next soldier.</summary>
    public float Every { get; set; } = 0.8f;
    public float Speed { get; set; } = 0.55f;
    public float SoldierSize { get; set; } = 0.62f;
    /// <summary>Distance from the centre of a tower to its door, in world units.</summary>
    public float Door { get; set; } = 0.62f;

    protected override void OnStart()
    {
        var way = To!.Object.Position - From!.Object.Position;
        direction = Vector3.Normalize(way);
        start = From.Object.Position + direction * Door;
        length = way.Length() - 2 * Door;
        // Simulate the battle for a while in advance, so that it is already in progress when the player sees it.
        for (var i = 0; i < 200; i++) Simulate(0.1f);
    }

    protected override void OnFrame() => Simulate(Clock.Delta);

    void Simulate(float seconds)
    {
        SendDueSoldiers(seconds);
        MoveColumn(fromHere, fromThere, seconds);
        MoveColumn(fromThere, fromHere, seconds);
        FightAtFront(seconds);
        RemoveArrivedAndFallenSoldiers(fromHere, To!);
        RemoveArrivedAndFallenSoldiers(fromThere, From!);
        foreach (var soldier in fromHere) soldier.UpdateFigure(start, direction, seconds);
        foreach (var soldier in fromThere) soldier.UpdateFigure(start + direction * length, -direction, seconds);
    }

    void SendDueSoldiers(float seconds)
    {
        sinceLast += seconds;
        if (sinceLast < Every) return;
        sinceLast = 0;
        sent++;
        SendSoldierIfRoom(From!, To!, fromHere, fromThere);
        SendSoldierIfRoom(To!, From!, fromThere, fromHere);
    }

    void SendSoldierIfRoom(ToyTower tower, ToyTower other, List<ToySoldier> column, List<ToySoldier> enemies)
    {
        if (tower.Camp == 0 || tower.Camp == other.Camp) return;
        if (column.Count > 0 && column[^1].Distance < ToySoldier.Spacing) return;
        var soldier = resting.Count > 0 ? resting[^1] : CreateInactiveSoldier();
        resting.Remove(soldier);
        soldier.Reset(tower.Camp, sent % 2 == 0 ? 0.1f : -0.1f, SoldierSize);
        column.Add(soldier);
        // A new soldier defeats the enemies who already stand at his tower's door.
        foreach (var enemy in enemies)
            if (enemy.Distance > length - Reach) enemy.StartFall();
    }

    ToySoldier CreateInactiveSoldier()
    {
        var figure = Soldier!.Object.Clone(Object, active: false);
        return new(figure, figure.Get<MeshRenderer>()!);
    }

    void MoveColumn(List<ToySoldier> column, List<ToySoldier> enemies, float seconds)
    {
        var most = enemies.Find(static e => !e.IsFalling) is { } enemy ? length - enemy.Distance - Reach : length;
        foreach (var soldier in column)
        {
            if (soldier.IsFalling) continue;
            soldier.MoveForward(Speed * seconds, most);
            most = soldier.Distance - ToySoldier.Spacing;
        }
    }

    void FightAtFront(float seconds)
    {
        var here = fromHere.Find(static s => !s.IsFalling);
        var there = fromThere.Find(static s => !s.IsFalling);
        if (here == null || there == null || here.Distance + there.Distance < length - Reach - 0.02f) return;
        here.StartBlow();
        there.StartBlow();
        var (hereHits, thereHits) = (here.AdvanceBlow(seconds), there.AdvanceBlow(seconds));
        if (!hereHits || !thereHits) return;
        if (Dust != null)
        {
            Dust.Position = start + direction * (here.Distance + Reach / 2) + Vector3.UnitY * 0.2f;
            Dust.SetActive(false);
            Dust.SetActive(true);
        }
        var luck = random.NextSingle() * length;
        if (luck < here.Distance * 1.3f) here.StartFall();
        if (luck > length - there.Distance * 1.3f) there.StartFall();
        if (!here.IsFalling && !there.IsFalling) here.StartFall();
    }

    void RemoveArrivedAndFallenSoldiers(List<ToySoldier> column, ToyTower tower)
    {
        for (var i = column.Count - 1; i >= 0; i--)
        {
            var soldier = column[i];
            if (!soldier.IsFalling && soldier.Distance >= length - 0.01f) tower.HandleSoldierArrival(soldier.Camp);
            else if (!soldier.HasFallen) continue;
            soldier.Hide();
            column.RemoveAt(i);
            resting.Add(soldier);
        }
    }
}
