using System.Collections;

namespace Photos;

/// <summary>Plays a game up to the moment of its screenshot.</summary>
interface IBattle
{
    /// <summary>Name of the game's folder in content/.</summary>
    string Game { get; }

    /// <summary>Plays from the start of the game to the moment of the screenshot. Runs as a coroutine.</summary>
    IEnumerator PlayToScreenshot();
}
