namespace GameFramework;

// Members that only other games need.
public static partial class RandomHelper
{
    /// <summary>Returns a random integer between the array's first two numbers, both included. Returns the first one if it is the only one.</summary>
    [KnownOutside] public static int Random(int[] range) => range.Length < 2 ? range[0] : Random(range[0], range[1]);

    [KnownOutside] public static T RandomEnum<T>() where T : struct, Enum => Random(Enum.GetValues<T>());

    /// <summary>
    /// Returns <paramref name="count"/> different integers from <paramref name="min"/> to <paramref name="max"/> - 1, or null if the range has
    /// fewer.
    /// </summary>
    [KnownOutside] public static int[]? Randoms(int count, int min, int max)
    {
        if (max - min < count)
        {
            CLog.DefaultLog($"随机次数[{count}]大于区间值[{max - min}]");
            return null;
        }
        if (max < min)
        {
            CLog.DefaultLog($"随机区间值错误[{max}]小于[{min}]");
            return null;
        }
        return [.. RandomGetNum([.. Enumerable.Range(min, max - min)], count, copy: false)];
    }

    /// <summary>
    /// Picks up to <paramref name="count"/> different elements at random. If <paramref name="copy"/> is false, the list itself is used as working
    /// memory, which overwrites some of its elements.
    /// </summary>
    [KnownOutside] public static List<T> RandomGetNum<T>(List<T> list, int count, bool copy)
    {
        if (copy) list = [.. list];
        var picked = new List<T>();
        for (var last = list.Count - 1; last >= 0 && picked.Count < count; last--)
        {
            var i = Random(0, last);
            picked.Add(list[i]);
            list[i] = list[last];
        }
        return picked;
    }

    [KnownOutside] public static T? GetRandomWeight<T>(List<T>? list) where T : RandomObject
    {
        if (list is not { Count: > 0 })
        {
            CLog.Error("权重随机集合不能为空");
            return null;
        }
        var draw = generator.Next(list.Sum(static o => o.Weight));
        foreach (var one in list)
            if ((draw -= one.Weight) < 0) return one;
        return list[0];
    }

    /// <summary>
    /// Picks <paramref name="count"/> different elements at random; those with a higher weight are more likely. Returns null if the list has
    /// fewer elements.
    /// </summary>
    [KnownOutside] public static List<T>? GetRandomWeight<T>(List<T>? list, int count) where T : RandomObject
    {
        if (list == null || count <= 0 || count > list.Count) return null;
        if (count == list.Count) return list;
        var total = list.Sum(static o => o.Weight + 1);
        return [.. list.OrderByDescending(o => o.Weight + generator.Next(total)).Take(count)];
    }

    /// <summary>Shuffles a list. In a list of three or more elements, the last element always gets another position.</summary>
    [KnownOutside] public static void Shuffle<T>(List<T> list)
    {
        for (var i = list.Count - 1; i > 1; i--)
        {
            var k = Random(0, i - 1);
            (list[i], list[k]) = (list[k], list[i]);
        }
    }
}
