using System.Text;

namespace KVNSDK;

/// <summary>
/// Base of the events' records. The name of the class is the event's id; its properties are the parameters,
/// sent as they are declared, the game's name last.
/// </summary>
public abstract class NewReportJsonPropertiesBase : NewReportJsonProperties
{
    static readonly StringBuilder output = new();

    public string? game_name { get; set; }

    public virtual void ClearProperties()
    {
        foreach (var property in EventJson.PropertiesOf(GetType()))
            if (property.Name != nameof(game_name)) property.SetValue(this, property.PropertyType == typeof(string) ? "" : null);
    }

    public virtual string GetEventKey() => GetType().Name;

    public virtual string ToJson()
    {
        output.Clear();
        try
        {
            foreach (var property in EventJson.PropertiesOf(GetType()))
            {
                var value = property.GetValue(this);
                var text = value is bool yes ? yes ? "true" : "false" : value?.ToString();
                EventJson.Append(output, property.Name, text, isQuoted: value is not (bool or int or long or float or double));
            }
        }
        catch (Exception failure)
        {
            Log.Error("上报数据类转换异常：" + failure.GetBaseException().Message);
            return "";
        }
        return output.Length == 0 ? "" : output.Append('}').ToString();
    }
}
