using System.Text;

namespace KVNSDK;

[KnownOutside("For games with events of their own.")]
public static class ReportHelper
{
    static readonly StringBuilder output = new();

    /// <summary>Returns the public properties of an object as a flat JSON object of strings. Empty values are omitted.</summary>
    public static string ToNewReportJsonProperties<T>(T? obj)
    {
        if (obj == null) return "";
        output.Clear();
        foreach (var property in EventJson.GetOrderedPropertyInfos(obj.GetType()))
            EventJson.AppendMember(output, property.Name, property.GetValue(obj)?.ToString(), isQuoted: true);
        return output.Length == 0 ? "{}" : output.Append('}').ToString();
    }
}
