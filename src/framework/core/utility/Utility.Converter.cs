/*
 * Converts lengths between pixels and physical units, and integers and texts to and from bytes.
 * Length conversions share ScreenDpi, which must be set to a positive value before the first of
 * them runs. The byte conversions need no setup; they use a fixed byte order and, unless the
 * caller passes an encoding, UTF-8.
 */
using System.Buffers.Binary;
using System.Text;

namespace GameFramework;

public static partial class Utility
{
    /// <summary>Converts pixels to centimetres and inches, and bytes to numbers and texts, and back.</summary>
    [KnownOutside]
    public static class Converter
    {
        const float InchesToCentimeters = 2.54f, CentimetersToInches = 0.39370078f;

        /// <summary>Dots per inch of the screen. Must be set before lengths are converted; <see cref="GameFrameEntry.CommonSettings"/> does.</summary>
        public static float ScreenDpi { get; set; }

        /// <summary>
        /// ScreenDpi starts at 0, so a forgotten setup throws here instead of yielding infinite or
        /// zero lengths.
        /// </summary>
        static float Dpi => ScreenDpi > 0 ? ScreenDpi : throw new GameFrameworkException("You must set screen DPI first.");

        /// <summary>
        /// At 96 dots per inch, 192 pixels are 2.54 * 192 / 96 = 5.08 centimetres.
        /// </summary>
        public static float GetCentimetersFromPixels(float pixels) => InchesToCentimeters * pixels / Dpi;
        public static float GetPixelsFromCentimeters(float centimetres) => CentimetersToInches * centimetres * Dpi;
        public static float GetInchesFromPixels(float pixels) => pixels / Dpi;
        public static float GetPixelsFromInches(float inches) => inches * Dpi;

        /// <summary>Returns the number's 4 bytes, least significant byte first.</summary>
        public static byte[] GetBytesFromInt(int value)
        {
            var bytes = new byte[4];
            // The order is fixed whatever the processor: 258 gives the bytes 2, 1, 0, 0.
            BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
            return bytes;
        }

        /// <summary>
        /// Reads exactly four bytes from start and ignores later ones; fewer than four throw
        /// ArgumentOutOfRangeException.
        /// </summary>
        public static int GetIntFromBytes(byte[] bytes, int start = 0) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(start));

        public static string GetStringFromBytes(byte[] bytes) =>
            bytes == null ? throw new GameFrameworkException("Bytes is invalid.") : Encoding.UTF8.GetString(bytes);

        public static byte[] GetBytesFromString(string text) => Encoding.UTF8.GetBytes(text);

        public static string GetString(byte[] bytes) => GetString(bytes, Encoding.UTF8);
        public static string GetString(byte[] bytes, int start, int count) => GetString(bytes, start, count, Encoding.UTF8);
        /// <summary>
        /// A null array counts as length 0 here, so that it reaches the check in the last overload
        /// and throws GameFrameworkException.
        /// </summary>
        public static string GetString(byte[] bytes, Encoding encoding) => GetString(bytes, 0, bytes?.Length ?? 0, encoding);

        public static string GetString(byte[] bytes, int start, int count, Encoding encoding)
        {
            if (bytes == null) throw new GameFrameworkException("Value is invalid.");
            if (encoding == null) throw new GameFrameworkException("Encoding is invalid.");
            return encoding.GetString(bytes, start, count);
        }
    }
}
