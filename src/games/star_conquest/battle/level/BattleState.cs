namespace Proj_rivo;

/// <summary>The state of one battle, from the moment in which the player enters the level until he restarts or leaves it.</summary>
sealed class BattleState
{
    /// <summary>Whether the map of the level has been built.</summary>
    public bool IsBuilt;
    /// <summary>Whether the battle has been won or lost.</summary>
    public bool IsDecided;
    /// <summary>Whether the player still has to place heroes before the fight begins.</summary>
    public bool NeedsHeroes;
    /// <summary>Whether the player has been offered a tool before the fight, because he has lost or restarted the battle before this one.</summary>
    public bool HasOfferedTool;
    /// <summary>Whether the window of the winning-streak activity has been shown.</summary>
    public bool HasShownActivityTip;
    /// <summary>Whether the player has drawn a line.</summary>
    public bool HasDrawnLine;
    /// <summary>The tower that the player has lost last, or null.</summary>
    public StarEntity? LastLost;
    /// <summary>
    /// How close the player has come to victory: the lowest percentage of the boss's health that was left so far or, without a boss, of the towers that weren't
    /// the player's.
    /// </summary>
    public int LowestEnemyShare = 100;
}
