namespace GameFramework;

public static partial class Utility
{
    public static class Random
    {
        static readonly System.Random randomGenerator = new();

        public static int GetRandom() => randomGenerator.Next();
        /// <summary>From 0, the maximum excluded.</summary>
        public static int GetRandom(int max) => randomGenerator.Next(max);
        /// <summary>The maximum excluded.</summary>
        public static int GetRandom(int min, int max) => randomGenerator.Next(min, max);
        public static double GetRandomDouble() => randomGenerator.NextDouble();
        public static void GetRandomBytes(byte[] buffer) => randomGenerator.NextBytes(buffer);
    }

    public static class Nullable
    {
        /// <summary>Whether the argument's declared type is a nullable value, whatever it holds.</summary>
        public static bool IsNullable<T>(T? value) where T : struct => true;
        public static bool IsNullable<T>(T value) => false;
    }
}
