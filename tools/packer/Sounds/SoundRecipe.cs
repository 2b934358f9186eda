/*
 * Turns a recipe into 16-bit samples. RenderClip has the notes and noises mixed onto a tape, adds
 * reverb, and passes the tape to CreateClip, which measures it, scales it and cuts it to length.
 * The reverb has to come before the measurement, because it changes both loudness and length.
 * Errors in a recipe are thrown as exceptions of the node concerned.
 */
using Packer.Models;

namespace Packer.Sounds;

/// <summary>Renders the XML description of a sound or tune, and normalises its loudness.</summary>
static class SoundRecipe
{
    // Target loudness in decibels. Music is much quieter than effects, so that it stays in the background.
    const float EffectLoudness = -18, TuneLoudness = -34, Ceiling = 0.89f;

    public static SoundClip RenderClip(TemplateNode recipe)
    {
        var root = new RecipeNode(recipe);
        var tape = root.Element switch
        {
            "sound" => RenderSound(root),
            "tune" => new TuneReader(root).RenderTune(),
            _ => throw root.CreateException($"'{root.Element}' is neither a sound nor a tune."),
        };
        Room.AddReverb(tape, root.ReadValue("room", 0f));
        var target = root.ReadValue("loudness", 0f) + (tape.IsLoop ? TuneLoudness : EffectLoudness);
        var length = root.ReadValue("length", 0f);
        root.CheckAllAttributesRead();
        return CreateClip(tape, target, (int)(length * tape.Rate));
    }

    static Tape RenderSound(RecipeNode root)
    {
        var tape = new Tape(48000, 1);
        foreach (var node in root.Children)
        {
            var sounds = node.Element switch
            {
                "note" => RenderNotesWithStartTimes(node, tape.Rate),
                "noise" => [(0, RenderNoise(node, tape.Rate))],
                _ => throw node.CreateException($"A sound has no '{node.Element}'."),
            };
            var volume = node.ReadValue("volume", 1f);
            // One element can be played at several times. The default is an array with a single 0,
            // which plays it once at the start.
            foreach (var at in node.ReadValue("at", new float[1]))
                foreach (var (later, sound) in sounds) tape.AddSound(sound, at + later, volume);
            node.CheckAllAttributesRead();
        }
        return tape;
    }

    /// <summary>Returns the notes of an element with their start times. Several pitches are played together, or one after another if "step" is set.</summary>
    static List<(float, float[])> RenderNotesWithStartTimes(RecipeNode node, int rate)
    {
        var timbre = FindTimbre(node);
        var (length, step, slide) = (node.ReadValue("length", 0.3f), node.ReadValue("step", 0f), node.ReadValue("slide", 0f));
        var glide = node.ReadValue("glide", length);
        var notes = new List<(float, float[])>();
        foreach (var name in node.ReadValue<string[]>("pitch"))
        {
            var hertz = Pitch.ParseFrequency(name, node);
            // The slide is in semitones, so 12 ends at twice the starting frequency. With a step
            // of 0.1, the third note starts at 0.2 seconds; with 0, the notes start together.
            notes.Add((notes.Count * step, timbre.RenderNote(hertz, hertz * MathF.Pow(2, slide / 12), glide, length, rate)));
        }
        return notes;
    }

    static float[] RenderNoise(RecipeNode node, int rate)
    {
        var pitch = node.ReadValue<string[]>("pitch");
        if (pitch.Length == 0) throw node.CreateException("'noise' needs a 'pitch'.");
        var length = node.ReadValue("length", 0.1f);
        // A single pitch is both first and last, so the noise doesn't glide. The attack is limited
        // to half the length, because the noise fades out over the time that remains after it.
        return Noise.GenerateNoise(Pitch.ParseFrequency(pitch[0], node), Pitch.ParseFrequency(pitch[^1], node), node.ReadValue("width", 1f),
            MathF.Min(node.ReadValue("attack", 0.002f), length / 2), length, rate, node.ReadValue("seed", 1));
    }

    public static Timbre FindTimbre(RecipeNode node) =>
        Timbres.All.GetValueOrDefault(node.ReadTextAttribute("of")) ?? throw node.CreateException($"There is no instrument '{node.ReadTextAttribute("of")}'.");

    static SoundClip CreateClip(Tape tape, float target, int length)
    {
        var tracks = tape.Tracks;
        // Converts a difference in decibels to a factor: from -24 to -18 is 6 dB, or about 2.
        var gain = MathF.Pow(10, (target - Loudness.MeasureLoudness(tracks, tape.Rate, overall: tape.IsLoop)) / 20);
        // Peaks may not exceed the ceiling, even if the sound then stays below its target: a peak
        // of 0.6 limits the gain to about 1.48. The small minimum prevents a division by zero for
        // silence.
        gain = MathF.Min(gain, Ceiling / MathF.Max(1e-6f, tracks.Max(static t => t.Max(MathF.Abs))));
        // A loop keeps its exact length, so that its end still meets its beginning. The threshold
        // is divided by the gain because the tracks aren't amplified yet.
        var frames = tape.IsLoop ? tracks[0].Length : length > 0 ? length : FindEndOfSound(tracks, 0.0007f / gain);
        var fade = tape.IsLoop ? 0 : 0.01f * tape.Rate;
        var samples = new short[frames * tracks.Count];
        for (var i = 0; i < samples.Length; i++)
        {
            var frame = i / tracks.Count;
            var end = fade == 0 ? 1 : MathF.Min(1, (frames - 1 - frame) / fade);
            // Samples of the tracks alternate. A requested length can exceed that of the track,
            // and the missing frames become silence.
            samples[i] = (short)MathF.Round(tracks[i % tracks.Count].ElementAtOrDefault(frame) * gain * end * short.MaxValue);
        }
        return new(samples, tape.Rate, tracks.Count);
    }

    /// <summary>
    /// If no sample is above the threshold, the index is -1, and the result is still one frame.
    /// </summary>
    static int FindEndOfSound(IReadOnlyList<float[]> tracks, float threshold) =>
        Math.Max(1, tracks.Max(track => Array.FindLastIndex(track, s => MathF.Abs(s) > threshold) + 1));
}
