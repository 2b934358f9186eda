namespace Balancing.Star;

/// <summary>What decides which lines are drawn and which are taken away.</summary>
interface IStarStrategy
{
    /// <summary>False when nothing needs to be done; otherwise the hand has done it.</summary>
    bool Decide(StarHand hand);
}
