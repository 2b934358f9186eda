namespace Monkeys;

/// <summary>
/// Something that the player owns, such as gold. Its count must never decrease by a restart. If <see cref="Lasts"/> is set, it must never decrease at all.
/// </summary>
readonly record struct Possession(string Name, long Count, bool Lasts = false);

/// <summary>The parts of the random test that are specific to one game.</summary>
interface IGame
{
    string Folder { get; }

    /// <summary>Gives a new save some random progress: a level, gold, and fighters or tools.</summary>
    void SetRandomProgress(Random dice, bool isLate);

    IEnumerable<Possession> Possessions { get; }
    /// <summary>Description of an invalid state that the game is in, or null if there is none.</summary>
    string? Fault { get; }

    /// <summary>Returns a random screen point in the battle that reacts to fingers, such as a tower or fighter. Returns null outside of battles.</summary>
    Vector2? ChooseRandomPointOnField(Random dice);

    /// <summary>Takes the next step that a sensible player would take. Returns true if a battle has ended.</summary>
    bool PlayStepAndCheckForEnd(Hand hand);

    /// <summary>Description of the game's state for reports: level, phase, time scale and open windows.</summary>
    string State { get; }
}

static class Games
{
    public static IGame? Create(string name) => name switch
    {
        "star" => new StarGame(),
        "grid" => new GridGame(),
        _ => null,
    };
}
