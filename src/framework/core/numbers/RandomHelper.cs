using System.Security.Cryptography;

namespace GameFramework;

/// <summary>An element of a list from which <see cref="RandomHelper"/> picks at random by weight.</summary>
public class RandomObject
{
    /// <summary>The element's relative chance to be picked, 0 or more.</summary>
    public int Weight { get; set; }
}

/// <summary>Returns random numbers, and picks random elements of lists. All methods use the same generator.</summary>
public static partial class RandomHelper
{
    static readonly Random generator = new(BitConverter.ToInt32(RandomNumberGenerator.GetBytes(4)));

    /// <summary>Returns a random integer from <paramref name="min"/> to <paramref name="max"/>, both included.</summary>
    public static int Random(int min, int max) => generator.Next(min, max + 1);

    public static T Random<T>(List<T> list) => list[generator.Next(list.Count)];
    public static T Random<T>(T[] array) => array[generator.Next(array.Length)];
    public static bool RandomPercent(int percent) => generator.Next(100) < percent;
}
