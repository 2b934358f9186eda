using System.Buffers.Binary;
using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using System.Text;

namespace GameFramework;

[KnownOutside]
public interface IJsonHelper
{
    string ToJson(object value);
    T ToObject<T>(string json);
}

[KnownOutside]
public interface IProfilerHelper
{
    void BeginSample(string name);
    void EndSample();
}

[KnownOutside]
public interface IZipHelper
{
    byte[] Compress(byte[] bytes);
    byte[] Decompress(byte[] bytes);
}

/// <summary>Helper methods without state, grouped by topic in nested classes.</summary>
public static partial class Utility
{
    /// <summary>Loads the assemblies that contain the games, and lists their types.</summary>
    public static class AssemblyUtility
    {
        const string GameAssembly = "ToyBattles";

        static readonly Dictionary<string, Assembly> assemblyCache = [];

        /// <summary>Names of the assemblies that contain games. Programs with further games, such as the tests, add their own assembly.</summary>
        public static List<string> GameAssemblies { get; } = [GameAssembly];

        /// <summary>All types of the game assemblies.</summary>
        public static IEnumerable<Type> GameTypes => GameAssemblies.Distinct().SelectMany(name => LoadAssembly(name).GetTypes());

        public static Assembly LoadAssembly(string name)
        {
            if (!assemblyCache.TryGetValue(name, out var assembly)) assemblyCache[name] = assembly = Assembly.Load(name);
            return assembly;
        }

        [KnownOutside] public static Assembly? LoadGameAssembly()
        {
            try { return LoadAssembly(GameAssembly); }
            catch (FileNotFoundException)
            {
                Log.Error($"加载游戏程序集[{GameAssembly}]失败");
                return null;
            }
        }
    }

    /// <summary>Converts pixels to centimetres and inches, and bytes to numbers and texts, and back.</summary>
    [KnownOutside]
    public static class Converter
    {
        const float InchesToCentimeters = 2.54f, CentimetersToInches = 0.39370078f;

        /// <summary>Dots per inch of the screen. Must be set before lengths are converted; <see cref="GameFrameEntry.CommonSettings"/> does.</summary>
        public static float ScreenDpi { get; set; }

        static float Dpi => ScreenDpi > 0 ? ScreenDpi : throw new GameFrameworkException("You must set screen DPI first.");

        public static float GetCentimetersFromPixels(float pixels) => InchesToCentimeters * pixels / Dpi;
        public static float GetPixelsFromCentimeters(float centimetres) => CentimetersToInches * centimetres * Dpi;
        public static float GetInchesFromPixels(float pixels) => pixels / Dpi;
        public static float GetPixelsFromInches(float inches) => inches * Dpi;

        /// <summary>Returns the number's 4 bytes, least significant byte first.</summary>
        public static byte[] GetBytesFromInt(int value)
        {
            var bytes = new byte[4];
            BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
            return bytes;
        }

        public static int GetIntFromBytes(byte[] bytes, int start = 0) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(start));

        public static string GetStringFromBytes(byte[] bytes) =>
            bytes == null ? throw new GameFrameworkException("Bytes is invalid.") : Encoding.UTF8.GetString(bytes);

        public static byte[] GetBytesFromString(string text) => Encoding.UTF8.GetBytes(text);

        public static string GetString(byte[] bytes) => GetString(bytes, Encoding.UTF8);
        public static string GetString(byte[] bytes, int start, int count) => GetString(bytes, start, count, Encoding.UTF8);
        public static string GetString(byte[] bytes, Encoding encoding) => GetString(bytes, 0, bytes?.Length ?? 0, encoding);

