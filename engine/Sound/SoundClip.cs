namespace Engine;

/// <summary>A sound in memory: 16 bits a sample, channels alternating.</summary>
public sealed class SoundClip(short[] samples, int rate, int channels) : Asset
{
    public short[] Samples { get; } = samples;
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
