/*
 * Applies a few random changes to each copy of a text before passing it to the caller's reader; a
 * fixed seed makes each run repeat the same copies.
 */
using System.Text;

namespace Tests.Framework.Data;

/// <summary>Calls a parser with randomly damaged copies of a valid text.</summary>
static class Mutations
{
    const string Marks = "{}[]\",:\\ \t\r\n0-9.eEtfnu";

    public static void ReadDamagedCopies(string good, int times, int seed, Action<string> read)
    {
        var random = new Random(seed);
        for (var i = 0; i < times; i++)
        {
            var text = new StringBuilder(good);
            // One to seven changes. A cut can empty the text, and Damage needs at least one
            // character.
            for (var changes = random.Next(1, 8); changes > 0 && text.Length > 0; changes--) Damage(text, random);
            read(text.ToString());
        }
    }

    static void Damage(StringBuilder text, Random random)
    {
        var at = random.Next(text.Length);
        // Up to 11 characters, but not beyond the end of the text.
        var length = Math.Min(random.Next(1, 12), text.Length - at);
        switch (random.Next(5))
        {
            case 0: text[at] = Marks[random.Next(Marks.Length)]; break;
            case 1: text[at] = (char)random.Next(char.MaxValue); break;
            case 2: text.Remove(at, length); break;
            case 3: text.Insert(random.Next(text.Length), text.ToString(at, length)); break;
            case 4: text.Length = at; break;
        }
    }
}
