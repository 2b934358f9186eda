namespace Proj_rivo;

/// <summary>One direction of a line. Its sender sends soldiers along it while it is open.</summary>
/// <param name="keepsOrder">Whether soldiers wait for those in front of them before they arrive.</param>
public sealed class Lane(StarEntity sender, StarEntity receiver, bool keepsOrder)
{
    const float BetweenFollowers = 0.1f;

    /// <summary>Soldiers who have just arrived or fallen are null until the end of the frame, so that the others keep their positions.</summary>
    readonly List<ShipEntity?> soldiers = [];
    /// <summary>Seconds until each additional soldier leaves, if the tower sends more than one at once.</summary>
    readonly List<float> followers = [];
    float timer;

    public StarEntity Sender => sender;
    public StarEntity Receiver => receiver;
    public bool IsOpen { get; set; }

    // Sending soldiers

    /// <summary>Sends the soldiers that are due.</summary>
    public void SendDueSoldiers(float elapse)
    {
        SendDueFollowers(elapse);
        if (!IsOpen || sender is not Tower tower || tower.baseState == BaseState.Ice) return;
        timer += elapse;
        if (timer <= tower.SpawnTime / UpgradeControl.I.GetSpawnRate(tower)) return;
        timer = 0;
        var count = UpgradeControl.I.GetSpawnNum(tower.towerType, !tower.IsPlayers);
        Add(tower.GetShipEntity());
        for (var i = 1; i < count; i++) followers.Add(BetweenFollowers * i);
    }

    void SendDueFollowers(float elapse)
    {
        for (var i = followers.Count - 1; i >= 0; i--)
        {
            followers[i] -= elapse;
            if (followers[i] > 0) continue;
            followers.RemoveAt(i);
            if (IsOpen) Add(sender.GetShipEntity());
        }
    }

    /// <summary>Lets a soldier start at the sender.</summary>
    public void Add(ShipEntity soldier)
    {
        soldier.InitPosInfo(sender.StartPos, receiver.StartPos);
        soldiers.Add(soldier);
    }

    /// <summary>Adds a soldier at his current position on the line.</summary>
    public void AddWalkingSoldier(ShipEntity soldier) => soldiers.Add(soldier);

    // Walking, fighting and arriving

    public void MoveSoldiers(Vector3 playersStep, Vector3 enemiesStep)
    {
        foreach (var soldier in soldiers) soldier?.MoveTo(soldier.IsPlayers ? playersStep : enemiesStep);
    }

    /// <summary>Hands soldiers who have arrived to the receiver.</summary>
    public void DeliverArrivedSoldiers()
    {
        for (var i = 0; i < soldiers.Count; i++)
        {
            if (soldiers[i] is not { } soldier) continue;
            if (!HasArrived(soldier))
            {
                if (keepsOrder) return;
                continue;
            }
            soldiers[i] = null;
            var isHeard = soldier.IsPlayers || receiver.IsPlayers;
            receiver.ShipCollide(soldier);
            if (isHeard) GameModule.Audio.PlayerVoice(AudioCompositeType.Single, AudioDefine.HitStar);
        }
    }

    bool HasArrived(ShipEntity soldier) =>
        Vector3.Distance(soldier.ShipObjPos, receiver.StartPos) <= receiver.StarRadius || soldier.IsArriveStar;

    /// <summary>Lets each soldier fight the first enemy within reach who comes towards him.</summary>
    public void FightOncomingSoldiers(Lane oncoming, WayLineEntity line)
    {
        for (var i = 0; i < soldiers.Count; i++)
        {
            if (soldiers[i] is not { } soldier) continue;
            var index = oncoming.FindOpponentIndexInReach(soldier);
            if (index < 0) continue;
            var opponent = oncoming.soldiers[index]!;
            soldier.Fight(opponent);
            if (soldier.HP <= 0) RemoveFallenSoldier(i, line);
            if (opponent.HP <= 0) oncoming.RemoveFallenSoldier(index, line);
        }
    }

    /// <summary>Returns the index of the first enemy of this soldier within reach, or -1.</summary>
    int FindOpponentIndexInReach(ShipEntity soldier)
    {
        var place = soldier.ShipObjPos;
        for (var i = 0; i < soldiers.Count; i++)
            if (soldiers[i] is { } other && other.CampID != soldier.CampID
                && Vector3.Distance(place, other.ShipObjPos) <= WayLineControl.I.ShipCollideDis) return i;
        return -1;
    }

    void RemoveFallenSoldier(int index, WayLineEntity line)
    {
        soldiers[index]!.Clear(false, line);
        soldiers[index] = null;
    }

    /// <summary>Removes the entries of soldiers who have arrived or fallen. Called at the end of the frame.</summary>
    public void RemoveEmptyEntries() => soldiers.RemoveAll(static soldier => soldier == null);

    // Removing soldiers

    /// <summary>Removes the enemies' soldiers. The sender then waits its full time before it sends the next one, even if it is the player's tower.</summary>
    public void RemoveEnemySoldiers()
    {
        timer = 0;
        foreach (var soldier in soldiers)
            if (soldier is { IsPlayers: false }) soldier.Clear(true);
        soldiers.RemoveAll(static soldier => soldier is not { IsActive: true });
    }

    public void Clear()
    {
        foreach (var soldier in soldiers) soldier?.Clear(true);
        soldiers.Clear();
    }
}
