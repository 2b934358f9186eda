namespace GameFramework;

[KnownOutside]
public interface IZipHelper
{
    byte[] Compress(byte[] bytes);
    byte[] Decompress(byte[] bytes);
}

public static partial class Utility
{
    /// <summary>Compresses and decompresses bytes with the program's own library. Throws until the program has registered a helper.</summary>
    [KnownOutside("For programs that compress their files.")]
    public static class Zip
    {
        static IZipHelper? zipHelper;

        static IZipHelper Helper => zipHelper ?? throw new GameFrameworkException("Zip helper is invalid.");

        public static void SetZipHelper(IZipHelper? helper) => zipHelper = helper;
        public static byte[] Compress(byte[] bytes) => Helper.Compress(bytes);
        public static byte[] Decompress(byte[] bytes) => Helper.Decompress(bytes);
    }
}
