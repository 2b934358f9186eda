namespace Monkeys;

/// <summary>Something that the player has. What lasts never becomes less; nothing does by a restart.</summary>
readonly record struct Possession(string Name, long Count, bool Lasts = false);

/// <summary>What the players must know about one of the games.</summary>
interface IGame
{
    string Folder { get; }

    /// <summary>Gives a new save some progress, rich or poor.</summary>
    void Prepare(Random dice, bool isLate);

    IEnumerable<Possession> Possessions { get; }
    /// <summary>What is wrong right now; none when nothing is.</summary>
    string? Fault { get; }

    /// <summary>A place of the field on which a finger does something; none while there is no field.</summary>
    Vector2? PlaceOnField(Random dice);

    /// <summary>What a sensible player does next; true when a battle has ended by it.</summary>
    bool PlayNextStep(Hand hand);

    /// <summary>For the findings.</summary>
    string State { get; }
}

static class Games
{
    public static IGame? Of(string name) => name switch
    {
        "star" => new StarGame(),
        "grid" => new GridGame(),
        _ => null,
    };
}
