/*
 * Three static services for JSON, profiling and compression that hand their work to a registered
 * helper. They have no implementation to fall back on, so the setter must run before the first
 * use, or the call throws GameFrameworkException. Each service keeps its helper in a static field,
 * shared by the whole program.
 */
using System.Text;

namespace GameFramework;

public interface IJsonHelper
{
    string ToJson(object value);
    T ToObject<T>(string json);
}

public interface IProfilerHelper
{
    void BeginSample(string name);
    void EndSample();
}

public interface IZipHelper
{
    byte[] Compress(byte[] bytes);
    byte[] Decompress(byte[] bytes);
}

// Services whose work a program may take over by registering a helper.
public static partial class Utility
{
    public static class Json
    {
        static IJsonHelper? jsonHelper;

        static IJsonHelper Helper => jsonHelper ?? throw new GameFrameworkException("JSON helper is invalid.");

        /// <summary>
        /// Replaces an earlier helper; null removes it, after which calls throw again.
        /// </summary>
        public static void SetJsonHelper(IJsonHelper? helper) => jsonHelper = helper;
        public static string ToJson(object value) => Helper.ToJson(value);
        /// <summary>
        /// The helper produces the text, and its bytes are always UTF-8, which the byte overload of
        /// ToObject expects.
        /// </summary>
        public static byte[] ToJsonData(object value) => Encoding.UTF8.GetBytes(ToJson(value));
        public static T ToObject<T>(string json) => Helper.ToObject<T>(json);
        /// <summary>
        /// Decoding comes first, so a null array throws from Converter before the helper is looked
        /// up.
        /// </summary>
        public static T ToObject<T>(byte[] json) => ToObject<T>(Converter.GetStringFromBytes(json));
    }

    public static class Profiler
    {
        static IProfilerHelper? profilerHelper;

        static IProfilerHelper Helper => profilerHelper ?? throw new GameFrameworkException("Profiler helper is invalid.");

        public static void SetProfilerHelper(IProfilerHelper? helper) => profilerHelper = helper;
        /// <summary>
        /// Throws without a helper rather than skipping the measurement.
        /// </summary>
        public static void BeginSample(string name) => Helper.BeginSample(name);
        public static void EndSample() => Helper.EndSample();
    }

    public static class Zip
    {
        static IZipHelper? zipHelper;

        static IZipHelper Helper => zipHelper ?? throw new GameFrameworkException("Zip helper is invalid.");

        public static void SetZipHelper(IZipHelper? helper) => zipHelper = helper;
        public static byte[] Compress(byte[] bytes) => Helper.Compress(bytes);
        public static byte[] Decompress(byte[] bytes) => Helper.Decompress(bytes);
    }
}
