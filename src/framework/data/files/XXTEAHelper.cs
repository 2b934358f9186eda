/*
 * Converts bytes to 32-bit words, mixes the words in place under a key of four words, and converts
 * them back. The string overloads only turn the key into bytes, the byte overloads convert the
 * data, and the word overloads do the actual cycles. Decrypt undoes these steps in reverse order,
 * so the byte order, the number of cycles and MixWords must stay the same for both.
 */
using System.Buffers.Binary;
using System.Text;

namespace GameFramework;

/// <summary>
/// Encrypts and decrypts byte arrays by the XXTEA algorithm. The number of bytes is appended as a last 32-bit word before
/// encryption. Existing files have this format.
/// </summary>
public static class XXTEAHelper
{
    const uint Delta = 0x9E3779B9;

    /// <summary>
    /// Each UTF-16 unit gives two key bytes, so the first eight fill the four key words and later
    /// ones have no effect.
    /// </summary>
    public static byte[] Encrypt(byte[] data, string key) => Encrypt(data, Encoding.Unicode.GetBytes(key));
    public static byte[] Decrypt(byte[] data, string key) => Decrypt(data, Encoding.Unicode.GetBytes(key));

    public static byte[] Encrypt(byte[] data, byte[] key) =>
        data.Length == 0 ? data : WordsToBytes(Encrypt(BytesToWords(data, withLength: true), BytesToWords(key, withLength: false)), withLength: false);

    /// <exception cref="InvalidDataException">The data was encrypted with another key or is damaged.</exception>
    public static byte[] Decrypt(byte[] data, byte[] key) =>
        data.Length == 0 ? data : WordsToBytes(Decrypt(BytesToWords(data, withLength: false), BytesToWords(key, withLength: false)), withLength: true);

    public static uint[] Encrypt(uint[] words, uint[] key)
    {
        var last = words.Length - 1;
        if (last < 1) return words;
        key = PadKey(key);
        uint z = words[last], sum = 0;
        // Short data gets more cycles: 5 bytes become two data words and a length word, and 3
        // words get 6 + 52 / 3 = 23 cycles.
        for (var cycles = 6 + 52 / words.Length; cycles > 0; cycles--)
        {
            sum += Delta;
            var e = sum >> 2 & 3;
            // z is the previous word, already changed in this cycle, while words[p + 1] isn't
            // changed yet.
            for (var p = 0; p < last; p++) z = words[p] += MixWords(words[p + 1], z, sum, key[p & 3 ^ e]);
            z = words[last] += MixWords(words[0], z, sum, key[last & 3 ^ e]);
        }
        return words;
    }

    public static uint[] Decrypt(uint[] words, uint[] key)
    {
        var last = words.Length - 1;
        if (last < 1) return words;
        key = PadKey(key);
        var y = words[0];
        // Starts with the sum that Encrypt ended with, wrapped to 32 bits, and reaches 0 after
        // equally many cycles.
        for (var sum = (uint)(6 + 52 / words.Length) * Delta; sum != 0; sum -= Delta)
        {
            var e = sum >> 2 & 3;
            // Runs from the end, so words[p - 1] still has the value that Encrypt mixed in.
            for (var p = last; p > 0; p--) y = words[p] -= MixWords(y, words[p - 1], sum, key[p & 3 ^ e]);
            y = words[0] -= MixWords(y, words[last], sum, key[e]);
        }
        return words;
    }

    static uint MixWords(uint y, uint z, uint sum, uint key) => (z >> 5 ^ y << 2) + (y >> 3 ^ z << 4) ^ (sum ^ y) + (key ^ z);

    /// <summary>
    /// Fills a short key with zero words. Only indices 0 to 3 are read, so a longer key can stay as
    /// it is.
    /// </summary>
    static uint[] PadKey(uint[] key) => key.Length >= 4 ? key : [.. key, .. new uint[4 - key.Length]];

    static uint[] BytesToWords(byte[] bytes, bool withLength)
    {
        var count = (bytes.Length + 3) / 4;
        var words = new uint[withLength ? count + 1 : count];
        for (var i = 0; i < bytes.Length; i++) words[i / 4] |= (uint)bytes[i] << i % 4 * 8;
        if (withLength) words[count] = (uint)bytes.Length;
        return words;
    }

    static byte[] WordsToBytes(uint[] words, bool withLength)
    {
        var length = words.Length * 4;
        if (withLength)
        {
            // Three words allow a length up to 12. Checking before the cast keeps the slice below
            // within the array.
            if (words[^1] > length) throw new InvalidDataException("The data was encrypted with another key or is damaged.");
            length = (int)words[^1];
        }
        var bytes = new byte[words.Length * 4];
        for (var i = 0; i < words.Length; i++) BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(i * 4), words[i]);
        return bytes[..length];
    }
}
