/*
 * Turns the XML of a tune into samples. The constructor reads the tempo, beats and chords, and
 * from them sizes one tape. RenderTune then takes the tracks in order: AddTrack parses a track's
 * bars, has the timbre render its notes and adds them to that tape. The same tape is filled and
 * returned, so a second call of RenderTune on one reader would add the tracks again.
 */
using Packer.Models;

namespace Packer.Sounds;

/// <summary>
/// Renders a tune from its XML description. Each bar has one chord, and tracks repeat their bars until the end. The tune loops seamlessly.
/// </summary>
sealed class TuneReader
{
    const int Rate = 24000;

    readonly RecipeNode root;
    readonly Chord[] chords;
    readonly int beats;
    readonly float beat;
    readonly Tape tape;

    public TuneReader(RecipeNode root)
    {
        this.root = root;
        beats = root.ReadValue("beats", 4);
        // Seconds per beat: a tempo of 120 gives 0.5.
        beat = 60 / root.ReadValue<float>("tempo");
        chords = [.. root.ReadTextAttribute("chords").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(name => new Chord(name, root))];
        // One chord fills one bar: 8 chords of 4 beats at 0.5 seconds are 16 seconds, or 384000
        // samples.
        tape = new(Rate, 2, (int)(chords.Length * beats * beat * Rate));
    }

    public Tape RenderTune()
    {
        foreach (var node in root.Children)
        {
            if (node.Element != "track") throw node.CreateException($"A tune has no '{node.Element}'.");
            AddTrack(node);
            node.CheckAllAttributesRead();
        }
        return tape;
    }

    void AddTrack(RecipeNode node)
    {
        var timbre = SoundRecipe.FindTimbre(node);
        // The attribute counts steps per beat, but from here on steps are per bar: 2 in a bar of 4
        // beats become 8.
        var steps = node.ReadValue("steps", 2) * beats;
        var bars = ReadBars(node, steps);
        // Bars count from 1 and the last is included. Both must lie within the chords, because the
        // loop uses them as indexes there.
        var range = node.ReadValue("bars", new System.Numerics.Vector2(1, chords.Length));
        var (first, last) = ((int)range.X, (int)range.Y);
        var lowest = Pitch.ParseNoteName(node.ReadValue("from", "C4")) ?? throw node.CreateException("'from' is not a note.");
        var (length, volume, side) = (node.ReadValue("length", 0.8f), node.ReadValue("volume", 1f), node.ReadValue("side", 0f));
        // Timbre and length are the same for the whole track, so the key alone identifies a
        // rendered note. Volume and side are applied later, on the tape.
        var played = new Dictionary<int, float[]>();
        for (var bar = first - 1; bar < last; bar++)
            for (var step = 0; step < steps; step++)
                foreach (var name in bars[(bar - first + 1) % bars.Count][step].Split('+'))
                {
                    if (name == ".") continue;
                    var key = ParseNoteKey(name, chords[bar], lowest, node);
                    if (!played.TryGetValue(key, out var sound))
                        played[key] = sound = timbre.RenderNote(Pitch.GetFrequency(key), Pitch.GetFrequency(key), 0, length, Rate);
                    // With 4 beats of 0.5 seconds and 8 steps, step 3 of the second bar starts at
                    // (4 + 1.5) * 0.5 = 2.75 seconds.
                    tape.AddSound(sound, (bar * beats + (float)step * beats / steps) * beat, volume * GetStepVolume(step, steps), side);
                }
    }

    /// <summary>Returns the volume of a step, as musicians would play it: the first beat of a bar is loudest, and steps between beats are softest.</summary>
    float GetStepVolume(int step, int steps) => step == 0 ? 1 : step * beats % steps == 0 ? 0.88f : 0.76f;

    /// <summary>
    /// A positive number is a tone of the bar's chord, so a repeated pattern follows the harmony. A
    /// note name stays the same in every bar.
    /// </summary>
    static int ParseNoteKey(string name, Chord chord, int lowest, RecipeNode node)
    {
        if (name == "root") return chord.GetRoot(lowest);
        if (int.TryParse(name, out var tone) && tone > 0) return chord.GetNote(tone, lowest);
        return Pitch.ParseNoteName(name) ?? throw node.CreateException($"'{name}' is neither a note nor a tone of the chord.");
    }

    static List<string[]> ReadBars(RecipeNode node, int steps)
    {
        // Split returns at least one part, so the list is never empty when AddTrack takes a
        // remainder by its count. A trailing '|' adds a bar without steps, which is reported.
        var bars = new List<string[]>();
        foreach (var bar in node.ReadTextAttribute("notes").Split('|'))
        {
            var notes = bar.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (notes.Length != steps) throw node.CreateException($"Bar {bars.Count + 1} has {notes.Length} steps instead of {steps}.");
            bars.Add(notes);
        }
        return bars;
    }
}
