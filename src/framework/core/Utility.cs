/*
 * Holds a screen DPI value, which is 0 until other code sets it.
 */
namespace GameFramework;

public static partial class Utility
{
    public static partial class Converter
    {
        public static float ScreenDpi { get; set; }
    }
}
