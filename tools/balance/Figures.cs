namespace Balancing;

static class Figures
{
    /// <summary>Returns the median of a figure over these battles, or NaN if there are none.</summary>
    public static double GetMedian(IEnumerable<Battle> battles, Func<Battle, float> figure) =>
        battles.Select(figure).Order().ToList() is { Count: > 0 } figures ? figures[figures.Count / 2] : double.NaN;
}
