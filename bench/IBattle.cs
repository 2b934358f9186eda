using System.Collections;

namespace Bench;

/// <summary>A large battle of a game, with the steps that start it.</summary>
interface IBattle
{
    string Name { get; }
    string Game { get; }
    /// <summary>Whether nothing happened in the last frame that is allowed to create garbage, such as a hit.</summary>
    bool IsCalm { get; }

    /// <summary>Prepares the save and waits until the level can be started. Runs as a coroutine after the start of the game.</summary>
    IEnumerator PrepareLevel();
    /// <summary>Starts the level, as a press on its button does.</summary>
    void StartLevel();
    /// <summary>Whether the level has started.</summary>
    bool IsPlaying { get; }
    /// <summary>Makes the battle as large as possible. Called once, after the level has started.</summary>
    void StartLargeFight();
    /// <summary>Replaces lost troops, so that the battle stays large. Isn't part of the measured time.</summary>
    void ReplaceLostTroops();
}
