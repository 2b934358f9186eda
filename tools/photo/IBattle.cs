using System.Collections;

namespace Photos;

/// <summary>A battle worth a picture.</summary>
interface IBattle
{
    /// <summary>The name of the game's folder.</summary>
    string Game { get; }

    /// <summary>Plays from the start of the game to the moment of the picture.</summary>
    IEnumerator Play();
}
