/*
 * Computes CRC-32 and MD5 checksums. The GetCrc32 methods create a Crc32 for one calculation and
 * let the base class HashAlgorithm drive it: HashCore takes in the data, and HashFinal delivers
 * four bytes. A null array or a missing file yields four zero bytes instead of an exception.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace GameFramework;

public static partial class Utility
{
    /// <summary>Computes checksums of files and byte arrays.</summary>
    [KnownOutside("For games that check their own files.")]
    public static class Verifier
    {
        /// <summary>
        /// One array shared by these results, so callers must treat it as read-only. Empty data
        /// also has the checksum 0.
        /// </summary>
        static readonly byte[] zeroCrc32 = new byte[4];

        public static byte[] GetCrc32(byte[]? bytes)
        {
            if (bytes == null) return zeroCrc32;
            using var crc = new Crc32();
            return crc.ComputeHash(bytes);
        }

        public static byte[] GetCrc32(string path)
        {
            if (!File.Exists(path)) return zeroCrc32;
            using var crc = new Crc32();
            using var file = File.OpenRead(path);
            return crc.ComputeHash(file);
        }

        public static string GetMD5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

        /// <summary>Computes the CRC-32 that ZIP files use. The hash is returned with its most significant byte first.</summary>
        public sealed class Crc32(uint polynomial = Crc32.DefaultPolynomial, uint seed = Crc32.DefaultSeed) : HashAlgorithm
        {
            const uint DefaultPolynomial = 0xEDB88320, DefaultSeed = 0xFFFFFFFF;

            /// <summary>
            /// Built once for the default polynomial; an instance with another polynomial builds
            /// its own table.
            /// </summary>
            static readonly uint[] defaultTable = BuildTable(DefaultPolynomial);

            readonly uint[] crcTable = polynomial == DefaultPolynomial ? defaultTable : BuildTable(polynomial);
            readonly uint crcSeed = seed;
            uint crcState = seed;

            /// <summary>
            /// Restores the starting state, so that one instance can compute several hashes in
            /// turn.
            /// </summary>
            public override void Initialize() => crcState = crcSeed;

            protected override void HashCore(byte[] bytes, int start, int count)
            {
                // The state carries over between calls, so a file can arrive in blocks. The shift
                // binds tighter than the XOR.
                for (var i = start; i < start + count; i++) crcState = crcTable[(crcState ^ bytes[i]) & 0xFF] ^ crcState >> 8;
            }

            protected override byte[] HashFinal()
            {
                var hash = new byte[4];
                // The final state is inverted: with no input, the default seed 0xFFFFFFFF becomes
                // 0.
                BinaryPrimitives.WriteUInt32BigEndian(hash, ~crcState);
                return hash;
            }

            static uint[] BuildTable(uint polynomial)
            {
                var table = new uint[256];
                for (uint i = 0; i < table.Length; i++)
                {
                    var entry = i;
                    // Works from the lowest bit, matching the right shift in HashCore. Entry 128
                    // shifts down to 1 in seven steps, and the eighth leaves the polynomial
                    // itself.
                    for (var bit = 0; bit < 8; bit++) entry = (entry & 1) == 1 ? entry >> 1 ^ polynomial : entry >> 1;
                    table[i] = entry;
                }
                return table;
            }
        }
    }
}
