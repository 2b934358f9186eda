namespace GameFramework;

public static partial class Utility
{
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
}
