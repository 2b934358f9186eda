using System.Numerics;

namespace Engine;

/// <summary>Plays single sounds, and controls the volume of all sounds.</summary>
public static class SoundOutput
{
    public static float Volume { get; set; } = 1;
    /// <summary>The object whose distance determines the volume of spatial sounds. If null, the main camera is used.</summary>
    public static SceneObject? Listener { get; set; }

    /// <summary>Plays a clip once, without a <see cref="SoundSource"/>.</summary>
    public static void PlayOnce(SoundClip clip, float volume = 1, float pitch = 1)
    {
        if (Mixer.FindUnusedVoice() is not { } voice) return;
        (voice.OwnVolume, voice.OwnPitch) = (volume, pitch);
        voice.Start(clip, 0, volume * Volume, pitch, isLoop: false);
    }

    /// <summary>Returns the volume factor for the source's distance from the listener. Beyond one unit, it halves with each doubling of the distance.</summary>
    internal static float GetDistanceVolume(SoundSource source)
    {
        if (source.Spatial <= 0 || (Listener is { IsAlive: true } ? Listener : Camera.Main?.Object) is not { } listener) return 1;
        var distance = Vector3.Distance(listener.Position, source.Object.Position);
        return 1 + (1 / MathF.Max(1, distance) - 1) * MathF.Min(1, source.Spatial);
    }

    internal static void Update()
    {
        if (App.HasWindow) SoundDevice.Open();
        if (!SoundDevice.IsRequestingSamples()) Mixer.Advance(Clock.UnscaledDelta);
        UpdateVoices();
    }

    /// <summary>Frees the voices of finished sounds, and applies changed settings to the others.</summary>
    internal static void UpdateVoices()
    {
        foreach (var voice in Mixer.Voices)
        {
            if (voice.IsFree) continue;
            if (voice.IsOver)
            {
                voice.Source?.ReleaseVoice();
                voice.Free();
            }
            else if (voice.Source != null) voice.Source.ApplySettingsTo(voice);
            else if (!voice.IsFadingOut) voice.SetVolumePitchAndLoop(voice.OwnVolume * Volume, voice.OwnPitch, isLoop: false);
        }
    }

    internal static void Reset()
    {
        foreach (var voice in Mixer.Voices)
            if (!voice.IsFree) (voice.IsFadingOut, voice.Source) = (true, null);
        if (!SoundDevice.IsRequestingSamples()) Mixer.Advance(0);
        Volume = 1;
        Listener = null;
    }
}
