namespace Proj_rivo;

/// <summary>What has happened in a battle so far.</summary>
sealed class BattleState
{
    /// <summary>Whether the map of the level has been built.</summary>
    public bool IsBuilt;
    /// <summary>Whether the battle has been won or lost.</summary>
    public bool IsDecided;
    /// <summary>Whether the player places heroes before the battle.</summary>
    public bool NeedsHeroes;
    /// <summary>Whether the player has already been offered a tool before the battle, because he has lost the last one.</summary>
    public bool HasOfferedTool;
    /// <summary>Whether the window of the winning-streak activity has been shown.</summary>
    public bool HasShownActivityTip;
    /// <summary>The tower that the player has lost last, or null.</summary>
    public StarEntity? LastLost;
    /// <summary>
    /// How close the player has come to victory: the lowest percentage of the boss's health, or of the towers, that his enemies have had so far.
    /// </summary>
    public int LeastLeft = 100;
}
