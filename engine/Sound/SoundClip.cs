using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A sound in memory, with 16 bits per sample and alternating channels.</summary>
public sealed class SoundClip(ReadOnlyMemory<byte> samples, int rate, int channels) : Asset
{
    public SoundClip(short[] samples, int rate, int channels) : this(MemoryMarshal.AsBytes<short>(samples).ToArray(), rate, channels) { }

    public ReadOnlySpan<short> Samples => MemoryMarshal.Cast<byte, short>(samples.Span);
    /// <summary>Samples per second and channel.</summary>
    public int Rate { get; } = rate;
    public int Channels { get; } = channels;
    /// <summary>Duration in seconds.</summary>
    public float Length => (float)Frames / Rate;

    /// <summary>Number of samples per channel.</summary>
    internal int Frames => Samples.Length / Channels;

    /// <summary>Loads a WAV file that isn't part of an asset package. Logs a warning and returns null if it can't be read.</summary>
    public static SoundClip? LoadWavFile(string path)
    {
        try { return SoundFormat.ReadWav(File.ReadAllBytes(path), Path.GetFileNameWithoutExtension(path)); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The sound '{path}' can't be played: {failure.Message}");
            return null;
        }
    }
}