        public static string GetString(byte[] bytes, int start, int count, Encoding encoding)
        {
            if (bytes == null) throw new GameFrameworkException("Value is invalid.");
            if (encoding == null) throw new GameFrameworkException("Encoding is invalid.");
            return encoding.GetString(bytes, start, count);
        }
    }

    // Services that throw until the program registers a helper, which does their work

    [KnownOutside("For programs with their own JSON library.")]
    public static class Json
    {
        static IJsonHelper? jsonHelper;

        static IJsonHelper Helper => jsonHelper ?? throw new GameFrameworkException("JSON helper is invalid.");

        public static void SetJsonHelper(IJsonHelper? helper) => jsonHelper = helper;
        public static string ToJson(object value) => Helper.ToJson(value);
        public static byte[] ToJsonData(object value) => Encoding.UTF8.GetBytes(ToJson(value));
        public static T ToObject<T>(string json) => Helper.ToObject<T>(json);
        public static T ToObject<T>(byte[] json) => ToObject<T>(Converter.GetStringFromBytes(json));
    }

    [KnownOutside("For programs with their own profiler.")]
    public static class Profiler
    {
        static IProfilerHelper? profilerHelper;

        static IProfilerHelper Helper => profilerHelper ?? throw new GameFrameworkException("Profiler helper is invalid.");

        public static void SetProfilerHelper(IProfilerHelper? helper) => profilerHelper = helper;
        public static void BeginSample(string name) => Helper.BeginSample(name);
        public static void EndSample() => Helper.EndSample();
    }

    [KnownOutside("For programs that compress their files.")]
    public static class Zip
    {
        static IZipHelper? zipHelper;

        static IZipHelper Helper => zipHelper ?? throw new GameFrameworkException("Zip helper is invalid.");

        public static void SetZipHelper(IZipHelper? helper) => zipHelper = helper;
        public static byte[] Compress(byte[] bytes) => Helper.Compress(bytes);
        public static byte[] Decompress(byte[] bytes) => Helper.Decompress(bytes);
    }

    /// <summary>Combines paths and changes their form. Returned paths use "/" as separator on every platform.</summary>
    [KnownOutside]
    public static class Path
    {
        public static string? GetRegularPath(string? path) => path?.Replace('\\', '/');

        public static string? GetCombinePath(params string[]? parts) =>
            parts is { Length: > 0 } ? GetRegularPath(System.IO.Path.Combine(parts)) : null;

        /// <summary>Combines the parts to a path and returns it as a "file:///" URL. A path that is a URL already stays unchanged.</summary>
        public static string? GetRemotePath(params string[]? parts)
        {
            var path = GetCombinePath(parts);
            return path == null || path.Contains("://") ? path : "file:///" + path;
        }

        public static string GetResourceNameWithSuffix(string name) => Text.Format("{0}.dat", RequireNonEmptyName(name));
        public static string GetResourceNameWithCrc32AndSuffix(string name, int crc) => Text.Format("{0}.{1:x8}.dat", RequireNonEmptyName(name), crc);

        static string RequireNonEmptyName(string name) => string.IsNullOrEmpty(name) ? throw new GameFrameworkException("Resource name is invalid.") : name;

        /// <summary>Deletes all subfolders that contain no files. Returns true if the folder itself was empty and is deleted, too.</summary>
        public static bool RemoveEmptyDirectory(string folder)
        {
            if (string.IsNullOrEmpty(folder)) throw new GameFrameworkException("Directory name is invalid.");
            try
            {
                if (!Directory.Exists(folder)) return false;
                var isEmpty = true;
                foreach (var inner in Directory.GetDirectories(folder)) isEmpty &= RemoveEmptyDirectory(inner);
                if (!isEmpty || Directory.GetFiles(folder).Length > 0) return false;
                Directory.Delete(folder);
                return true;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return false; }
        }
    }

    [KnownOutside]
    public static class Random
    {
        static readonly System.Random randomGenerator = new();

        public static int GetRandom() => randomGenerator.Next();
        /// <summary>Returns a random integer from 0 to <paramref name="max"/> - 1.</summary>
        public static int GetRandom(int max) => randomGenerator.Next(max);
        /// <summary>Returns a random integer from <paramref name="min"/> to <paramref name="max"/> - 1.</summary>
        public static int GetRandom(int min, int max) => randomGenerator.Next(min, max);
        public static double GetRandomDouble() => randomGenerator.NextDouble();
        public static void GetRandomBytes(byte[] buffer) => randomGenerator.NextBytes(buffer);
    }

    [KnownOutside("For tools that read the types of tables.")]
    public static class Nullable
    {
        /// <summary>Whether the argument's declared type is a nullable value type, such as <c>int?</c>. Its value doesn't matter.</summary>
        public static bool IsNullable<T>(T? value) where T : struct => true;
        public static bool IsNullable<T>(T value) => false;
    }

    [KnownOutside]
    public static partial class Text
    {
        /// <summary>Replaces placeholders such as "{0}" and "{1:x8}" with the arguments, independent of the player's culture.</summary>
        public static string Format(string format, params object?[] args)
        {
            if (format == null) throw new GameFrameworkException("Format is invalid.");
            if (args == null) throw new GameFrameworkException("Args is invalid.");
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }

        /// <summary>Splits a text at its line breaks. A line break at the end of the text doesn't add an empty line.</summary>
        public static string[] SplitToLines(string? text)
        {
            if (string.IsNullOrEmpty(text)) return [];
            var lines = text.Replace("\r\n", "\n").Replace('\r', '\n').Split('\n');
            return lines[^1].Length == 0 ? lines[..^1] : lines;
        }

        public static string GetFullName<T>(string? name) => GetFullName(typeof(T), name);

        /// <summary>Returns "type.name" with the type's full name, or only the type's full name if <paramref name="name"/> is empty.</summary>
        public static string GetFullName(Type type, string? name) =>
            string.IsNullOrEmpty(name) ? type.FullName! : $"{type.FullName}.{name}";

        /// <summary>Converts the name of a field to words for display, for example "m_MaxHp" to "Max Hp".</summary>
        public static string FieldNameForDisplay(string? name) => string.IsNullOrEmpty(name) ? ""
            : GetWordStartRegex().Replace(name.StartsWith("m_", StringComparison.Ordinal) ? name[2..] : name, " $1").TrimStart();

        [GeneratedRegex("((?<=[a-z])[A-Z]|[A-Z](?=[a-z]))")]
        private static partial Regex GetWordStartRegex();
    }

    /// <summary>Computes checksums of files and byte arrays.</summary>
    [KnownOutside("For games that check their own files.")]
    public static class Verifier
    {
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

            static readonly uint[] defaultTable = BuildTable(DefaultPolynomial);

            readonly uint[] crcTable = polynomial == DefaultPolynomial ? defaultTable : BuildTable(polynomial);
            readonly uint crcSeed = seed;
            uint crcState = seed;

            public override void Initialize() => crcState = crcSeed;

            protected override void HashCore(byte[] bytes, int start, int count)
            {
                for (var i = start; i < start + count; i++) crcState = crcTable[(crcState ^ bytes[i]) & 0xFF] ^ crcState >> 8;
            }

            protected override byte[] HashFinal()
            {
                var hash = new byte[4];
                BinaryPrimitives.WriteUInt32BigEndian(hash, ~crcState);
                return hash;
            }

            static uint[] BuildTable(uint polynomial)
            {
                var table = new uint[256];
                for (uint i = 0; i < table.Length; i++)
                {
                    var entry = i;
                    for (var bit = 0; bit < 8; bit++) entry = (entry & 1) == 1 ? entry >> 1 ^ polynomial : entry >> 1;
                    table[i] = entry;
                }
                return table;
            }
        }
    }
}
