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
    /// The lowest percentage of the boss's health, or of the towers, that the player's enemies have had so far. It shows how close he has come to victory.
    /// </summary>
    public int LowestEnemyShare = 100;
}
