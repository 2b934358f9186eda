using System.Text.RegularExpressions;
using Packer.Models;

namespace Packer.Sounds;

/// <summary>A musical chord, parsed from its usual name ("Am7", "Gsus4"). Notes are numbers of piano keys as in <see cref="Pitch.ParseNoteName"/>.</summary>
sealed partial class Chord
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["add9"] = [0, 2, 4, 7], ["6"] = [0, 4, 7, 9],
    };

    readonly int root;
    readonly int[] steps;

    public Chord(string name, RecipeNode node)
    {
        var parts = Name().Match(name);
        if (!parts.Success || !kinds.TryGetValue(parts.Groups[2].Value, out steps!)) throw node.CreateException($"'{name}' is not a chord.");
        root = Pitch.ParseNoteName(parts.Groups[1].Value + "4")!.Value;
    }

    [GeneratedRegex("^([A-G][#b]?)(.*)$")]
    private static partial Regex Name();

    /// <summary>Returns the chord's root in the octave that starts at the key <paramref name="lowest"/>.</summary>
    public int GetRoot(int lowest) => MoveIntoOctave(root, lowest);

    /// <summary>
    /// Returns a note of the chord. Notes are numbered from 1, starting at the lowest one above the key <paramref name="lowest"/>, whichever that
    /// is. Successive chords therefore stay close together, as a pianist would play them.
    /// </summary>
    public int GetNote(int number, int lowest)
    {
        var tones = steps.Select(step => MoveIntoOctave(root + step, lowest)).Order().ToArray();
        return tones[(number - 1) % tones.Length] + 12 * ((number - 1) / tones.Length);
    }

    static int MoveIntoOctave(int key, int lowest) => lowest + ((key - lowest) % 12 + 12) % 12;
}
