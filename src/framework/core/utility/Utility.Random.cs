namespace GameFramework;

public static partial class Utility
{
    public static class Random
    {
        static readonly System.Random randomGenerator = new();

        [KnownOutside] public static int GetRandom() => randomGenerator.Next();
        /// <summary>Returns a random integer from 0 to <paramref name="max"/> - 1.</summary>
        public static int GetRandom(int max) => randomGenerator.Next(max);
        /// <summary>Returns a random integer from <paramref name="min"/> to <paramref name="max"/> - 1.</summary>
        public static int GetRandom(int min, int max) => randomGenerator.Next(min, max);
        [KnownOutside] public static double GetRandomDouble() => randomGenerator.NextDouble();
        [KnownOutside] public static void GetRandomBytes(byte[] buffer) => randomGenerator.NextBytes(buffer);
    }
}
