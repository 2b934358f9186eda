/*
 * Forwards the preloading, playing and control of short sounds to the SDK in use and keeps no
 * state of its own. The ID from PlayEffect is what PauseEffect, ResumeEffect and StopEffect take,
 * while PreloadEffect and UnloadEffect work with the path.
 */
using static KVNSDK.SdkLog;

namespace KVNSDK;

// The SDK's own player for short sounds. PlayEffect returns the ID of the sound, or 0 if it can't be played.
public sealed partial class SDKToolManager
{
    public void PreloadEffect(string? path) => Sdk.PreloadEffect(path);
    [KnownOutside] public int PlayEffect(string? path, bool isLoop) => Sdk.PlayEffect(path, isLoop);
    public int PlayEffect(string? path, bool isLoop, float pitch, float pan, float gain) => Sdk.PlayEffect(path, isLoop, pitch, pan, gain);
    [KnownOutside] public void PauseEffect(int soundId) => Sdk.PauseEffect(soundId);
    [KnownOutside] public void ResumeEffect(int soundId) => Sdk.ResumeEffect(soundId);
    public void StopEffect(int soundId) => Sdk.StopEffect(soundId);
    public void SetEffectsVolume(float volume) => Sdk.SetEffectsVolume(volume);
    [KnownOutside] public void UnloadEffect(string? path) => Sdk.UnloadEffect(path);
    [KnownOutside] public void PauseAllEffects() => Sdk.PauseAllEffects();
    [KnownOutside] public void ResumeAllEffects() => Sdk.ResumeAllEffects();
    [KnownOutside] public void StopAllEffects() => Sdk.StopAllEffects();
    [KnownOutside] public void SetAudioFocus(bool isAudioFocus) => Sdk.SetAudioFocus(isAudioFocus);
    public void End() => Sdk.End();

    /// <summary>
    /// Unlike the calls above, this one passes its result through LogAndReturnAnswer, under a name
    /// given as text, which doesn't follow when the method is renamed.
    /// </summary>
    [KnownOutside] public float GetEffectsVolume() => LogAndReturnAnswer("getEffectsVolume", Sdk.GetEffectsVolume());
}
