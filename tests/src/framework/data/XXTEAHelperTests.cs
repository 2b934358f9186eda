/*
 * Checks XXTEAHelper at two levels: the word-based calls against known vectors, and the byte-based
 * calls, which take a text or byte key, for length, key handling and detection of damage.
 */
using System.Text;

namespace Tests.Framework.Data;

public class XXTEAHelperTests
{
    [Theory]
    [InlineData("0000000000000000", "00000000000000000000000000000000", "ab043705808c5d57")]
    [InlineData("0000000000000000", "0102040810204080fffefcf8f0e0c080", "d1e78be2c746728a")]
    [InlineData("ffffffffffffffff", "9e3779b99b9773e9b979379e6b695156", "67527b419fb09896")]
    [InlineData("fffefcf8f0e0c080", "0102040810204080fffefcf8f0e0c080", "8c3707c01c7fccc4")]
    public void Encryption_matches_published_test_vectors(string plain, string key, string enciphered)
    {
        var words = XXTEAHelper.Encrypt(Words(plain), Words(key));
        Assert.Equal(Words(enciphered), words);
        Assert.Equal(Words(plain), XXTEAHelper.Decrypt(words, Words(key)));
    }

    /// <summary>
    /// Every eight hex digits become one word in the machine's byte order, so on a little-endian
    /// machine 01020408 is read as 0x08040201.
    /// </summary>
    static uint[] Words(string hex) => [.. Convert.FromHexString(hex).Chunk(4).Select(b => BitConverter.ToUInt32(b))];

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 8)]
    [InlineData(4, 8)]
    [InlineData(5, 12)]
    [InlineData(1001, 1008)]
    public void Decrypted_bytes_have_their_original_length(int length, int enciphered)
    {
        var plain = new byte[length];
        new Random(length).NextBytes(plain);
        var data = XXTEAHelper.Encrypt(plain, "Pelvar");
        // The sizes fit rounding up to whole four-byte words plus one extra word: 5 bytes take 8 +
        // 4 = 12. Empty input stays empty.
        Assert.Equal(enciphered, data.Length);
        Assert.Equal(plain, XXTEAHelper.Decrypt(data, "Pelvar"));
        Assert.Equal(data, XXTEAHelper.Encrypt(plain, "Pelvar\0\0"));
    }

    [Fact]
    public void Only_the_first_eight_characters_of_a_key_count()
    {
        var plain = "two currencies"u8.ToArray();
        Assert.Equal(XXTEAHelper.Encrypt(plain, "MurelTov"), XXTEAHelper.Encrypt(plain, "MurelTovas"));
        // Eight UTF-16 characters are 16 bytes, which fills the 128-bit key exactly.
        Assert.Equal(XXTEAHelper.Encrypt(plain, "MurelTov"), XXTEAHelper.Encrypt(plain, Encoding.Unicode.GetBytes("MurelTov")));
    }

    [Fact]
    public void Damaged_data_or_a_wrong_key_throws()
    {
        var data = XXTEAHelper.Encrypt("a save"u8.ToArray(), "Pelvar");
        Assert.Throws<InvalidDataException>(() => XXTEAHelper.Decrypt(data, "Tessaglo"));
        // The bit is flipped in place, so the wrong-key check has to come first, while the data is
        // intact.
        data[^1] ^= 1;
        Assert.Throws<InvalidDataException>(() => XXTEAHelper.Decrypt(data, "Pelvar"));
    }
}
