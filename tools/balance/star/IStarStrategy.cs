namespace Balancing.Star;

/// <summary>Decides which lines a player draws and cuts.</summary>
interface IStarStrategy
{
    /// <summary>Makes one decision and carries it out with <paramref name="hand"/>. Returns false if there is nothing to do.</summary>
    bool TryMakeMove(StarHand hand);
}
