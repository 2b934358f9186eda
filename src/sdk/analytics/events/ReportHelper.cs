using System.Text;

namespace KVNSDK;

[KnownOutside("For games with events of their own.")]
public static class ReportHelper
{
    static readonly StringBuilder output = new();

    /// <summary>The public properties of any object as a flat object of texts.</summary>
    public static string ToNewReportJsonProperties<T>(T? obj)
    {
        if (obj == null) return "";
        output.Clear();
        foreach (var property in EventJson.PropertiesOf(obj.GetType()))
            EventJson.Append(output, property.Name, property.GetValue(obj)?.ToString(), isQuoted: true);
        return output.Length == 0 ? "{}" : output.Append('}').ToString();
    }
}
