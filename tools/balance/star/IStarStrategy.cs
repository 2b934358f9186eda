namespace Balancing.Star;

/// <summary>Decides which lines a player draws and cuts.</summary>
interface IStarStrategy
{
    /// <summary>Lets the hand carry out one decision. Returns false if there is nothing to do.</summary>
    bool Decide(StarHand hand);
}
