namespace Packer.Sounds;

/// <summary>
/// The samples of a sound or tune, to which notes are added. If it loops, notes that last beyond its end continue at its beginning. Otherwise it
/// becomes longer as needed.
/// </summary>
sealed class Tape(int rate, int channels, int loopFrames = 0)
{
    readonly float[][] tracks = [.. Enumerable.Range(0, channels).Select(_ => new float[loopFrames])];

    public int Rate => rate;
    public bool IsLoop => loopFrames > 0;
    public IReadOnlyList<float[]> Tracks => tracks;

    /// <summary>Mixes a sound into the tape, <paramref name="at"/> seconds after its start. <paramref name="side"/> is -1 for left and 1 for right.</summary>
    public void AddSound(float[] sound, float at, float volume, float side = 0)
    {
        var start = (int)MathF.Round(at * rate);
        for (var track = 0; track < channels; track++)
        {
            var level = channels == 1 ? volume : volume * MathF.Sqrt(0.5f * (1 + (track == 0 ? -side : side)));
            if (!IsLoop && tracks[track].Length < start + sound.Length) Array.Resize(ref tracks[track], start + sound.Length);
            var samples = tracks[track];
            for (var i = 0; i < sound.Length; i++) samples[IsLoop ? (start + i) % samples.Length : start + i] += sound[i] * level;
        }
    }

    public void ExtendTracksBySeconds(float seconds)
    {
        for (var i = 0; i < channels; i++) Array.Resize(ref tracks[i], tracks[i].Length + (int)(seconds * rate));
    }
}
