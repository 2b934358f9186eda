namespace GameCollection;

/// <summary>Plays music in scenes without a running game. The volume follows the player's setting and fades in and out with the screen.</summary>
public sealed class SceneMusic : Component
{
    SoundSource source = null!;

    protected override void OnStart()
    {
        source = Object.GetOrAdd<SoundSource>();
        source.Volume = 0;
        source.Play();
    }

    protected override void OnFrame() => source.Volume = GlobalData.MusicGameVolume * (1 - TransitionAnima.Darkness);
}
