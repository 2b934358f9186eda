using System.Text.RegularExpressions;
using Packer.Models;

namespace Packer.Sounds;

/// <summary>A chord by its usual name ("Am7", "Gsus4"), as steps of the scale without octaves.</summary>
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
        if (!parts.Success || !kinds.TryGetValue(parts.Groups[2].Value, out steps!)) throw node.CreateException($"'{name}' is no chord.");
        root = Pitch.Key(parts.Groups[1].Value + "4")!.Value;
    }

    [GeneratedRegex("^([A-G][#b]?)(.*)$")]
    private static partial Regex Name();

    /// <summary>The root in the octave above a key.</summary>
    public int Root(int lowest) => Above(root, lowest);

    /// <summary>
    /// The tones counted from 1 upwards from a key: neighbouring chords stay close together, as under the hands
    /// of a pianist.
    /// </summary>
    public int Tone(int number, int lowest)
    {
        var tones = steps.Select(step => Above(root + step, lowest)).Order().ToArray();
        return tones[(number - 1) % tones.Length] + 12 * ((number - 1) / tones.Length);
    }

    static int Above(int key, int lowest) => lowest + ((key - lowest) % 12 + 12) % 12;
}
