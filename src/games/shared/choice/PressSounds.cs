namespace GameCollection;

/// <summary>The sounds of a button where no game runs: one for the finger, one for the click.</summary>
public sealed class PressSounds : Component, IPointerDown, IPointerClick
{
    public SoundClip? Down { get; set; }
    public SoundClip? Click { get; set; }

    public void OnPointerDown(PointerEvent pointer) => Play(Down);
    public void OnPointerClick(PointerEvent pointer) => Play(Click);

    void Play(SoundClip? clip)
    {
        if (clip != null && Get<Selectable>() is not { IsInteractable: false }) SoundOutput.PlayOnce(clip, GlobalData.SoundGameVolume);
    }
}
