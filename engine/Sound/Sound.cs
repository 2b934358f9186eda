using System.Numerics;

namespace Engine;

/// <summary>A sound in memory: 16 bits a sample, channels alternating.</summary>
public sealed class SoundClip(short[] samples, int rate, int channels) : Asset
{
    public short[] Samples { get; } = samples;
    public int Rate { get; } = rate;
    public int Channels { get; } = channels;
    /// <summary>In seconds.</summary>
    public float Length => (float)Samples.Length / Channels / Rate;
}

/// <summary>Plays one clip at a time. Time passes for it even without a sound device or window.</summary>
public sealed partial class SoundSource : Component
{
    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loops { get; set; }
    public bool IsMuted { get; set; }
    /// <summary>0 sounds the same everywhere, 1 gets softer with the distance to the listener.</summary>
    public float Spatial { get; set; }
    /// <summary>Seconds from the clip's beginning.</summary>
    public float Time { get; set; }
    public bool IsPlaying => throw new NotImplementedException();
    public void Play() => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Resume() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}

/// <summary>The sound of the whole program.</summary>
public static partial class SoundOutput
{
    public static float Volume { get; set; } = 1;
    /// <summary>Where near and far are measured from; none is the main camera.</summary>
    public static SceneObject? Listener { get; set; }
    /// <summary>Plays a clip once on a pooled source.</summary>
    public static void PlayOnce(SoundClip clip, float volume = 1, float pitch = 1) => throw new NotImplementedException();
    internal static void Update() { }
    internal static void Reset() { }
}
