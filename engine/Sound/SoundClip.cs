using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A sound in memory: 16 bits a sample, channels alternating.</summary>
public sealed class SoundClip(ReadOnlyMemory<byte> samples, int rate, int channels) : Asset
{
    public SoundClip(short[] samples, int rate, int channels) : this(MemoryMarshal.AsBytes<short>(samples).ToArray(), rate, channels) { }

    public ReadOnlySpan<short> Samples => MemoryMarshal.Cast<byte, short>(samples.Span);
    public int Rate { get; } = rate;
    public int Channels { get; } = channels;
    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / Rate;

    /// <summary>Samples of one channel.</summary>
    internal int Frames => Samples.Length / Channels;

    /// <summary>Opens a loose WAV file. What can't be read costs a line in the log.</summary>
    public static SoundClip? OpenFile(string path)
    {
        try { return SoundFormat.Read(File.ReadAllBytes(path), Path.GetFileNameWithoutExtension(path)); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The sound '{path}' can't be played: {failure.Message}");
            return null;
        }
    }
}
