using System.Collections;

namespace Bench;

/// <summary>A game's battle at its fullest, and the way into it.</summary>
interface IBattle
{
    string Name { get; }
    string Game { get; }
    /// <summary>Nothing happened in the last frame that may cost memory.</summary>
    bool IsCalm { get; }

    /// <summary>From the start of the game to the button that begins the level.</summary>
    IEnumerator Prepare();
    /// <summary>The press on that button.</summary>
    void Play();
    bool IsPlaying { get; }
    void Fill();
    /// <summary>Keeps the battle full, between the frames that are measured.</summary>
    void Replenish();
}
