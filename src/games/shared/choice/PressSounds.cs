namespace GameCollection;

/// <summary>
/// Plays the sounds of a button in scenes without a running game: <see cref="Down"/> when it is pressed, <see cref="Click"/> when it is clicked.
/// </summary>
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
