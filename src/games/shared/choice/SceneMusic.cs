namespace GameCollection;

/// <summary>Music where no game runs: as loud as the player wants it, it comes and goes with the picture.</summary>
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
