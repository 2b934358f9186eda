namespace Balancing;

/// <summary>A text table for the console, whose columns are as wide as their longest cell.</summary>
sealed class Table(params string[] titles)
{
    readonly List<string[]> rows = [titles];

    public bool HasRows => rows.Count > 1;

    public void AddRow(params string[] cells) => rows.Add(cells);

    public void Print()
    {
        var widths = titles.Select((_, column) => rows.Max(row => row[column].Length)).ToArray();
        foreach (var row in rows) Console.WriteLine(string.Join("  ", row.Select((cell, column) => cell.PadLeft(widths[column]))).TrimEnd());
    }
}
