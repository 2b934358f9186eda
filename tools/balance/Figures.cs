namespace Balancing;

static class Figures
{
    /// <summary>Not a number without any battles.</summary>
    public static double Median(IEnumerable<Battle> battles, Func<Battle, float> figure) =>
        battles.Select(figure).Order().ToList() is { Count: > 0 } figures ? figures[figures.Count / 2] : double.NaN;
}
