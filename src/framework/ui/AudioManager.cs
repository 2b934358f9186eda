/*
 * Creates the one audio manager on first access and drops it when the game ends, so the next
 * access makes a new one.
 */
namespace GameFramework;

/// <summary>Music and sounds.</summary>
public sealed partial class AudioManager
{
    static AudioManager? instance;

    static AudioManager() => Game.Ended += () => instance = null;

    public static AudioManager Instance => instance ??= new();

    public void InitAudioManager() { }
    public void Destroy() { }
}
