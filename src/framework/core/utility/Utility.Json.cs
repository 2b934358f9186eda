using System.Text;

namespace GameFramework;

[KnownOutside]
public interface IJsonHelper
{
    string ToJson(object value);
    T ToObject<T>(string json);
}

public static partial class Utility
{
    /// <summary>Converts objects to JSON and back with the program's own library. Throws until the program has registered a helper.</summary>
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
}
