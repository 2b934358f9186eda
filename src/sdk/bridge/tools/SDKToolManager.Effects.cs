using static KVNSDK.SdkLog;

namespace KVNSDK;

// The SDK's own player for short sounds. PlayEffect returns the ID of the sound, or 0 if it can't be played.
public sealed partial class SDKToolManager
{
    public void PreloadEffect(string? path) => Sdk.PreloadEffect(path);
    public int PlayEffect(string? path, bool isLoop) => Sdk.PlayEffect(path, isLoop);
    public int PlayEffect(string? path, bool isLoop, float pitch, float pan, float gain) => Sdk.PlayEffect(path, isLoop, pitch, pan, gain);
    public void PauseEffect(int soundId) => Sdk.PauseEffect(soundId);
    public void ResumeEffect(int soundId) => Sdk.ResumeEffect(soundId);
    public void StopEffect(int soundId) => Sdk.StopEffect(soundId);
    public void SetEffectsVolume(float volume) => Sdk.SetEffectsVolume(volume);
    public void UnloadEffect(string? path) => Sdk.UnloadEffect(path);
    public void PauseAllEffects() => Sdk.PauseAllEffects();
    public void ResumeAllEffects() => Sdk.ResumeAllEffects();
    public void StopAllEffects() => Sdk.StopAllEffects();
    public void SetAudioFocus(bool isAudioFocus) => Sdk.SetAudioFocus(isAudioFocus);
    public void End() => Sdk.End();

    public float GetEffectsVolume() => LogAndReturnAnswer("getEffectsVolume", Sdk.GetEffectsVolume());
}
