namespace Proj_rivo;

/// <summary>The actions of a tower in the turn of a computer camp.</summary>
public enum AIActionEnum { None, Protect, Defend, Occupy, Reinforce }

/// <summary>
/// How a computer camp chooses its actions: by its table, or by the number of its towers' troops. "NoAtk" types attack the player only to protect a tower.
/// </summary>
public enum AITypeEnum { TableAI_NoAtk, TableAI, AutoAI_NoAtk, AutoAI }

/// <summary>One turn of a computer camp, in which its towers open and close lines.</summary>
ref struct AICampTurn(int actions, AITypeEnum type)
{
    /// <summary>Number of actions that are left in this turn.</summary>
    int actions = actions;
    bool isEnded;

    public readonly AITypeEnum Type => type;
    public readonly bool IsOver => isEnded || actions < 1;

    static WayLineControl Lines => WayLineControl.I;

    public void PerformAction(StarEntity star, AIActionEnum action)
    {
        switch (action)
        {
            case AIActionEnum.Protect: Protect(star); break;
            case AIActionEnum.Defend: Defend(star); break;
            case AIActionEnum.Reinforce: OpenLineToNearestTower(star, toOwn: true); break;
            case AIActionEnum.Occupy: OpenLineToNearestTower(star, toOwn: false); break;
        }
    }

    /// <summary>Closes the tower's own lines, and opens a line to each enemy tower that sends soldiers to it. If there is none, the turn ends.</summary>
    void Protect(StarEntity star)
    {
        LevelControl.I.RemoveStarAllLine(star);
        var senders = Lines.GetAllEndStarEntity(star);
        isEnded = senders.Count == 0;
        if (isEnded) return;
        foreach (var sender in senders)
            if (star.IsAddLine && sender.CampID != star.CampID && !IsBossTower(sender)) Lines.AITryConnectLine(star, sender);
        actions--;
    }

    /// <summary>Opens a line to each enemy tower that sends soldiers to this one. Each attempt counts as an action.</summary>
    void Defend(StarEntity star)
    {
        if (!star.IsAddLine) return;
        var targets = Lines.GetAllStartStarEntity(star);
        foreach (var sender in Lines.GetAllEndStarEntity(star))
        {
            if (targets.Contains(sender) || !CanAttack(star, sender)) continue;
            Lines.AITryConnectLine(star, sender);
            actions--;
        }
    }

    /// <summary>
    /// Opens a line to the nearest tower of the same camp (`toOwn`) or of another one, and ends the turn. If there is none, AutoAI types try the other kind,
    /// which costs an action but doesn't end the turn.
    /// </summary>
    void OpenLineToNearestTower(StarEntity star, bool toOwn)
    {
        if (!star.IsAddLine) return;
        if (TryOpenLineToNearestTower(star, toOwn)) isEnded = true;
        else if (type is AITypeEnum.AutoAI_NoAtk or AITypeEnum.AutoAI && TryOpenLineToNearestTower(star, !toOwn)) actions--;
    }

    readonly bool TryOpenLineToNearestTower(StarEntity star, bool toOwn)
    {
        var targets = Lines.GetAllStartStarEntity(star);
        foreach (var line in Lines.GetStarAllLine(star.IndexID))
            if (line.GetOtherStarEntity(star) is { } other && !targets.Contains(other)
                && (toOwn ? other.CampID == star.CampID && !IsBossTower(other) : CanAttack(star, other)) && line.AddActiveLine(star, other)) return true;
        return false;
    }

    readonly bool CanAttack(StarEntity star, StarEntity other) =>
        other.CampID != star.CampID && !IsBossTower(other) && (type is not (AITypeEnum.TableAI_NoAtk or AITypeEnum.AutoAI_NoAtk)
            || !other.IsPlayers && other.StarObj is { IsActive: true });

    /// <summary>
    /// Whether the tower is the boss. The AI never sends soldiers to it: other camps would defeat it for an idle player, and its own camp would heal it
    /// forever.
    /// </summary>
    static bool IsBossTower(StarEntity star) => star.starType == StarType.Boss;
}
