using System.Globalization;

namespace Balancing;

static class Figures
{
    /// <summary>Returns the median of a figure over these battles, or NaN if there are none.</summary>
    public static double GetMedian<T>(IEnumerable<T> battles, Func<T, float> figure) =>
        battles.Select(figure).Order().ToList() is { Count: > 0 } figures ? figures[figures.Count / 2] : double.NaN;

    /// <summary>Returns a figure as a whole number for a table, or "-" for NaN, which means that there were no battles.</summary>
    public static string Format(double figure) => double.IsNaN(figure) ? "-" : figure.ToString("0", CultureInfo.InvariantCulture);
}
