using System.Numerics;

namespace Engine;

/// <summary>The sound of the whole program.</summary>
public static class SoundOutput
{
    public static float Volume { get; set; } = 1;
    /// <summary>Where near and far are measured from; none is the main camera.</summary>
    public static SceneObject? Listener { get; set; }

    /// <summary>Plays a clip once; nobody needs to look after it.</summary>
    public static void PlayOnce(SoundClip clip, float volume = 1, float pitch = 1)
    {
        if (Mixer.FindFree() is not { } voice) return;
        (voice.OwnVolume, voice.OwnPitch) = (volume, pitch);
        voice.Start(clip, 0, volume * Volume, pitch, isLoop: false);
    }

    /// <summary>Halved by every doubling of the distance, beyond the first unit.</summary>
    internal static float Nearness(SoundSource source)
    {
        if (source.Spatial <= 0 || (Listener is { IsAlive: true } ? Listener : Camera.Main?.Object) is not { } listener) return 1;
        var distance = Vector3.Distance(listener.Position, source.Object.Position);
        return 1 + (1 / MathF.Max(1, distance) - 1) * MathF.Min(1, source.Spatial);
    }

    internal static void Update()
    {
        if (App.HasWindow) SoundDevice.Open();
        if (!SoundDevice.MovesVoices()) Mixer.Advance(Clock.UnscaledDelta);
        foreach (var voice in Mixer.Voices)
        {
            if (voice.IsFree) continue;
            if (voice.IsOver)
            {
                voice.Source?.Forget();
                voice.Free();
            }
            else if (voice.Source != null) voice.Source.ApplyTo(voice);
            else voice.Set(voice.OwnVolume * Volume, voice.OwnPitch, isLoop: false);
        }
    }

    internal static void Reset()
    {
        foreach (var voice in Mixer.Voices)
            if (!voice.IsFree) (voice.IsLeaving, voice.Source) = (true, null);
        if (!SoundDevice.MovesVoices()) Mixer.Advance(0);
        Volume = 1;
        Listener = null;
    }
}
